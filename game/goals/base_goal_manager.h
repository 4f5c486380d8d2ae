#pragma once

#include "game/core/base_game_manager.h"
#include "game/goals/i_goal_manager.h"

// The rules that all lists of goals share: which goal a slot gets, when a goal counts as done, and what
// becomes of one that has left the configuration. The slots themselves lie in the saved game.
class GoalSlotEngine : public IGoalManager {
public:
    virtual bool Verbose() const { return false; }
    virtual bool IsPlayerEligible() const { return false; }
    virtual bool ShouldBeListening() const { return true; }
    virtual void CheckForGoalProgress();

    int MinSlotIndex() const override { return 0; }
    int MaxSlotIndex() const override { return 3; }
    Rows<GoalSetting> AllGoalSettings() const override;
    GoalSlots AllGoalSlots() const override { return {}; }
    Ptr<GoalSlotState> FindOrCreateGoalSlot(int) override { return nullptr; }
    Ptr<const GoalSetting> GetRandomUnassignedGoal(std::string_view excludeGoalType,
                                                   std::string_view excludeGoalCategory) override;
    std::shared_ptr<BaseGoalProcessor> GetProcessor(std::string_view goalType, Ptr<GoalState> goal) override;

    void SkipGoalInSlot(GoalSlotState& slot);
    // Goals that are done and not yet collected.
    int PendingClaimCount() const;

protected:
    // Goals wait for the shop's scene: before it, neither the time nor the configuration is final, and the
    // screens that goals lead to aren't there.
    static bool IsGameRunning();
    // Its type is known, and the player can do it.
    static bool CanBeGiven(const GoalSetting& row);
    static void MarkAsFinished(GoalState& goal);
    static Rows<GoalSetting> RowsOf(const auto& table) {
        Rows<GoalSetting> rows;
        for (auto& row : table) rows.push_back(&row);
        return rows;
    }

    // Calls EverySecond when it is due.
    void Tick();
    virtual void EverySecond() { CheckForGoalProgress(); }
    void GameEvents_OnGameConfigReloaded();

private:
    virtual void RaiseGoalProgress(GoalSlotState& slot) = 0;
    void CheckSlot(GoalSlotState& slot);
    std::vector<std::string> TypesInSlots();

    double nextCheck = 0;  // real time since the start
};

// The base of the managers of goals. Each class of them has an event of its own for a goal that has moved.
template <class T>
class BaseGoalManager : public BaseGameManager<T>, public GoalSlotEngine {
public:
    static inline Signal<GoalSlotState&> OnGoalProgress;

    void OnConfigReloaded() override { GameEvents_OnGameConfigReloaded(); }
    void Update() { Tick(); }

private:
    void RaiseGoalProgress(GoalSlotState& slot) override { OnGoalProgress(slot); }
};
