#pragma once

#include <memory>
#include <string_view>

#include "engine/data/shared.h"
#include "game/data/config/rows.h"

class BaseGoalProcessor;
class GoalSlotState;
class GoalState;
struct GoalSetting;

// Shared, since midnight replaces the slots that an open popup still shows.
using GoalSlots = std::vector<Shared<GoalSlotState>>;

// What the saved goals ask of the manager that looks after them.
class IGoalManager {
public:
    virtual ~IGoalManager() = default;
    virtual int MinSlotIndex() const = 0;
    virtual int MaxSlotIndex() const = 0;
    virtual Rows<GoalSetting> AllGoalSettings() const = 0;
    virtual GoalSlots AllGoalSlots() const = 0;
    virtual Ptr<GoalSlotState> FindOrCreateGoalSlot(int index) = 0;
    // A goal of another type than the excluded one, if there is any.
    virtual Ptr<const GoalSetting> GetRandomUnassignedGoal(std::string_view excludeGoalType,
                                                           std::string_view excludeGoalCategory) = 0;
    // Nothing for a type that isn't known.
    virtual std::shared_ptr<BaseGoalProcessor> GetProcessor(std::string_view goalType,
                                                            Ptr<GoalState> goal) = 0;
    virtual void ResetAllGoals() = 0;
};

// The managers of the three kinds of goals; each enters itself when it wakes.
struct GoalManagers {
    static inline Ref<IGoalManager> MainGame, Advisor, Tournament;
};
