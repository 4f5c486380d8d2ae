/*
 * Turns the bare number of an improvement level into the text a player reads. The level knows only
 * its key, so the improvement is looked up first, and its type decides whether the value is a
 * share, a factor or an amount.
 */
#include "game/data/config/rows/improvement_setting.h"

#include "game/core/core_extensions.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state_query.h"

namespace {

std::string Percent(float share) { return NumberFormat::Percent(RoundToWhole(share * 100)); }

// What a factor adds to a time that the player has anyway.
std::string MoreTime(double seconds, float factor) {
    // Shows only the gain: 3600 seconds with a factor of 1.5 gives the text for 1800 seconds.
    return OrvantisTimespanExtensions::ToReadableString(seconds * factor - seconds, 4);
}

}  // namespace

Ptr<const ImprovementSetting> ImprovementLevelSetting::ImprovementSetting() const {
    return gameSettingsManager()->FindImprovementSetting(Key);
}

std::string ImprovementLevelSetting::ValueString() const {
    auto improvement = ImprovementSetting();
    if (!improvement) return "";
    switch (improvement->Type) {
        case ImprovementType::TipChance:
            return Percent(Value);
        case ImprovementType::OfflineTime:
            // The factor is held at 1 or more, so a smaller value shows no gain instead of a
            // negative time.
            return MoreTime(
                defaultSettings()->MaxSecondsIdleIncome * GameStateQuery::GetStrainOfflineEarnMaxMultiplier(),
                std::max(1.f, Value));
        case ImprovementType::AdBonusDuration:
            return MoreTime(defaultSettings()->AdSpeedBoostDuration, Value);
        case ImprovementType::StartingCash:
            return CoreExtensions::Readable(Value);
        default:
            // Other types hold a factor, so 1.25 shows as 25%.
            return Percent(Value - 1);
    }
}
