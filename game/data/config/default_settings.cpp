/*
 * Works out the settings that depend on more than their stored value: the ad multiplier and the
 * asset version for this app.
 */
#include "game/data/config/default_settings.h"

#include "game/app/test_group_manager.h"
#include "game/core/build_info_manager.h"
#include "game/core/timer_manager.h"

float DefaultSettings::AdViewMultiplierBoost() const {
    // The game state is tested first, so the timer isn't asked before there is one.
    bool isNew = GameAccess::gameState() && TimerManager::GetTimeLeft("adboost_24") > 0;
    bool hasBonus = isNew && IsAdViewNewPlayerActive && TestGroupManager::IsInGroup("4x_new_player_ad_bonus");
    return adViewMultiplierBoost + (hasBonus ? AdViewNewPlayerBonus : 0);
}

// The overrides read like "1.2.3,17;1.2.4,18": a version of the app, then one of the assets. The last one for
// a version counts.
std::string DefaultSettings::AddressablesVersion() const {
    std::string result = RemoteAddressablesVersion, app = BuildInfoManager::VersionString();
    std::string_view rest = RemoteAddressablesVersionOverride;
    while (!rest.empty()) {
        std::string_view entry = rest.substr(0, rest.find(';'));
        // The last entry has no semicolon after it, and min keeps the cut within the text.
        rest.remove_prefix(std::min(entry.size() + 1, rest.size()));
        size_t comma = entry.find(',');
        // For app 1.2.4 the example above gives 18. An entry without a comma is passed over.
        if (comma != entry.npos && entry.substr(0, comma) == app)
            result = entry.substr(comma + 1, entry.find(',', comma + 1) - comma - 1);
    }
    return result;
}
