#pragma once

#include "engine/object/object.h"

// Ways to the components of an object.
class OrvantisGameObjectExtensions {
public:
    // The object's own, or else the first below it.
    template <class T>
    static Ref<T> GetComponentOrInChildren(const Object& object, bool includeInactive) {
        if (Ref<T> own = object.Get<T>()) return own;
        return object.GetBelow<T>(includeInactive);
    }
    template <class T>
    static T& GetOrAddComponent(Object& object) {
        return object.GetOrAdd<T>();
    }
    // For the log: "Scene / Shop / Counter".
    static std::string GetHierarchyPath(const Object& object);
};
