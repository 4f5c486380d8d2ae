/*
 * Shows the current event's running offers as icons with countdowns. The list refreshes when an
 * offer is bought or assigned and when the location changes, and hands each icon its offer. Only
 * an arrival sets the flag that makes icons pop in; each icon then waits in its own update until
 * no popup is visible, and destroys itself once its offer ends.
 */
#include "game/events/event_offer_hud.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/rows/event_offer_setting.h"
#include "game/data/state/event_state.h"
#include "game/events/event_manager.h"
#include "game/events/event_offer_manager.h"
#include "game/events/popup_event_offer.h"
#include "game/ui/countdown_label.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/sound_manager.h"

void EventOfferHUDIcon::Layout(Describe<EventOfferHUDIcon> d) {
    d.Field("TimerLabel", &EventOfferHUDIcon::TimerLabel)
        .Field("Icon", &EventOfferHUDIcon::Icon)
        .Action("OnClicked", &EventOfferHUDIcon::OnClicked);
}

void EventOfferHUDIcon::Refresh(bool animate) {
    Icon->SetSprite(Offer->OfferSetting()->HudIconSprite());
    // The label asks for the time again whenever it calls this, and the captured pointer keeps the
    // offer alive for it.
    TimerLabel->SecondsLeft = [offer = Offer] { return double(offer->OfferTimeRemaining()); };
    isWaitingToAppear = animate;
    // An icon that waits is shrunk almost to nothing until Appear pops it in.
    object().SetLocalScale(animate ? 0.01f : 1);
}

void EventOfferHUDIcon::Update() {
    if (!Offer) return;
    if (!Offer->IsActive()) return object().Destroy();
    if (isWaitingToAppear && !popupController()->IsPopupVisible()) Appear();
}

void EventOfferHUDIcon::Appear() {
    isWaitingToAppear = false;
    PopIn(object(), 0.5f);
    if (defaultSettings()->DealHUDShowDelay > 0) soundManager()->Play("featured-deal-appear");
}

void EventOfferHUDIcon::OnClicked() {
    if (Offer) PopupEventOffer::Instance()->ShowOffer(Offer, "HUD");
}

void EventOfferHUDList::Start() {
    auto refresh = [this](auto&) { Refresh(); };
    EventOfferManager::OnOfferPurchased.Add(this, refresh);
    EventOfferManager::OnOfferAssigned.Add(this, refresh);
    GameEvents::OnLocationChanged.Add(this, &EventOfferHUDList::Arrive);
    Arrive();
}

void EventOfferHUDList::Arrive() {
    // Must be set before Refresh, which passes it on to the icons. PostRefresh clears it, so a
    // later refresh after a purchase shows them at full size at once.
    animateIcons = true;
    Refresh();
}

std::vector<Shared<EventOfferState>> EventOfferHUDList::GetDataItems() {
    auto event = EventManager::CurrentLocationEventState();
    if (!event) return {};
    auto offers = event->ActiveOffers();
    // Taking the smaller number only ever shortens the list: three offers with a limit of 2 become
    // two, but a single offer isn't padded with an empty one.
    offers.resize(std::min(offers.size(), size_t(OfferDisplayLimit)));
    return offers;
}

void EventOfferHUDList::RefreshDisplayItem(EventOfferHUDIcon& icon, const Shared<EventOfferState>& offer) {
    icon.Offer = offer;
    icon.Refresh(animateIcons);
}
