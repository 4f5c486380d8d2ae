#pragma once

#include "game/goals/base_goal_manager.h"

struct GoalRewardScheduleSetting;

// The goals of the day, one of each category, and the chests that their points open. Goals and daily chests
// begin anew at midnight of the game clock, weekly chests on Monday, but not before all that was earned by
// then is collected.
class MainGameGoalManager : public BaseGoalManager<MainGameGoalManager> {
public:
    // The goals, the points or the chests have begun anew.
    static inline Signal<> OnGoalsReplaced;

    // From the second shop on.
    bool IsPlayerEligible() const override;
    GoalSlots AllGoalSlots() const override;

    void ResetDailyGoals();
    void ResetWeeklyGoals();
    // The next check hands out new ones.
    void ResetAllGoals() override;
    // Nothing is left for these to do: a reload replaces invalid goals, and each second sees to the day.
    void RemoveInvalidDailyGoals() {}
    void CheckDailyGoalRefresh() {}

    // The goals and chests that are still to be collected of a day or a week that is over.
    int LeftToCollect() const;
    static bool IsWeekOver();

    // The chests of this week, "daily" or "weekly".
    static Rows<GoalRewardScheduleSetting> Chests(std::string_view goalType);
    // The points are there, whether it was opened or not.
    static bool IsFull(const GoalRewardScheduleSetting& chest);
    static bool HasClaimed(const GoalRewardScheduleSetting& chest);
    static bool HasClaimedDailyRewardGoal(std::string_view rewardId);
    static bool HasClaimedWeeklyRewardGoal(std::string_view rewardId);
    // Open a chest once. The points are the caller's to check, and they stay.
    static void ClaimDailyReward(const GoalRewardScheduleSetting& goalReward);
    static void ClaimWeeklyReward(const GoalRewardScheduleSetting& goalReward);

    // In seconds.
    static double TimeSpanUntilDailyGoalReset();
    static double TimeSpanUntilWeeklyGoalReset();

    void Wake() { GoalManagers::MainGame = this; }

private:
    void EverySecond() override;
    void HandOutWhatIsDue();
    static bool IsDayOver();
    std::vector<Rows<GoalSetting>> RowsByCategory() const;
};
