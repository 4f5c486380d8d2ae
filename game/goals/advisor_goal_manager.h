/*
 * Declares a list of goals kept by country, on top of the shared engine that checks progress and
 * deals with rows that have left the configuration.
 */
#pragma once

#include "game/goals/base_goal_manager.h"

// The advisor's goals: each row is given once and never replaced. They are grouped by country.
class AdvisorGoalManager : public BaseGoalManager<AdvisorGoalManager> {
public:
    bool IsPlayerEligible() const override;
    Rows<GoalSetting> AllGoalSettings() const override;
    GoalSlots AllGoalSlots() const override;
    // Also forgets which were completed.
    void ResetAllGoals() override;

    void AssignAdvisorGoals();
    using BaseGoalManager::FindOrCreateGoalSlot;
    // Finds the slot by the goal's row, where the inherited overload takes an index. The
    // using-declaration above is needed because this name would otherwise hide that one.
    Ptr<GoalSlotState> FindOrCreateGoalSlot(const GoalSetting& goalSetting);
    static bool HasCompletedAdvisorGoal(std::string_view goalId);
    void RemoveInvalidAdvisorGoals();

    GoalSlots AllUnclaimedGoalSlots() const;
    GoalSlots UnclaimedGoalSlotsForCountry(std::string_view countryId) const;
    int MaxGoalCountForCountry(std::string_view countryId) const;
    int CompletedGoalCountForCountry(std::string_view countryId) const;
    bool CountryPendingGoal(std::string_view countryId) const;
    bool IsCountryMaxed(std::string_view countryId) const;

    // Overwrites the shared pointer, so the last instance to wake is the one found there.
    void Wake() { GoalManagers::Advisor = this; }
    void OnBootupCompleted() override;
    void OnConfigReloaded() override;
};
