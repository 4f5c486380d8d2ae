#pragma once

#include "game/core/base_component.h"

class ParticleSystem;

// Tells the large crate when to appear and to spring open, each once, and hears from its clips how far it is.
class CrateAnimationController : public BaseComponent {
public:
    static void Layout(Describe<CrateAnimationController> d);

    bool HasCrateBeenOpened = false, HasCrateAppeared = false;

    void TriggerCrateOpen();
    void FinishCrateAppear();

    // Called by the clips.
    void OnCrateOpenStarted() { hasCrateOpenStarted = true; }
    void OnCrateOpened();
    void OnCrateAppeared() { HasCrateAppeared = true; }
    void PlayOpenParticlesSystem();

private:
    std::vector<Ref<ParticleSystem>> openParticles;
    bool hasCrateOpenStarted = false, hasTriggeredCrateAppear = false;
};
