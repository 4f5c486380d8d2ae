/*
 * Takes an effect from a pool, places and plays it, and hands it back when its time is up.
 */
#include "game/location/effects/pooled_effect.h"

#include "engine/motion/tween.h"
#include "game/core/pool_manager.h"

namespace {

constexpr float Fading = 0.1f;  // seconds

}  // namespace

Ref<PooledEffect> PooledEffect::Show(Ref<PoolManager> pool, Vec3 place) {
    Ref<Object> copy = pool ? pool->Pull() : nullptr;
    if (!copy) return nullptr;
    // Has to come before Play, which adds PlantOffset to wherever the object stands. Without a
    // fresh place the offsets of earlier uses would add up.
    copy->SetPosition(place);
    copy->Get<PooledEffect>()->Play();
    return copy->Get<PooledEffect>();
}

void PooledEffect::Play() {
    object().SetLocalPosition(object().LocalPosition() + PlantOffset);
    Particle->Play();
    StartTween(object()).Wait(Particle->Duration + Fading).Call([this] { Return(); });
}

void PooledEffect::Return() {
    if (auto pool = GetAbove<PoolManager>()) pool->Put(object());
}
