/*
 * Brings the host on and off as offers come and go. He moves from None through Show and Idle to
 * Finished and back to None, and the update of None and Idle watches AdOfferManager for an offer
 * that begins or ends. Appear makes a fresh copy of his prefab and None_Enter destroys it, so
 * CharacterAnimator is of use just between the two. A change of location cuts all this short
 * through FinishedImmediate.
 */
#include "game/boosts/ad_offer_character_controller.h"

#include "engine/draw/particle_system.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "game/boosts/ad_manager.h"
#include "game/boosts/ad_offer_manager.h"
#include "game/boosts/popup_ad_offer.h"
#include "game/data/config/rows/ad_offer_setting.h"
#include "game/location/location_scene.h"
#include "game/location/touch_controller.h"
#include "game/people/character_skin.h"
#include "game/ui/popups/popup_controller.h"

namespace {

// In units of the world: the offers' pictures are drawn at very different sizes.
constexpr float IconSize = 72;
constexpr Vec2 RisingIconSizes{30, 40};

}  // namespace

void AdOfferCharacterController::Layout(Describe<AdOfferCharacterController> d) {
    using C = AdOfferCharacterController;
    d.Field("CharacterRoot", &C::CharacterRoot)
        .Field("OfferBubbleRoot", &C::OfferBubbleRoot)
        .Field("AnimatedCharacterPrefab", &C::AnimatedCharacterPrefab)
        .Field("Particle", &C::Particle)
        .Field("BoxParticle", &C::boxParticle)
        .Field("OfferIcon", &C::OfferIcon);
}

void AdOfferCharacterController::Wake() {
    using C = AdOfferCharacterController;
    // The table is built once and shared by every controller. It has to be handed over here,
    // before Start makes the first change of state.
    static const auto states = States<C, State>()
                                   .Enter(State::None, &C::None_Enter)
                                   .Update(State::None, &C::None_Update)
                                   .Enter(State::Show, &C::Show_Enter)
                                   .Enter(State::Idle, &C::Idle_Enter)
                                   .Update(State::Idle, &C::Idle_Update)
                                   .Enter(State::Finished, &C::Finished_Enter)
                                   .Enter(State::FinishedImmediate, &C::FinishedImmediate_Enter);
    Initialize(states);
}

void AdOfferCharacterController::Start() {
    ChangeState(State::None);
    GameEvents::OnBeforeLocationChange.Add(this, &AdOfferCharacterController::OnLocationChanged);
}

void AdOfferCharacterController::None_Enter() {
    // This also runs at the start, where it clears away whatever the scene holds below the root.
    CharacterRoot->DestroyChildren();
    CharacterRoot->SetActive(false);
    HideOffer();
}

void AdOfferCharacterController::None_Update() {
    if (AdOfferManager::IsAdOfferActive()) ChangeState(State::Show);
}

Routine AdOfferCharacterController::Show_Enter() {
    // The offer may run out while a popup is open or no video is ready. Without the first
    // condition he would go on waiting, and could then appear with nothing to offer.
    co_await Until([] { return !AdOfferManager::IsAdOfferActive() || CanAppear(); });
    if (!AdOfferManager::IsAdOfferActive()) co_return ChangeState(State::None);
    Appear();
    // An offer that ends during his entrance is not noticed here: he still reaches Idle, and
    // Idle_Update sends him away. A prefab whose clips don't lead to "Idle" would hold him in
    // Show.
    co_await Until([this] { return CurrentAnimationName() == "Idle"; });
    ChangeState(State::Idle);
}

std::string_view AdOfferCharacterController::CurrentAnimationName() const {
    return CharacterAnimator->ClipName();
}

bool AdOfferCharacterController::CanAppear() {
    auto shop = LocationScene::Instance();
    return !popupController()->IsPopupVisible() && shop && shop->HostAdOfferSpawnPoint &&
           AdManager::Instance()->HasRewardedVideoAd();
}

void AdOfferCharacterController::Appear() {
    object().SetPosition(LocationScene::Instance()->HostAdOfferSpawnPoint->Position());
    CharacterRoot->SetActive(true);
    CharacterAnimator = Copy(*AnimatedCharacterPrefab.Find(), *CharacterRoot).GetBelow<Animator>();
    PopIn(*CharacterRoot);
    // The picture is set before the particles play, as boxParticle takes its sprite from the
    // offer.
    ShowOffer();
    Particle->Play();
}

void AdOfferCharacterController::ShowOffer() {
    auto offer = AdOfferManager::ActiveOffer();
    auto icon = offer ? offer->IconSprite() : nullptr;
    if (!icon) return;
    // Dividing by the longer side gives pictures of any size the same extent. One of 144 by 96 is
    // scaled by 72 / 144 = 0.5 and becomes 72 by 48; its rising copies get 30 / 144 and 40 / 144.
    float side = std::max(icon->Size.x, icon->Size.y);
    OfferIcon->SetSprite(icon);
    OfferIcon->object().SetLocalScale(IconSize / side);
    OfferIcon->SetColor(offer->IconColor());
    boxParticle->Sprites = {icon};
    boxParticle->Size = RisingIconSizes / side;
}

void AdOfferCharacterController::Idle_Enter() {
    ShowOffer();
    OfferBubbleRoot->SetActive(true);
    PopIn(*OfferBubbleRoot);
}

void AdOfferCharacterController::Idle_Update() {
    if (!AdOfferManager::IsAdOfferActive()) ChangeState(State::Finished);
}

Routine AdOfferCharacterController::Finished_Enter() {
    HideOffer();
    CharacterAnimator->SetTrigger("Leave");
    // The pause leaves time for the leaving animation, since None_Enter destroys the character.
    co_await Seconds(5);
    ChangeState(State::None);
}

void AdOfferCharacterController::FinishedImmediate_Enter() {
    Particle->Clear();
    ChangeState(State::None);
}

void AdOfferCharacterController::HideOffer() {
    OfferBubbleRoot->SetActive(false);
    Particle->Stop();
}

// His coming and his leaving both take time, which the journey doesn't wait for.
void AdOfferCharacterController::OnLocationChanged() {
    // While Show still waits for its moment the root is hidden, so there is nothing to cut short
    // and that wait goes on.
    if (IsShowing()) ChangeState(State::FinishedImmediate, StateTransition::Overwrite);
}

void AdOfferCharacterController::OnClick() {
    auto offer = AdOfferManager::ActiveOffer();
    // A touch that scrolled the view is no tap on him, and while he is leaving there may be no
    // offer left to open.
    if (TouchController::DidScrollLastTouch || !offer) return;
    // The popup is given the skin of the copy that stands here before it opens.
    PopupAdOffer::Instance()->SetInvestor(*CharacterAnimator->Get<CharacterSkin>());
    PopupAdOffer::Instance()->ShowForOffer(*offer);
}
