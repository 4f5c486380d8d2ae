/*
 * Shows one offer of a festival, after joining it, travelling to its shop and adding 200 gems.
 */
#include "game/data/state/event_state.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_offer.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"
#include "tests/support/test_shop.h"

namespace {

void ShowOffer(const char* festival, size_t slot) {
    TestShop::TravelTo(TestShop::JoinFestival(festival));
    GameAccess::gameState()->AddGems(200, false);
    // The offers are those of the current location's event, so the journey has to come first; at()
    // throws if the slot doesn't exist.
    PopupEventOffer::Instance()->ShowOffer(EventManager::CurrentLocationEventState()->ActiveOffers().at(slot),
                                           "HUD");
}

const PopupSamples samples = {
    {"PopupEventOffer", [] { ShowOffer("teafest", 1); }},
    {"PopupEventOffer.gems", [] { ShowOffer("frost", 0); }},
};

}  // namespace
