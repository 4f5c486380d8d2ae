/*
 * Scales a goal's count range to the player's progress and looks up its texts and icon.
 */
#include "game/data/config/rows/goal_setting.h"

#include "engine/data/numbers.h"
#include "game/core/asset_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state_query.h"

float GoalSetting::GoalCountLocationMultiplier() const {
    // With a base of 1.5 and 4 unlocked locations the factor is 6; a base of 1 or less turns
    // scaling off.
    return LocationMultiplierBase > 1 ? LocationMultiplierBase * GameStateQuery::LocationUnlockedCount() : 1;
}

int GoalSetting::GoalCountMin() const {
    return RoundToWhole(GoalCountMinBase * GoalCountLocationMultiplier());
}

int GoalSetting::GoalCountMax() const {
    // Rounded up, whereas the minimum goes to the nearest whole.
    return WholePart(std::ceil(GoalCountMaxBase * GoalCountLocationMultiplier()));
}

std::string GoalSetting::Title() const { return Language::Lookup(TitleKey, ""); }
std::string GoalSetting::Subtitle() const { return Language::Lookup(SubTitleKey, ""); }

Ptr<const Sprite> GoalSetting::IconSprite() const { return assetManager()->FindSprite(IconName); }
