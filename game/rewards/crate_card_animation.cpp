/*
 * Ends a loot card's entrance early, plays its particles and sound, and marks a crate's card as in
 * place when its entrance is skipped.
 */
#include "game/rewards/crate_card_animation.h"

#include "engine/motion/animator.h"
#include "game/ui/sound_manager.h"

void CardAnimation::TriggerAnimationEnd() {
    // The flag is set by the first call, so a second one doesn't arm the trigger again.
    if (!std::exchange(hasTriggeredEndAnimation, true)) Get<Animator>()->SetTrigger("EndAnimation");
}

void CardAnimation::PlayRevealParticles() {
    for (Ref<ParticleSystem> particles : revealParticles)
        if (particles->object().ActiveInTree()) particles->Play();
}

void CrateCardAnimationController::WaitForCrate() { Get<Animator>()->SetTrigger("Wait"); }

void CrateCardAnimationController::TriggerAnimationEnd() {
    CardAnimation::TriggerAnimationEnd();
    IsCardInPlace = true;
}

void SingleCardAnimationController::TriggerCardAppeared() { soundManager()->Play("Store-Collect-Reward"); }
