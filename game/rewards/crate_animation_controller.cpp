/*
 * Fires the "Appear" and "Open" triggers of the crate's Animator and takes calls back from the
 * clips through the actions named in Layout(). Flags set from both sides keep a trigger from
 * firing twice.
 */
#include "game/rewards/crate_animation_controller.h"

#include "engine/draw/particle_system.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/motion/animator.h"
#include "game/rewards/skinned_crate_icon.h"

void CrateAnimationController::Layout(Describe<CrateAnimationController> d) {
    using C = CrateAnimationController;
    d.Field("OpenParticles", &C::openParticles)
        .Action("FinishCrateAppear", &C::FinishCrateAppear)
        .Action("OnCrateOpenStarted", &C::OnCrateOpenStarted)
        .Action("OnCrateOpened", &C::OnCrateOpened)
        .Action("OnCrateAppeared", &C::OnCrateAppeared)
        .Action("PlayOpenParticlesSystem", &C::PlayOpenParticlesSystem);
}

void CrateAnimationController::TriggerCrateOpen() {
    // A clip that reports OnCrateOpenStarted() sets the same flag, so a trigger that comes after
    // it does nothing.
    if (std::exchange(hasCrateOpenStarted, true)) return;
    // Set as soon as opening is asked for, so it doesn't tell that the clip has finished.
    HasCrateBeenOpened = true;
    Get<Animator>()->SetTrigger("Open");
}

void CrateAnimationController::FinishCrateAppear() {
    if (HasCrateAppeared || std::exchange(hasTriggeredCrateAppear, true)) return;
    Get<Animator>()->SetTrigger("Appear");
}

void CrateAnimationController::OnCrateOpened() {
    HasCrateBeenOpened = true;
    Ref<SkinnedCrateIcon> icon = GetAbove<SkinnedCrateIcon>();
    // Just manager crates change their body sprite on opening; the others leave here.
    if (!icon || !icon->Skin || !icon->Skin->IsManagerCrate()) return;
    if (icon->BodySpriteRenderer && icon->Skin->BodyOpenSprite)
        icon->BodySpriteRenderer->SetSprite(icon->Skin->BodyOpenSprite);
}

void CrateAnimationController::PlayOpenParticlesSystem() {
    for (Ref<ParticleSystem> particles : openParticles) particles->Play();
}
