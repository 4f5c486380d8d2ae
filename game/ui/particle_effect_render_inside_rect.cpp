/*
 * Stops an effect and removes its live particles once its centre leaves the viewport, and restarts
 * it on return.
 */
#include "game/ui/particle_effect_render_inside_rect.h"

void ParticleEffectRenderInsideRect::Update() {
    if (!particleSystem || !scrollViewport) return;
    if (!scrollViewport->rect().WorldBox().Contains(particleSystem->object().Position().XY())) {
        particleSystem->Stop();
        particleSystem->Clear();
    } else if (!particleSystem->IsPlaying()) {
        particleSystem->Play();
    }
}
