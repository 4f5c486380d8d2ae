/*
 * Fetches the balance set of the current location and cuts the settings of single levels out of
 * the stored sets. A level is cut at the first question and the same pointer is handed out until a
 * newly saved set empties the cache.
 */
#include "game/data/config/loading/level_balance_manager.h"

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/game_config_group_manager.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/state/game_state_manager.h"

std::string LevelBalanceManager::Url(const std::string& setId) const {
    return RemoteUrl("Balance-Sets/" + setId + GameConfigGroupManager::FileSuffix());
}

Ptr<const LevelBalanceSettings> LevelBalanceManager::GetLevelBalance(LevelBalanceKey balanceKey) {
    auto manager = Instance();
    if (!manager || balanceKey.Id.empty()) return nullptr;
    if (auto* known = manager->levels.Find(balanceKey.Id)) return *known;
    auto set = GetBalanceSet(balanceKey.SetId());
    // Not remembered as missing, so a later question tries again.
    if (!set) return nullptr;
    return manager->levels[balanceKey.Id] = &Keep(LevelBalanceSettings::Of(*set, balanceKey.LevelId()));
}

// Forced, as the stored date is filed under the set's id alone and may belong to another group's
// variant of it.
void LevelBalanceManager::CheckForNewConfig() {
    if (auto location = gameSettingsManager()->CurrentLocationSettings())
        StartFetch(std::string(location->BalanceKey().SetId()), true);
}

void LevelBalanceManager::OnBootupStarted() { CheckForNewConfig(); }
void LevelBalanceManager::OnGameResumed() {
    if (GameStateManager::LostFocusReason == AppBackgroundReason::Unknown) CheckForNewConfig();
}
