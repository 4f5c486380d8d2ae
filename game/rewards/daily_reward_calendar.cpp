/*
 * Decides from two things in the saved game, the time of the last collection and the index of the
 * next day, what state a day of the calendar is in, and hands out its reward. Collect is the way
 * in: it asks for the state, moves the calendar on and then grants by type. Gems and boosts go
 * straight to the player, while a crate is opened in its own popup.
 */
#include "game/rewards/daily_reward_calendar.h"

#include "engine/log.h"
#include "game/app/analytics_manager.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/overlay_message.h"

// Zero or less once the wait is over: 80000 seconds after collecting 6200 are left, after 90000 it
// is -3800.
int64_t DailyRewardCalendar::SecondsUntilNext() {
    return SecondsBetweenRewards - TimeManager::TimeSince(gameState()->LastDailyRewardCollectTime);
}

const std::vector<DailyRewardSetting>& DailyRewardCalendar::GetAllDailyRewards() {
    return gameSettingsManager()->Settings().DailyRewards;
}

bool DailyRewardCalendar::IsNextReward(const DailyRewardSetting& day) {
    return day.Day == gameState()->GetDailyRewardIndex();
}

Ptr<const DailyRewardSetting> DailyRewardCalendar::NextReward() {
    return FirstWhere(GetAllDailyRewards(), IsNextReward);
}

DailyRewardCalendar::DayState DailyRewardCalendar::StateOf(const DailyRewardSetting& day) {
    // A ready day is also the next one, so this must be asked before Waiting, which then means
    // that just the timer is missing.
    if (CanCollectReward(day)) return DayState::Ready;
    if (IsNextReward(day)) return DayState::Waiting;
    return day.Day < gameState()->GetDailyRewardIndex() ? DayState::Collected : DayState::Uncollected;
}

bool DailyRewardCalendar::Collect(const DailyRewardSetting& day) {
    if (DayState state = StateOf(day); state != DayState::Ready) {
        overlayMessage()->Show(WhyNot(state));
        return false;
    }
    GameState& game = *gameState();
    // Time and index move before anything is granted. From here on the full wait runs again, so a
    // second call for the same day is refused.
    game.LastDailyRewardCollectTime = TimeManager::Time();
    game.DailyRewardCollectIndex++;
    game.TotalDailyLoginRewardsClaimed++;
    RewardDailyItem(day);
    return true;
}

std::string DailyRewardCalendar::WhyNot(DayState state) {
    if (state == DayState::Waiting)
        return Language::Lookup("collect-in", "You can collect this in ") +
               OrvantisTimespanExtensions::ToReadableString(double(SecondsUntilNext()), 3);
    if (state == DayState::Collected)
        return Language::Lookup("already-collected", "You have already collected this reward!");
    // Left for a day that lies further ahead than the next.
    return Language::Lookup("cannot-collect", "You can not collect this reward yet!");
}

void DailyRewardCalendar::RewardDailyItem(const DailyRewardSetting& day) {
    // The types exclude each other; one that matches none of them grants nothing.
    if (day.RewardType == RewardDropTypes::Gems) GrantGems(day);
    if (day.RewardType == RewardDropTypes::Crate) GrantCrate(day);
    if (day.RewardType == RewardDropTypes::Boost) GrantBoost(day);
}

void DailyRewardCalendar::GrantGems(const DailyRewardSetting& day) {
    gameState()->AddGems(day.Quantity, false);
    FlyGems(day.Quantity);
    AnalyticsManager::NewStatCall("daily_reward_claim")
        .AddGemEarn(day.Quantity)
        .Add("source", day.Key)
        .Send();
}

void DailyRewardCalendar::GrantCrate(const DailyRewardSetting& day) {
    PopupCrateOpen::Instance()->OpenLootBox(CrateSettingsQuery::ParseCrateSkin(day.RewardValue),
                                            EventManager::MainLocationToReturnTo());
}

void DailyRewardCalendar::GrantBoost(const DailyRewardSetting& day) {
    auto boost = gameSettingsManager()->FindConsumableBoost(day.RewardValue);
    // Without a known boost there is no key to add to the inventory, so the grant ends with a
    // warning.
    if (!boost) return LogWarning("The daily reward " + day.Key + " names no boost: " + day.RewardValue);
    InventoryManager::AddItem(boost->Key, day.Quantity);
    FlyBoost(*boost, day.Quantity);
}
