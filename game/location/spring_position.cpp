/*
 * Moves an object by a share of the remaining way each frame, so its steps shrink until it is near
 * enough to stop. Begin sets the target and switches Update on, and Update switches itself off.
 */
#include "game/location/spring_position.h"

#include "engine/object/world.h"

SpringPosition& SpringPosition::Begin(Object& object, Vec2 target, float strength) {
    SpringPosition& spring = object.GetOrAdd<SpringPosition>();
    spring.target = target;
    spring.strength = strength;
    spring.onFinished = nullptr;
    if (!spring.Enabled()) {
        spring.threshold = 0;
        spring.SetEnabled(true);
    }
    return spring;
}

float SpringPosition::Lerp(float strength, float seconds) {
    float milliseconds = std::nearbyint(std::min(seconds, 1.f) * 1000);
    // Each millisecond covers strength thousandths of what is left, so the pace hardly depends on
    // the frame rate: strength 10 over 17 ms gives 1 - 0.99^17, about 0.16.
    return 1 - std::pow(1 - std::clamp(strength * 0.001f, 0.f, 1.f), milliseconds);
}

void SpringPosition::Update() {
    Vec2 position = object().Position().XY();
    if (threshold == 0) threshold = std::max((target - position).SquaredLength() * 0.001f, Close * Close);
    position = ::Lerp(position, target, Lerp(strength, world().Frame().SmoothDelta));
    object().SetPosition(position);
    if ((target - position).SquaredLength() > threshold) return;
    // Off before the callback, so that a callback which begins a new spring here has its threshold
    // measured afresh.
    SetEnabled(false);
    if (onFinished) onFinished();
}
