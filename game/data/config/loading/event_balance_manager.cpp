/*
 * Looks for a newer document of the live or active event at bootup and on some returns to the app,
 * and leaves fetching and saving to the base class.
 */
#include "game/data/config/loading/event_balance_manager.h"

#include "game/data/config/rows/event_setting.h"
#include "game/data/state/game_state_manager.h"
#include "game/events/event_manager.h"

std::string EventBalanceManager::Url(const std::string& balanceId) const {
    return RemoteUrl("Event-Balance/" + balanceId + ".json");
}

void EventBalanceManager::CheckForNewConfig() {
    // Not forced: with a copy on the device, the store's date decides.
    if (auto event = EventManager::LiveOrActiveEventSetting()) StartFetch(event->BalanceKey(), false);
}

void EventBalanceManager::OnBootupStarted() { CheckForNewConfig(); }
void EventBalanceManager::OnGameResumed() {
    if (GameStateManager::LostFocusReason == AppBackgroundReason::Unknown) CheckForNewConfig();
}
