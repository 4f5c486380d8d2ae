#pragma once

#include "engine/draw/particle_system.h"
#include "game/core/base_component.h"

class PoolManager;

// A burst of particles out of one of the scene's pools, to which it returns by itself.
class PooledEffect : public BaseComponent {
public:
    static void BaseLayout(auto d) {
        d.Field("Particle", &PooledEffect::Particle).Field("PlantOffset", &PooledEffect::PlantOffset);
    }

    // Plays one at a place in the world; nothing when none is free.
    static Ref<PooledEffect> Show(Ref<PoolManager> pool, Vec3 place);

    Ref<ParticleSystem> Particle;
    Vec3 PlantOffset;  // from where it is played to where it shows

    void Play();

protected:
    virtual void Return();
};
