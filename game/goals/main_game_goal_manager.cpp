/*
 * Hands out the main game's daily goals and its daily and weekly reward chests, and lets the
 * chests be claimed. Each second it compares the running day and week numbers with those saved in
 * the game state, and replaces what is over unless something is left to collect. The count of
 * unlocked locations saved at the handing out decides which goals and chests apply, so the two
 * stay in step. All progress lives in the game state, so gameState() must exist for most of the
 * methods here.
 */
#include "game/goals/main_game_goal_manager.h"

#include "game/app/analytics_manager.h"
#include "game/core/date_time_extensions.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/goal_slot_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_manager.h"
#include "game/rewards/popup_crate_open.h"

namespace {

// Counted from Monday as 0, so that weeks change on Mondays.
constexpr int FirstWeekday = 3;  // 1970 began on a Thursday

// Days and weeks have running numbers, since the weeks of the calendar come again each year.
int Today() { return int(TimeManager::Time() / SecondsPerDay); }
// Day 0, a Thursday, gives 3 / 7 = week 0, and day 4, the first Monday, gives 7 / 7 = week 1.
int ThisWeek() { return (Today() + FirstWeekday) / 7; }
double TimeUntil(int day) { return double(day * SecondsPerDay) - TimeManager::TimeFractional(); }

bool Holds(const TextList& claimed, std::string_view id) { return std::ranges::count(claimed, id) > 0; }

// An event knows only its own boxes. There these can't be opened anyway, so they wait.
bool CanBeOpened(const GoalRewardScheduleSetting& chest) {
    // During an event the answer is yes without a look at the box, so a full chest still counts as
    // left to collect and holds back the new day. Elsewhere a box with nothing in it doesn't
    // count, or it would hold back new goals for good.
    return EventManager::IsCurrentLocationEvent() || PopupCrateOpen::HoldsSomething(chest.LootBoxId);
}

// The id is recorded by `mark`, which goes to the popup along with the box, and not before the box
// is opened. False means that the chest was claimed already or that the popup gave no result.
bool OpenOnce(const GoalRewardScheduleSetting& chest, TextList& claimed) {
    if (Holds(claimed, chest.Id)) return false;
    auto mark = [&] {
        claimed.push_back(chest.Id);
        return true;
    };
    return PopupCrateOpen::Instance()->OpenLootBox(chest.LootBoxId, {}, mark).has_value();
}

}  // namespace

bool MainGameGoalManager::IsPlayerEligible() const {
    if (!gameState()) return false;
    auto location = LocationState();
    // A second location qualifies, and so does a current one that has passed display level 1.
    return GameStateQuery::LocationUnlockedCount() >= 2 || (location && location->DisplayPrestigeLevel() > 1);
}

GoalSlots MainGameGoalManager::AllGoalSlots() const {
    return gameState() ? gameState()->DailyGoalSlots : GoalSlots();
}

void MainGameGoalManager::EverySecond() {
    // Eligibility also vouches for gameState(), which the handing out uses unchecked. Progress is
    // checked afterwards, so that goals just handed out are looked at in the same second.
    if (IsPlayerEligible()) HandOutWhatIsDue();
    CheckForGoalProgress();
}

void MainGameGoalManager::HandOutWhatIsDue() {
    bool isNewWeek = IsWeekOver(), isNewDay = IsDayOver();
    // Yesterday's goals stay past midnight until the player has collected what he earned, and this
    // is tried again each second.
    if ((!isNewWeek && !isNewDay) || LeftToCollect() > 0) return;
    // The week goes first because it renews the location count by which the daily goals are then
    // chosen.
    if (isNewWeek) ResetWeeklyGoals();
    if (isNewDay) ResetDailyGoals();
    OnGoalsReplaced();
}

// Any difference counts, so a clock that was set back also starts a new week, and likewise a new
// day below.
bool MainGameGoalManager::IsWeekOver() { return gameState()->WeeklyGoalsLastWeekAssigned != ThisWeek(); }
bool MainGameGoalManager::IsDayOver() { return gameState()->DailyGoalsLastDayAssigned != Today(); }

int MainGameGoalManager::LeftToCollect() const {
    // A saved day of 0 means that no goals are assigned, so nothing can hold back the first ones.
    if (!IsDayOver() || gameState()->DailyGoalsLastDayAssigned == 0) return 0;
    auto waits = [](auto* chest) { return IsFull(*chest) && !HasClaimed(*chest) && CanBeOpened(*chest); };
    auto left = PendingClaimCount() + std::ranges::count_if(Chests("daily"), waits);
    // Weekly chests count only when their week is over too; before that they can still be claimed
    // after the daily change.
    return int(IsWeekOver() ? left + std::ranges::count_if(Chests("weekly"), waits) : left);
}

void MainGameGoalManager::ResetWeeklyGoals() {
    GameState& game = *gameState();
    game.WeeklyGoalsLastWeekAssigned = ThisWeek();
    game.WeeklyGoalPointBalance = 0;
    game.WeeklyGoalRewardsClaimed = {};
    // Fixed for the whole week: a location unlocked in the middle of it changes neither the goals
    // on offer nor the chests.
    game.LocationUnlockCountWhenGoalsAssigned = GameStateQuery::LocationUnlockedCount();
}

