/*
 * Passes game events on to outside reporting. Each manager only subscribes in Start and sends from
 * its handler, one for a rewarded video, the other when Firebase is ready.
 */
#include "game/app/service_reporters.h"

#include "game/account/firebase_manager.h"
#include "game/app/analytics_manager.h"
#include "game/boosts/ad_manager.h"
#include "game/data/state/game_state.h"
#include "services/services.h"

void CorvelController::Start() { AdManager::OnRewardReported.Add(this, &CorvelController::OnRewarded); }

void CorvelController::OnRewarded(const VideoImpression& impression) {
    // Without a network name the revenue can't be credited to an ad platform, so nothing is sent.
    if (impression.Network.empty()) return;
    // The revenue goes out unconverted under "USD", so it must already be in dollars.
    AnalyticsManager::SendToMobileAnalytics("ad_impression", {{"ad_platform", impression.Network},
                                                              {"ad_source", impression.Placement},
                                                              {"ad_unit_name", impression.AdUnit},
                                                              {"ad_format", impression.Creative},
                                                              {"currency", "USD"},
                                                              {"value", impression.Revenue}});
}

void CrashlyticsInitManager::Start() {
    FirebaseManager::OnFirebaseReady.Add(this, &CrashlyticsInitManager::OnFirebaseReady);
}

void CrashlyticsInitManager::OnFirebaseReady() {
    // Read when Firebase is ready, not in Start, and sent under both keys.
    std::string id = gameState()->PlayerID();
    services().recorder.Add("crash-reports", "start",
                            DynamicValue::Object{{"log_level", "info"}, {"user_id", id}, {"playerID", id}});
}
