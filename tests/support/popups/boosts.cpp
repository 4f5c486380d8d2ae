/*
 * Brings boosts, offers and timers into the state that a popup is to show, then opens it. The
 * state is written directly or through the game's managers, and always before the popup is shown.
 * One helper often serves several samples, which differ only in its arguments.
 */
#include "game/boosts/consumable_boost_manager.h"
#include "game/boosts/popup_ad_boost.h"
#include "game/boosts/popup_ad_offer.h"
#include "game/boosts/popup_boost_details.h"
#include "game/boosts/popup_boost_expired.h"
#include "game/boosts/popup_fake_ad.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/consumable_boost_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/inventory_manager.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"

namespace {

GameState& Game() { return *GameAccess::gameState(); }

void SpeedBoost(bool isFirst, double skipSeconds) {
    Game().HasCompleted2xAdTutorial = !isFirst;
    // With 80000 the wait is 22 hours, 13 minutes and 20 seconds; 0 leaves none.
    TimerManager::SetTimeLeft("ad_offer_skip", skipSeconds);
    PopupAdBoost::Instance()->ShowAdBoost(600);
}

void Offer(const char* key) {
    // The result is dereferenced unchecked, so the key must be one of the game's settings.
    PopupAdOffer::Instance()->ShowForOffer(*GameAccess::gameSettingsManager()->FindAdOffer(key));
    FastGame::Play(2);
}

void GiveBoosts() {
    Game().HasPurchasedPermanentProfitMult = true;
    // One key stands here twice on purpose of the list: the same boost is activated two times in a
    // row.
    for (const char* key : {"profit-2x-4h", "profit-4x-1h", "profit-2x-30m", "profit-2x-30m"})
        ConsumableBoostManager::ActivateBoost(*GameAccess::gameSettingsManager()->FindConsumableBoost(key));
    ConsumableBoostManager::ActivateNextProfitBoost();
    // These go to the inventory without being activated, so the popups have both running boosts
    // and stored ones to show.
    for (auto [key, count] : {std::pair{"profit-2x-30m", 3},
                              {"profit-4x-1h", 1},
                              {"income-2h", 2},
                              {"income-8h", 1},
                              {"income-24h", 12}})
        InventoryManager::AddItem(key, count);
}

// Fits any popup class that has Instance and a Show without arguments.
template <class Popup>
void WithBoosts() {
    GiveBoosts();
    Popup::Instance()->Show();
}

void ExpiredBoosts() {
    // Fills the popup's own list with fresh states, so no boost has to be activated and run out
    // first.
    for (const char* key : {"profit-4x-1h", "profit-2x-30m"})
        PopupBoostExpired::Instance()->FilteredBoosts.push_back(std::make_shared<ConsumableBoostState>(key));
    PopupBoostExpired::Instance()->ShowExpiredBoostPopup();
}

const PopupSamples samples = {
    {"PopupAdBoost", [] { SpeedBoost(false, 0); }},
    {"PopupAdBoost.first", [] { SpeedBoost(true, 0); }},
    {"PopupAdBoost.skipping", [] { SpeedBoost(false, 80000); }},
    {"PopupAdOffer", [] { Offer("offer-income-large"); }},
    {"PopupAdOffer.card", [] { Offer("offer-card"); }},
    {"PopupAdOffer.gems", [] { Offer("offer-gems"); }},
    {"PopupAdOffer.profit", [] { Offer("offer-profit"); }},
    {"PopupBoostDetails", WithBoosts<PopupBoostDetails>},
    {"PopupBoostDetails.empty", [] { PopupBoostDetails::Instance()->Show(); }},
    {"PopupBoostExpired", ExpiredBoosts},
    {"PopupFakeAd", [] { PopupFakeAd::Instance()->ShowWithCallback([] {}); }},
    {"PopupGrowthBoostDetails", WithBoosts<PopupGrowthBoostDetails>},
};

}  // namespace
