/*
 * Turns a reward's type and text value into amounts and labels, and puts goal counts into
 * translated texts.
 */
#include "game/data/config/event_reward_setting.h"

#include "engine/data/numbers.h"
#include "engine/data/text.h"
#include "game/core/core_extensions.h"
#include "game/data/config/consumable_boost_setting.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/language.h"

// Appends to the value already there, so a second call would add a second table.
void EventRewardDrop::ChooseCard(std::string_view lootTable) {
    rewardType = RewardDropTypes::Cards;
    rewardValue.append(":").append(lootTable);
}

// For other types than cards, a value that isn't a number counts as 0.
double EventRewardDrop::Quantity() const {
    return rewardType == RewardDropTypes::Cards ? CardCount() : ParseNumber<int>(rewardValue).value_or(0);
}

std::string EventRewardDrop::QuantityLabel() const {
    return "x" + (rewardType == RewardDropTypes::Cards ? std::to_string(CardCount()) : rewardValue);
}

// A title of its own wins, then the card count, then the boost's description. A boost that isn't
// found falls through to the raw value.
std::string EventRewardDrop::Label() const {
    if (!TitleOverride.empty()) return TitleOverride;
    if (rewardType == RewardDropTypes::Cards) return QuantityLabel();
    if (rewardType == RewardDropTypes::Boost) {
        if (auto boost = gameSettingsManager()->FindConsumableBoost(rewardValue))
            return boost->ShortDescription();
    }
    return rewardValue;
}

std::string EventRewardSetting::Title() const {
    return Replaced(Language::Lookup("event-cash-goal", ""), "{count}", CoreExtensions::Readable(GoalTarget));
}

std::string EventRewardSetting::GoalDescription() const {
    std::string text = Language::Lookup("event-milestone-goal", "Collect {count} stars");
    // A double space left in the filled text becomes a single one.
    return Replaced(Replaced(text, "{count}", CoreExtensions::Readable(GoalTarget)), "  ", " ");
}
