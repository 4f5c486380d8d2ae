#pragma once

#include "engine/draw/particle_system.h"
#include "game/core/base_component.h"

// The entrance of a loot card. The card begins to count once it is in place.
class CardAnimation : public BaseComponent {
public:
    static void BaseLayout(auto d) {
        d.Field("RevealParticles", &CardAnimation::revealParticles)
            .Action("PlayRevealParticles", &CardAnimation::PlayRevealParticles);
    }

    bool IsCardInPlace = false;

    // Skips the rest of the entrance.
    virtual void TriggerAnimationEnd();
    // Called by the clip as the card turns its face.
    void PlayRevealParticles();

private:
    std::vector<Ref<ParticleSystem>> revealParticles;
    bool hasTriggeredEndAnimation = false;
};

// That of a card which rises from a crate.
class CrateCardAnimationController : public CardAnimation {
public:
    static void Layout(Describe<CrateCardAnimationController> d) {
        d.Action("OnCardInPlace", &CrateCardAnimationController::OnCardInPlace);
    }

    // The first card stays inside until the lid is up.
    void WaitForCrate();
    void TriggerAnimationEnd() override;

    // Called by the clip.
    void OnCardInPlace() { IsCardInPlace = true; }
};

// That of a card which comes alone.
class SingleCardAnimationController : public CardAnimation {
public:
    static void Layout(Describe<SingleCardAnimationController> d) {
        using S = SingleCardAnimationController;
        d.Action("TriggerCardAppeared", &S::TriggerCardAppeared)
            .Action("TriggerCardTick", &S::TriggerCardTick);
    }

    // Called by the clip.
    void TriggerCardAppeared();
    void TriggerCardTick() { IsCardInPlace = true; }
};
