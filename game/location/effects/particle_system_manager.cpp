/*
 * Plays one particle effect and, by a tween on this object, stops it a moment after its duration.
 */
#include "game/location/effects/particle_system_manager.h"

#include "engine/motion/tween.h"
#include "engine/touch/input.h"
#include "game/core/build_info_manager.h"
#include "game/core/pool_manager.h"

namespace {

constexpr float Fading = 0.1f;  // seconds

}  // namespace

void ParticleSystemManager::Play(Ref<PoolManager> pool) {
    if (!Particle) return;
    Particle->Play();
    // An effect of 2 seconds is stopped after 2.1. Only then may its object go back to the pool,
    // where somebody else can take it.
    StartTween(object()).Wait(Particle->Duration + Fading).Call([this, pool] {
        Particle->Stop();
        if (pool) pool->Put(Particle->object());
    });
}

void ParticleSystemManager::Update() {
    if (BuildInfoManager::DevelopmentMode() && input().KeyWentDown(Key::V)) Play();
}
