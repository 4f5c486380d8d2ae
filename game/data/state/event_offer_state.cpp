/*
 * Tells whether an event offer is still open to the player. The setting is looked up again by the
 * offer's id for each question, and the time left also depends on the event at the current
 * location.
 */
#include "game/data/state/event_offer_state.h"

#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_offer_setting.h"
#include "game/data/state/event_state.h"
#include "game/events/event_manager.h"

EventOfferState::EventOfferState(std::string_view offerId)
    : OfferId(offerId), StartedTimestamp(TimeManager::Time()) {}

Ptr<const EventOfferSetting> EventOfferState::OfferSetting() const {
    return gameSettingsManager()->FindEventOffer(OfferId);
}

bool EventOfferState::IsOverPurchaseLimit() const {
    auto setting = OfferSetting();
    // An offer without a setting counts as sold out.
    return !setting || setting->IsSoldOutAfter(PurchaseCount);
}

int64_t EventOfferState::OfferTimeRemaining() const {
    auto setting = OfferSetting();
    auto event = EventManager::CurrentLocationEventState();
    if (!setting || !event) return 0;
    int64_t own = StartedTimestamp + setting->Duration - TimeManager::Time();
    int64_t events = event->TimeRemaining() - defaultSettings()->EventOfferHideTime;
    // With 300 of its own time left, and 400 of the event's less a hide time of 150, the offer has
    // min(300, 250) = 250 left. A negative result becomes 0.
    return std::max<int64_t>(0, std::min(own, events));
}

bool EventOfferState::IsActive() const {
    return OfferSetting() && StartedTimestamp > 0 && OfferTimeRemaining() > 0 && !IsOverPurchaseLimit();
}
