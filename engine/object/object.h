#pragma once

#include "engine/math/matrix.h"
#include "engine/object/component_type.h"
#include "engine/object/rect.h"

// Anything in a scene: a name, a place, children in order, and components that make it something.
class alignas(64) Object final : public Mortal {
public:
    const std::string& Name() const { return name; }
    void SetName(std::string name) { this->name = std::move(name); }
    std::string Path() const;

    // The family. Children are in drawing order, the last one on top.
    Ref<Object> Parent() const { return parent; }
    const std::vector<Object*>& Children() const { return children; }
    int ChildCount() const { return int(children.size()); }
    Ref<Object> Child(int index) const;
    Ref<Object> Child(std::string_view name) const;
    // By path, as layouts write it: "Panel/Title", "../Icon"; null when there is none.
    Ref<Object> Find(std::string_view path) const;
    bool IsBelow(const Object& other) const;  // or the same
    int Index() const;
    void SetIndex(int index);
    void SetParent(Object& parent, bool keepWorldPlace = false);
    Object& AddChild(std::string name);

    // Active in the tree is what is active itself and below active ancestors only. Waking, enabling and
    // disabling happen inside the call.
    bool Active() const { return active; }
    bool ActiveInTree() const { return activeInTree; }
    void SetActive(bool on);

    template <class T>
    T& Add() {
        return static_cast<T&>(Add(ComponentType::Of<T>()));
    }
    Component& Add(const ComponentType& type);
    const std::vector<Component*>& Components() const { return components; }

    // The first component that is a T, a class or an interface: here, here or on the nearest ancestor, here
    // or below in the order of the tree. Searches below pass over what is inactive unless told otherwise.
    template <class T>
    Ref<T> Get() const {
        for (Component* component : components)
            if (T* found = As<T>(component)) return found;
        return nullptr;
    }
    template <class T>
    T& GetOrAdd() {
        if (T* found = Get<T>()) return *found;
        return Add<T>();
    }
    template <class T>
    Ref<T> GetAbove() const {
        for (const Object* object = this; object; object = object->parent)
            if (Ref<T> found = object->Get<T>()) return found;
        return nullptr;
    }
    template <class T>
    Ref<T> GetBelow(bool inactiveToo = false) const {
        if (!activeInTree && !inactiveToo) return nullptr;
        if (Ref<T> found = Get<T>()) return found;
        for (Object* child : children)
            if (Ref<T> found = child->GetBelow<T>(inactiveToo)) return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> AllBelow(bool inactiveToo = false) const {
        std::vector<T*> found;
        Collect(found, inactiveToo);
        return found;
    }

    // The place relative to the parent. An object turned round shows its mirror image.
    Vec3 LocalPosition() const;
    Vec2 LocalScale() const { return scale; }
    float LocalAngle() const { return angle; }  // degrees, against the clock
    void SetLocalPosition(Vec3 position);
    void SetLocalScale(Vec2 scale);
    void SetLocalScale(float scale) { SetLocalScale({scale, scale}); }
    void SetLocalAngle(float degrees);
    void SetTurned(bool turned);

    // The place in the world.
    const Matrix& World() const;
    Vec3 Position() const;
    void SetPosition(Vec3 position);
    void SetPosition(Vec2 position) { SetPosition({position, Position().z}); }
    Vec2 ToLocal(Vec2 worldPoint) const { return World().Inverse().Apply(worldPoint); }
    Vec2 WorldScale() const;
    float WorldAngle() const;

    // The rectangle of an interface element; asking one that has none throws NullReference.
    bool HasRect() const { return rectangle != nullptr; }
    Rect& rect() const;
    Rect& AddRect();

    // Whether the arrangement of this element or of one below it may have changed. The interface's layout
    // pass clears it.
    bool NeedsArranging() const { return needsArranging; }
    void MarkForArranging();
    void ClearArranging() { needsArranging = false; }

    // From here on the object reads as null everywhere. Its hooks run, and it ends, at the end of the frame
    // or at once; its memory stays valid until no callback runs.
    void Destroy();
    void DestroyNow();
    void DestroyChildren();

private:
    friend class Component;
    friend class Copying;
    friend class Rect;
    friend class World;

    Object(std::string name, Object* parent);
    ~Object();
    static void* operator new(size_t size);
    static void operator delete(void* memory);

    template <class T>
    void Collect(std::vector<T*>& found, bool inactiveToo) const {
        if (!activeInTree && !inactiveToo) return;
        for (Component* component : components)
            if (T* one = As<T>(component)) found.push_back(one);
        for (Object* child : children) child->Collect(found, inactiveToo);
    }

    void Attach(Object& parent);
    void Detach();
    void FollowParent();        // takes over the activity that the place in the tree gives
    void Mark(bool activeNow);  // sets the flag throughout the subtree
    void Rouse();
    void Rest();
    void ChildrenChanged();
    void MarkMoved();
    void DieBelow();
    void End();
    void Free();

    // What a moving crowd needs comes first, so that it shares two lines of the processor's cache.
    Object* parent = nullptr;
    std::vector<Object*> children;
    std::unique_ptr<Rect> rectangle;
    Vec3 position;
    Vec2 scale{1, 1};
    float angle = 0;
    mutable Matrix world;
    mutable bool worldStale = true;
    bool turned = false;
    bool active = true;
    bool activeInTree = false;
    bool needsArranging = true;
    bool hearsChildren = false;

    std::string name;
    std::vector<Component*> components;
};

// Makes a copy of an object with everything below it: names, places, flags and the fields that layouts can
// set. References inside point into the copy. An active copy wakes inside the call.
Object& Copy(const Object& original, Object& parent);

template <class T>
T& Copy(const T& original, Object& parent) {
    return *Copy(original.object(), parent).template Get<T>();
}

template <class T>
Ref<T> Component::Get() const {
    return object().Get<T>();
}
template <class T>
Ref<T> Component::GetAbove() const {
    return object().GetAbove<T>();
}
template <class T>
Ref<T> Component::GetBelow(bool inactiveToo) const {
    return object().GetBelow<T>(inactiveToo);
}
template <class T>
std::vector<T*> Component::AllBelow(bool inactiveToo) const {
    return object().AllBelow<T>(inactiveToo);
}

template <class T>
Ref<T> LayoutValue::FindComponent(std::string_view path) const {
    Ref<Object> object = FindObject(path);
    Ref<T> found = object ? object->Get<T>() : nullptr;
    if (object && !found) Fail("finds no " + std::string(TypeName<T>()) + " at " + std::string(path));
    return found;
}