void MainGameGoalManager::ResetDailyGoals() {
    // Without settings the day isn't marked as assigned, so the old slots stay and the next second
    // tries again.
    if (AllGoalSettings().empty()) return;
    GameState& game = *gameState();
    game.DailyGoalsLastDayAssigned = Today();
    game.DailyGoalSlots.clear();
    game.DailyGoalPointBalance = 0;
    game.DailyGoalRewardsClaimed = {};
    if (game.LocationUnlockCountWhenGoalsAssigned <= 0)
        game.LocationUnlockCountWhenGoalsAssigned = GameStateQuery::LocationUnlockedCount();

    for (auto& category : RowsByCategory()) {
        auto& slot = game.DailyGoalSlots.emplace_back(std::make_shared<GoalSlotState>());
        // The size is read after the slot was added, so indexes start at 1.
        slot->Index = int(game.DailyGoalSlots.size());
        slot->AssignGoal(OrvantisListExtensions::Random(category));
    }
}

// Groups the goals that suit the saved location count, both limits included, in the order in which
// their categories first appear. Categories A, B, A give {A, A} and {B}. A group is created
// together with its first row, so none is empty, and both rows[0] and the random pick rely on
// that.
std::vector<Rows<GoalSetting>> MainGameGoalManager::RowsByCategory() const {
    int locations = gameState()->LocationUnlockCountWhenGoalsAssigned;
    std::vector<Rows<GoalSetting>> categories;
    for (auto* row : AllGoalSettings()) {
        if (locations < row->MinLocationCount || locations > row->MaxLocationCount || !CanBeGiven(*row))
            continue;
        auto own = std::ranges::find(categories, row->Category, [](auto& rows) { return rows[0]->Category; });
        (own != categories.end() ? *own : categories.emplace_back()).push_back(row);
    }
    return categories;
}

void MainGameGoalManager::ResetAllGoals() {
    GameState& game = *gameState();
    // Zero differs from the current day and week, so the next EverySecond of an eligible player
    // hands out everything anew.
    game.DailyGoalsLastDayAssigned = game.WeeklyGoalsLastWeekAssigned = 0;
    game.DailyGoalRewardsClaimed = nullptr;
    game.WeeklyGoalRewardsClaimed = nullptr;
    game.DailyGoalSlots.clear();
    game.WeeklyGoalPointBalance = 0;
    OnGoalsReplaced();
}

// The pointers lead into the loaded settings, not to copies. The location count is the saved one,
// not the current one, and both limits are included.
Rows<GoalRewardScheduleSetting> MainGameGoalManager::Chests(std::string_view goalType) {
    int locations = gameState()->LocationUnlockCountWhenGoalsAssigned;
    Rows<GoalRewardScheduleSetting> chests;
    for (auto& chest : gameSettingsManager()->Settings().GoalRewardScheduleSettings)
        if (chest.GoalType == goalType && chest.MinLocation <= locations && locations <= chest.MaxLocation)
            chests.push_back(&chest);
    return chests;
}

bool MainGameGoalManager::IsFull(const GoalRewardScheduleSetting& chest) {
    auto game = gameState();
    // Reaching the required points exactly is enough.
    return (chest.IsDaily() ? game->DailyGoalPointBalance : game->WeeklyGoalPointBalance) >=
           chest.RequiredPoints();
}

bool MainGameGoalManager::HasClaimed(const GoalRewardScheduleSetting& chest) {
    return chest.IsDaily() ? HasClaimedDailyRewardGoal(chest.Id) : HasClaimedWeeklyRewardGoal(chest.Id);
}

bool MainGameGoalManager::HasClaimedDailyRewardGoal(std::string_view rewardId) {
    return Holds(gameState()->DailyGoalRewardsClaimed, rewardId);
}

bool MainGameGoalManager::HasClaimedWeeklyRewardGoal(std::string_view rewardId) {
    return Holds(gameState()->WeeklyGoalRewardsClaimed, rewardId);
}

void MainGameGoalManager::ClaimDailyReward(const GoalRewardScheduleSetting& goalReward) {
    OpenOnce(goalReward, gameState()->DailyGoalRewardsClaimed);
}

void MainGameGoalManager::ClaimWeeklyReward(const GoalRewardScheduleSetting& goalReward) {
    GameState& game = *gameState();
    // A repeated or failed claim ends here, so only opened chests are reported.
    if (!OpenOnce(goalReward, game.WeeklyGoalRewardsClaimed)) return;
    analyticsManager()->Send("weekly_goal_reward_claim",
                             {{"reward_id", goalReward.Id},
                              {"required_points", goalReward.BaseRequiredPoints},
                              {"daily_goal_points", game.DailyGoalPointBalance},
                              {"weekly_goal_points", game.WeeklyGoalPointBalance},
                              {"total_goal_points", game.TotalGoalPointsCollected}});
}

// Counts to the change of day by the clock; the new goals may come later if rewards are still
// waiting.
double MainGameGoalManager::TimeSpanUntilDailyGoalReset() { return TimeUntil(Today() + 1); }

double MainGameGoalManager::TimeSpanUntilWeeklyGoalReset() {
    // The reverse of ThisWeek: for week 0 it gives 1 * 7 - 3 = day 4, the Monday on which week 1
    // begins.
    return TimeUntil((ThisWeek() + 1) * 7 - FirstWeekday);
}
