/*
 * Gathers the rows of the upgrade popup from the location's balance, leaving out what is unlocked.
 */
#include "game/location/popup_upgrades_list.h"

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"

namespace {

constexpr size_t mostRows = 25;

}  // namespace

std::vector<Ptr<UpgradeState>> PopupUpgradesList::GetDataItems() {
    std::vector<Ptr<UpgradeState>> upgrades;
    auto location = gameState()->CurrentLocationState();
    for (const UpgradesSetting* row : gameSettingsManager()->CurrentLocationBalanceSetting()->Upgrades) {
        // Counts only upgrades that are still to be bought: with 40 rows of which the first 10 are
        // bought, rows 11 to 35 are listed.
        if (upgrades.size() == mostRows) break;
        auto upgrade = location->FindOrCreateUpgradeState(row->Key);
        if (!upgrade->Unlocked) upgrades.push_back(upgrade);
    }
    return upgrades;
}
