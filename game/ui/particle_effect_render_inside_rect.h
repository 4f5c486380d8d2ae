#pragma once

#include "engine/draw/particle_system.h"

// Lets an effect in a list play only while it is scrolled into view.
class ParticleEffectRenderInsideRect : public Component {
public:
    static void Layout(Describe<ParticleEffectRenderInsideRect> d) {
        d.Field("ParticleSystem", &ParticleEffectRenderInsideRect::particleSystem)
            .Field("ScrollViewport", &ParticleEffectRenderInsideRect::scrollViewport);
    }
    void Update();

private:
    Ref<ParticleSystem> particleSystem;
    Ref<Object> scrollViewport;
};
