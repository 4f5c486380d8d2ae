#pragma once

#include "engine/object/object.h"

// What is often done with all children of an object, or looked for among them.
class OrvantisTransformExtensions {
public:
    // The first object of that name below, at any depth, among those that have no children themselves.
    static Ref<Object> GetChildByName(const Object& object, std::string_view name);
    static Ref<Object> GetLastChild(const Object& object, bool includeInactive);
    static std::vector<Object*> AllChildren(const Object& object) { return object.Children(); }

    static void SetChildrenActive(const Object& object, bool active);
    static Object& ResetChildrenScale(Object& object, Vec2 scale);

    // At the end of the frame, or at once.
    static Object& DestroyChildren(Object& object);
    static Object& DestroyChildrenImmediate(Object& object);
    // Every object from this one down that has such a component.
    template <class T>
    static void DestroyChildrenOfType(const Object& object, bool includeInactive) {
        std::vector<Ref<Object>> found;
        for (T* component : object.AllBelow<T>(includeInactive)) found.push_back(&component->object());
        for (Ref<Object> one : found)
            if (one) one->Destroy();
    }
};
