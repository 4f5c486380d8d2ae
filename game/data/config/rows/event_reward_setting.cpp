/*
 * Turns the type and text value of a reward into what the player sees: an icon, an amount and a
 * label. Overrides from the document come first, then a choice by type, then a general fallback.
 * The steps of the reward track add their goal texts and trophies, and pick the one reward to
 * show.
 */
#include "game/data/config/rows/event_reward_setting.h"

#include "engine/data/numbers.h"
#include "engine/data/text.h"
#include "game/core/asset_manager.h"
#include "game/core/core_extensions.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/texts/language.h"
#include "game/gear/equipment_info.h"

// The table is appended to the value, so "3" with table "x" becomes "3:x". Call it once per
// reward, since a second call would append another table.
void EventRewardDrop::ChooseCard(std::string_view lootTable) {
    rewardType = RewardDropTypes::Cards;
    rewardValue.append(":").append(lootTable);
}

// The picture of that name, or that of the gear which has it.
static Ptr<const Sprite> Find(const std::string& name) {
    auto assets = GameAccess::assetManager();
    // An empty name means no override, so nothing is looked up.
    if (name.empty()) return nullptr;
    if (auto sprite = assets->FindSprite(name)) return sprite;
    auto gear = assets->FindPrefab<EquipmentInfo>(name);
    return gear ? gear->Icon : nullptr;
}

Ptr<const Sprite> EventRewardDrop::IconSprite() const {
    // An override that matches neither a sprite nor gear gives null, and the icon of the type is
    // used instead.
    if (auto own = Find(IconNameOverride)) return own;
    static constexpr std::pair<std::string_view, std::string_view> icons[] = {
        {RewardDropTypes::Cards, "Icon-Cards"},
        {RewardDropTypes::Buds, "Icon-Tokins"},
        {RewardDropTypes::Gems, "Icon-Gem"},
        {RewardDropTypes::Boost, "Lightning"}};
    for (auto& [type, icon] : icons)
        if (rewardType == type) return assetManager()->FindSprite(icon);
    // Types that aren't in the table are shown as cash.
    return assetManager()->FindSprite("Icon-Cash");
}

double EventRewardDrop::Quantity() const {
    // A card value may carry a loot table after its count, so CardCount() reads it. Other values
    // are parsed as a whole number, and a key that is no number gives 0.
    return rewardType == RewardDropTypes::Cards ? CardCount() : ParseNumber<int>(rewardValue).value_or(0);
}

// The value of a boost is its key, which says nothing to a player: he reads "2x 4h".
std::string EventRewardDrop::QuantityLabel() const {
    if (rewardType == RewardDropTypes::Boost) {
        auto boost = gameSettingsManager()->FindConsumableBoost(rewardValue);
        // A key without a setting still gets a label, made from the count alone.
        if (!boost) return "x" + std::to_string(BoostCount());
        std::string time = OrvantisTimespanExtensions::ToReadableString(boost->Duration, 1);
        // Instant income shows just its time, without a multiplier.
        if (boost->BoostType == ConsumableBoostType::InstantIncome) return time;
        return std::string(Trimmed(CoreExtensions::Readable(boost->Multiplier))) + "x " + time;
    }
    return "x" + (rewardType == RewardDropTypes::Cards ? std::to_string(CardCount()) : rewardValue);
}

std::string EventRewardDrop::Label() const {
    // The document's own title wins for every type.
    if (!TitleOverride.empty()) return TitleOverride;
    if (rewardType == RewardDropTypes::Cards) return QuantityLabel();
    if (rewardType == RewardDropTypes::Boost) {
        if (auto boost = gameSettingsManager()->FindConsumableBoost(rewardValue))
            return boost->ShortDescription();
    }
    // Also reached by a boost whose key isn't found, which then shows the raw key.
    return rewardValue;
}

std::string EventRewardSetting::Title() const {
    return Replaced(Language::Lookup("event-cash-goal", ""), "{count}", CoreExtensions::Readable(GoalTarget));
}

std::string EventRewardSetting::GoalDescription() const {
    std::string text = Language::Lookup("event-milestone-goal", "Collect {count} stars");
    // The readable count may bring a space of its own, so a doubled space is reduced to one.
    return Replaced(Replaced(text, "{count}", CoreExtensions::Readable(GoalTarget)), "  ", " ");
}

Ptr<const Sprite> EventRewardSetting::TrophySprite() const {
    return GameAccess::assetManager()->FindSprite(TrophyName);
}

Ptr<const Sprite> EventRewardSetting::SmallTrophySprite(bool isWon) const {
    // A won trophy named "Gold" uses "Gold-Small"; until then the name plays no part.
    return GameAccess::assetManager()->FindSprite(isWon ? TrophyName + "-Small" : "Trophy-Blank");
}

EventRewardDrop EventRewardSetting::ShownReward() const {
    // The reward for the end of the event wins if it has a value, then the one paid during the
    // event. With neither, the result is an empty reward, so callers get no null to handle.
    return IsPresent(Reward) ? *Reward : InEventReward.value_or(EventRewardDrop());
}
