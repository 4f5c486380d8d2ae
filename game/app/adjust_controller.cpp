/*
 * Reports milestones and purchases to the attribution service and stores its answer in the saved
 * game. StartService waits until its requirements are met and then opens the connection whose
 * callback fills AttributionInfo. The tracking calls are static and test for an instance
 * themselves, so callers needn't.
 */
#include "game/app/adjust_controller.h"

#include "game/account/firebase_manager.h"
#include "game/app/analytics_manager.h"
#include "game/boosts/ad_manager.h"
#include "game/core/authentication_keys.h"
#include "game/data/config/iap_purchase_info.h"
#include "game/data/state/attribution_info_state.h"
#include "game/data/state/game_state.h"
#include "services/services.h"

namespace {

constexpr std::string_view knownEvents[] = {
    "ad_view_1",       "ad_view_5",         "ad_view_10",      "ad_view_25",      "ad_view_50",
    "ad_view_100",     "tutorial_finished", "level_1_reached", "level_2_reached", "level_3_reached",
    "level_4_reached", "level_5_reached",   "level_6_reached"};

// The service knows an event by a token, such as the setting ATTRIBUTION_EVENT_ad_view_1; the stand-in takes
// its name.
std::string EventCode(const std::string& eventName) {
    std::string token = services().settings.Get("ATTRIBUTION_EVENT_" + eventName);
    return token.empty() ? eventName : token;
}

}  // namespace

// It starts after the video network, whenever that does.
Routine AdjustController::StartService() {
    // The game state must exist because its PlayerID goes along with the start, and the later
    // callback writes into it.
    co_await Until(
        [] { return gameState() && AdManager::Instance() && AdManager::Instance()->HasInitialized; });
    // Without an app token the service is never started, and so no attribution arrives.
    if (AuthenticationKeys::AttributionAppToken().empty()) co_return;
    attributionCall =
        services().attribution.Start({{"ov_player_id", gameState()->PlayerID()}}, AttributionChangedCallback);
}

void AdjustController::AttributionChangedCallback(const DynamicValue& attribution) {
    // Each report replaces the stored attribution as a whole; nothing is merged with the earlier
    // one.
    gameState()->AttributionInfo =
        std::make_shared<AttributionInfoState>(AttributionInfoState::FromAdjustAttribution(attribution));
}

void AdjustController::TrackCustomEvent(const std::string& eventName) {
    // Callers may report every step: after the tenth ad "ad_view_10" is on the list and goes out,
    // while "ad_view_11" is dropped here without a message.
    if (!Instance() || !std::ranges::count(knownEvents, eventName)) return;
    services().attribution.Track(EventCode(eventName));
    // Mobile analytics gets the same milestone under its plain name, not the token:
    // "level_1_reached" becomes "adj_level_1_reached".
    if (FirebaseManager::Ready) AnalyticsManager::SendToMobileAnalytics("adj_" + eventName, {});
}

void AdjustController::TrackAdView(int totalAdViews) {
    TrackCustomEvent("ad_view_" + std::to_string(totalAdViews));
}

void AdjustController::TrackRevenue(const IAPPurchaseInfo& purchase) {
    if (!Instance()) return;
    // "purchase" isn't among knownEvents, so TrackCustomEvent would drop it; it is tracked
    // directly, with its price and currency.
    services().attribution.Track(EventCode("purchase"),
                                 DynamicValue::Object{{"revenue", purchase.localCurrencyPrice()},
                                                      {"currency", purchase.localCurrencyCode()},
                                                      {"transaction_id", purchase.transactionId()}});
    gameState()->TotalVerifiedMoneySpent += purchase.localCurrencyPrice();
}
