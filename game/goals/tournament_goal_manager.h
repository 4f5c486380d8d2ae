#pragma once

#include "game/goals/base_goal_manager.h"

// What scores in a tournament: one goal for each row of its group. Every step on one is worth its points, and
// the goal begins anew at once.
class TournamentGoalManager : public BaseGoalManager<TournamentGoalManager> {
public:
    bool IsPlayerEligible() const override { return true; }
    bool ShouldBeListening() const override;
    int MinSlotIndex() const override { return 1; }
    int MaxSlotIndex() const override { return int(AllGoalSettings().size()); }
    Rows<GoalSetting> AllGoalSettings() const override;
    // Those that hold a goal; goals of events only while there is one.
    GoalSlots AllGoalSlots() const override;
    Ptr<GoalSlotState> FindOrCreateGoalSlot(int index) override;
    void CheckForGoalProgress() override;
    void ResetAllGoals() override;

    // Fills the empty slots of a tournament that has just been joined.
    void AssignAvailableGoals();
    Ptr<GoalState> FindGoalState(std::string_view goalId) const;

    void Wake() { GoalManagers::Tournament = this; }
    void OnBootupCompleted() override;

private:
    void Score(GoalSlotState& slot);
    static void Renew(GoalSlotState& slot);
};
