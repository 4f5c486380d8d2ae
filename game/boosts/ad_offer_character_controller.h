#pragma once

#include "game/core/state_behaviour.h"
#include "game/core/stored_template.h"
#include "game/core/touchable_object.h"

class Animator;
class ParticleSystem;
class SpriteRenderer;

enum class AdOfferCharacterState { None, Show, Idle, Finished, FinishedImmediate };

// The host who stands in the shop while there is an offer, with its picture in a bubble over his hat. He
// comes when no popup is in the way and a video is ready; a tap on him opens the offer.
class AdOfferCharacterController : public StateBehaviour, public ITouchInteractable {
public:
    using State = AdOfferCharacterState;

    static void Layout(Describe<AdOfferCharacterController> d);

    Ref<Object> CharacterRoot, OfferBubbleRoot;
    StoredTemplate<Object> AnimatedCharacterPrefab;  // its first clip has to lead to "Idle"
    Ref<ParticleSystem> Particle;
    Ref<ParticleSystem> boxParticle;  // below Particle; lets the offer's picture rise around him
    Ref<SpriteRenderer> OfferIcon;

    bool IsShowing() const { return CharacterRoot->ActiveInTree() || IsBubbleActive(); }
    bool IsBubbleActive() const { return OfferBubbleRoot->ActiveInTree(); }
    std::string_view CurrentAnimationName() const;
    void OnClick();

    void Tapped(const Touch&) override { OnClick(); }
    void Swiped(const Touch&) override {}
    void Interact(const Touch&) override {}
    void TouchStarted(const Touch&) override {}

    void Wake();
    void Start();

private:
    void None_Enter();
    void None_Update();
    Routine Show_Enter();
    void Idle_Enter();
    void Idle_Update();
    Routine Finished_Enter();
    void FinishedImmediate_Enter();

    static bool CanAppear();
    void Appear();
    void ShowOffer();
    void HideOffer();
    void OnLocationChanged();

    Ref<Animator> CharacterAnimator;
};
