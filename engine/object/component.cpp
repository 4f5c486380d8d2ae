/*
 * Moves a component through waking, running and its end. Rouse wakes it once and sets it running,
 * Rest stops it, and End rests it before the last hooks. Each flag is set before its hook is
 * called, so a call from inside the hook doesn't repeat it.
 */
#include "engine/object/component.h"

#include "engine/object/world.h"

Component::~Component() = default;

void Component::SetEnabled(bool on) {
    if (on == enabled) return;
    enabled = on;
    if (on && woken)
        Rouse();
    else if (!on)
        Rest();
}

// Wakes on the first call, and starts running where nothing is in the way.
void Component::Rouse() {
    if (!Alive() || !object().ActiveInTree()) return;
    if (!woken) {
        woken = true;
        Guarded(this, [&] { BeforeWake(); });
        if (kind->hooks.Wake) Guarded(this, [&] { kind->hooks.Wake(*this); });
        if (kind->hooks.RectChanged) world().rectWatches.push_back({this, {-1, -1}});
    }
    // Asked again, because the wake hooks may have disabled, destroyed or already started it.
    if (!enabled || running || !Alive() || !object().ActiveInTree()) return;
    running = true;
    kind->Join(*this);
    if (!started) world().starting.push_back(this);
    if (kind->hooks.OnEnable) Guarded(this, [&] { kind->hooks.OnEnable(*this); });
}

void Component::Rest() {
    if (!running) return;
    running = false;
    kind->Leave(*this);
    if (kind->hooks.OnDisable) Guarded(this, [&] { kind->hooks.OnDisable(*this); });
}

void Component::End() {
    if (std::exchange(ended, true)) return;
    StopAllRoutines();
    Rest();
    // A component that never woke gets no OnDestroy either.
    if (!woken) return;
    if (kind->hooks.OnDestroy) Guarded(this, [&] { kind->hooks.OnDestroy(*this); });
    Guarded(this, [&] { AfterDestroy(); });
}

void Component::Destroy() {
    if (!Alive()) return;
    Die();
    std::erase(object().components, this);
    world().dyingComponents.push_back(this);
}

void Component::DestroyNow() {
    if (!Alive()) return;
    Die();
    std::erase(object().components, this);
    // Unlike Destroy, runs the last hooks at once, when the object no longer lists this component.
    End();
    world().buriedComponents.push_back(this);
}
