#pragma once

#include "engine/object/world.h"
#include "game/core/base_component.h"

// A scene object of which the game has one: it stores itself when it wakes, and the last to wake counts.
template <class T, class Base = BaseComponent>
class Singleton : public Base {
public:
    // The instance, or nothing while none has woken or once it is destroyed.
    static Ref<T> Instance() { return instance; }

    // The same, but when there is none the loaded scenes are searched for one that is active.
    static Ref<T> InstanceTryFind() {
        if (!instance) instance = world().Find<T>();
        return instance;
    }

protected:
    void BeforeWake() override { instance = static_cast<T*>(this); }

private:
    static inline Ref<T> instance;
};
