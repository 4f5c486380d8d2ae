#pragma once

#include <climits>
#include <string_view>
#include <unordered_map>

#include "engine/object/block_pool.h"
#include "engine/object/component.h"
#include "engine/object/describe.h"
#include "engine/object/type_name.h"

using Hook = void (*)(Component&);

// The hooks that a class has; null where it has none.
struct Hooks {
    Hook Wake = nullptr, OnEnable = nullptr, OnDisable = nullptr, Start = nullptr, FixedUpdate = nullptr,
         Update = nullptr, LateUpdate = nullptr, OnDestroy = nullptr, ChildrenChanged = nullptr,
         RectChanged = nullptr, OnPause = nullptr, OnQuit = nullptr, OnLowMemory = nullptr;
};

// What the engine knows of a class of components: its name in layouts, hooks, fields and actions, and which
// of them run. Classes come in the order in which they were registered; so do their updates.
class ComponentType {
public:
    template <class T>
    static ComponentType& Of() {
        static ComponentType& type = Register<T>();
        return type;
    }
    // By the name that layouts use; null when unknown.
    static const ComponentType* Find(std::string_view name);
    static const std::vector<std::unique_ptr<ComponentType>>& All();

    std::string Name;
    int Index;
    Hooks hooks;
    LayoutFields Fields;

    Component* Make(Object& owner) const;
    void Free(Component* component) const;

    // Calls a hook on each running component that has started.
    void Call(Hook hook) const;
    // Tidies the list of running components; not while a Call is under way.
    void CloseGaps() const;

private:
    friend class Component;

    ComponentType(std::string name, size_t size, size_t alignment, Component* (*construct)(void*));
    static ComponentType& Add(std::unique_ptr<ComponentType> type);
    template <class T>
    static ComponentType& Register();

    void Join(Component& component) const;
    void Leave(Component& component) const;

    Component* (*construct)(void*);
    mutable BlockPool pool;
    mutable std::vector<Component*> running;
    mutable bool gaps = false;
};

// The class name of a component as its layouts write it.
template <class T>
void RegisterComponent() {
    ComponentType::Of<T>();
}

template <class... T>
void RegisterComponents() {
    (RegisterComponent<T>(), ...);
}

// The component seen as T, a class or an interface; null when it is none. The answer depends on the
// component's class alone, so it is worked out once for each.
template <class T>
T* As(Component* component) {
    constexpr int unknown = INT_MIN, none = INT_MAX;
    static std::vector<int> distances;
    if (!component) return nullptr;
    size_t index = size_t(component->type().Index);
    if (index >= distances.size()) distances.resize(ComponentType::All().size(), unknown);
    int& distance = distances[index];
    if (distance == unknown) {
        T* seen = dynamic_cast<T*>(component);
        distance = seen ? int(reinterpret_cast<char*>(seen) - reinterpret_cast<char*>(component)) : none;
    }
    return distance == none ? nullptr : reinterpret_cast<T*>(reinterpret_cast<char*>(component) + distance);
}

// Finds the hook of a name at compile time. A member of that name that can't be called as a hook is refused,
// so that no hook is silently left out for being private or for taking arguments.
#define FIND_HOOK(name)                                                                    \
    template <class T>                                                                     \
    constexpr Hook Find##name() {                                                          \
        struct Other {                                                                     \
            int name;                                                                      \
        };                                                                                 \
        struct Both : T, Other {};                                                         \
        if constexpr (requires(T & t) { t.name(); })                                       \
            return [](Component& c) { static_cast<T&>(c).name(); };                        \
        else                                                                               \
            static_assert(                                                                 \
                requires { &Both::name; }, #name " must be public and without arguments"); \
        return nullptr;                                                                    \
    }

namespace find_hooks {
FIND_HOOK(Wake)
FIND_HOOK(OnEnable)
FIND_HOOK(OnDisable)
FIND_HOOK(Start)
FIND_HOOK(FixedUpdate)
FIND_HOOK(Update)
FIND_HOOK(LateUpdate)
FIND_HOOK(OnDestroy)
FIND_HOOK(ChildrenChanged)
FIND_HOOK(RectChanged)
FIND_HOOK(OnPause)
FIND_HOOK(OnQuit)
FIND_HOOK(OnLowMemory)

template <class T>
constexpr Hooks Of() {
    return {FindWake<T>(),        FindOnEnable<T>(),    FindOnDisable<T>(),
            FindStart<T>(),       FindFixedUpdate<T>(), FindUpdate<T>(),
            FindLateUpdate<T>(),  FindOnDestroy<T>(),   FindChildrenChanged<T>(),
            FindRectChanged<T>(), FindOnPause<T>(),     FindOnQuit<T>(),
            FindOnLowMemory<T>()};
}
}  // namespace find_hooks
#undef FIND_HOOK

template <class T>
ComponentType& ComponentType::Register() {
    static_assert(std::is_base_of_v<Component, T>);
    auto type = std::unique_ptr<ComponentType>(
        new ComponentType(std::string(TypeName<T>()), sizeof(T), alignof(T),
                          [](void* memory) -> Component* { return new (memory) T(); }));
    type->hooks = find_hooks::Of<T>();
    DescribeFields<T>(type->Fields);
    return Add(std::move(type));
}
