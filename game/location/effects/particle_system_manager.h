#pragma once

#include "engine/draw/particle_system.h"
#include "game/core/base_component.h"

class PoolManager;

// Plays an effect once and lets it end: the bills that fly when a tip is picked up.
class ParticleSystemManager : public BaseComponent {
public:
    static void Layout(Describe<ParticleSystemManager> d) {
        d.Field("Particle", &ParticleSystemManager::Particle);
    }

    Ref<ParticleSystem> Particle;

    void Play() { Play(nullptr); }
    // Gives the effect's object back to the pool afterwards.
    void Play(Ref<PoolManager> pool);

    void Update();
};
