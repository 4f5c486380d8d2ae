/*
 * Draws one day of the daily rewards and takes the click on it. Refresh reads everything from
 * RewardSetting, which must be set before, and asks the calendar for the day's state. A click goes
 * to the calendar, and its answer decides whether this tile or the whole list is drawn anew.
 */
#include "game/rewards/daily_reward_item.h"

#include <cctype>

#include "engine/draw/image.h"
#include "game/core/asset_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/texts/language.h"
#include "game/rewards/daily_reward_calendar.h"
#include "game/rewards/popup_daily_rewards.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

void DailyRewardItem::Layout(Describe<DailyRewardItem> d) {
    using I = DailyRewardItem;
    d.Field("DayLabel", &I::DayLabel)
        .Field("RewardLabel", &I::RewardLabel)
        .Field("Icon", &I::Icon)
        .Field("CardBackground", &I::CardBackground)
        .Field("RarityBackgrounds", &I::RarityBackgrounds)
        .Field("CollectedOverlay", &I::CollectedOverlay)
        .Field("StateToggle", &I::StateToggle)
        .Action("DailyRewardClicked", &I::DailyRewardClicked);
}

void DailyRewardItem::Refresh() {
    DayLabel->SetText(GetDayLabel());
    RewardLabel->SetText(GetRewardLabel());
    SetRewardIcon();
    SetBackgroundColor();
    auto state = DailyRewardCalendar::StateOf(*RewardSetting);
    // The toggle is addressed by the name of the enum value, such as "Ready" or "Waiting", so
    // renaming a DayState also means renaming the toggle's entry.
    StateToggle->Show(EnumName(state));
    CollectedOverlay->SetActive(state == DailyRewardCalendar::DayState::Collected);
}

void DailyRewardItem::DailyRewardClicked() {
    // A refusal moves nothing in the calendar, so this tile alone is brought up to date. A success
    // changes which day is next, and with it the state of other tiles, hence the list.
    if (!DailyRewardCalendar::Collect(*RewardSetting)) return Refresh();
    PopupDailyRewards::Instance()->RewardsList->Refresh();
}

// The word is the one that durations have, which begins small and with a blank.
std::string DailyRewardItem::GetDayLabel() const {
    // With " day" from the language table the blank goes first, then the first letter is raised:
    // day 3 reads "Day 3". Were the blank still there, it would be raised instead of the letter.
    std::string word = Replaced(Language::Lookup("day", "Day"), " ", "");
    // The cast is needed because toupper is undefined for negative values, which bytes beyond
    // ASCII have where char is signed.
    if (!word.empty()) word[0] = char(std::toupper(static_cast<unsigned char>(word[0])));
    return word + " " + std::to_string(RewardSetting->Day);
}

std::string DailyRewardItem::GetRewardLabel() const {
    const DailyRewardSetting& day = *RewardSetting;
    if (day.RewardType == RewardDropTypes::Gems)
        return std::to_string(day.Quantity) + " " +
               Language::LookupPlural("gem", "gems", day.Quantity, "Gem", "Gems");
    if (day.RewardType == RewardDropTypes::Boost) {
        auto boost = gameSettingsManager()->FindConsumableBoost(day.RewardValue);
        // A boost that the configuration doesn't know still gets a general word, whereas a crate
        // look that can't be parsed leaves the label empty.
        return boost ? boost->ShortDescription() : Language::Lookup("boost", "Boost");
    }
    if (day.RewardType == RewardDropTypes::Crate) {
        auto look = ParseEnum<CrateSkinType>(day.RewardValue);
        return look ? CrateSettingsQuery::GetName(*look) : "";
    }
    return Language::Lookup("reward", "Reward");
}

void DailyRewardItem::SetRewardIcon() {
    const std::string& type = RewardSetting->RewardType;
    if (type == RewardDropTypes::Gems) Icon->SetSprite(assetManager()->FindSprite("Gem-Offer"));
    if (type == RewardDropTypes::Boost) Icon->SetSprite(assetManager()->FindSprite("Lightning"));
    // Both conditions must hold; otherwise the icon stays as it was.
    if (auto look = ParseEnum<CrateSkinType>(RewardSetting->RewardValue);
        look && type == RewardDropTypes::Crate)
        Icon->SetSprite(CrateSkinsPrefab::Icon(*look));
}

void DailyRewardItem::SetBackgroundColor() {
    // The rarity's number is the index into RarityBackgrounds, so their order matters. An
    // unreadable rarity counts as common, and a number past the end takes the first picture: of
    // four, 3 takes the last and 4 the first. The list needs at least one entry, as at() throws on
    // an empty one.
    auto rarity = size_t(ParseEnum<RarityLevels>(RewardSetting->RarityColor).value_or(RarityLevels::Common));
    CardBackground->SetSprite(RarityBackgrounds.at(rarity < RarityBackgrounds.size() ? rarity : 0));
}
