#pragma once

#include "engine/object/ref.h"
#include "engine/prefix.h"

class ComponentType;
class Object;
class Routine;
class RoutineHandle;

// One trait of an object: how it looks, what it does. A class declares only the hooks it has, as public
// methods without arguments: Wake, OnEnable, OnDisable, Start, FixedUpdate, Update, LateUpdate, OnDestroy,
// ChildrenChanged, RectChanged, OnPause, OnQuit, OnLowMemory. The most derived one runs alone.
class Component : public Mortal {
public:
    virtual ~Component();

    Object& object() const { return *owner; }
    const ComponentType& type() const { return *kind; }

    // The component's own switch, apart from its object's.
    bool Enabled() const { return enabled; }
    void SetEnabled(bool on);
    // Switched on, on an object that is active in the tree.
    bool Running() const { return running; }

    // Runs the steps up to their first wait now and the rest across frames. They end with the object's
    // activity; on an inactive object they don't begin.
    RoutineHandle StartRoutine(Routine steps);
    void StopAllRoutines();

    // Destroys this component alone, at the end of the frame or at once.
    void Destroy();
    void DestroyNow();

    template <class T>
    Ref<T> Get() const;
    template <class T>
    Ref<T> GetAbove() const;
    template <class T>
    Ref<T> GetBelow(bool inactiveToo = false) const;
    template <class T>
    std::vector<T*> AllBelow(bool inactiveToo = false) const;

protected:
    // What a base class must always do around its derived class's hooks; overriding methods call their
    // base's.
    virtual void BeforeWake() {}
    virtual void AfterDestroy() {}

private:
    friend class Object;
    friend class ComponentType;
    friend class World;
    friend class Copying;

    void Rouse();
    void Rest();
    void End();

    const ComponentType* kind = nullptr;
    Object* owner = nullptr;
    int place = -1;  // in its type's list of running components
    bool enabled = true;
    bool woken = false;
    bool running = false;
    bool started = false;
    bool ended = false;
    bool hasRoutines = false;
};
