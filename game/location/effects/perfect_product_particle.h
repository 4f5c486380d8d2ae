#pragma once

#include "engine/draw/particle_system.h"
#include "engine/draw/sprite_renderer.h"

// The sparkle around a product that came out perfect.
class PerfectProductParticle : public Component {
public:
    void SortFromSprite(const SpriteRenderer& sprite, int offset) {
        Get<ParticleSystem>()->SortLike(sprite, offset);
    }
    void SetActive(bool active) { object().SetActive(active); }
};
