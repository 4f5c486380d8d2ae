#pragma once

#include <string>

#include "game/core/base_non_component.h"

class GoalState;
struct GoalSetting;
struct Sprite;

// What one type of goal counts, and how such a goal is drawn and told. Each goal has a processor of its own.
class BaseGoalProcessor : public BaseNonComponent {
public:
    // Without a goal it only tells whom its type suits.
    explicit BaseGoalProcessor(Ptr<GoalState> goal) : goalState(goal) {}

    virtual double CurrentValue() const { return 0; }
    // In place of the icon and the title of the goal's row.
    virtual Ptr<const Sprite> CustomIconSprite() const { return nullptr; }
    virtual std::string CustomTitle() const { return {}; }

    virtual bool IsPlayerEligible(const GoalSetting&) const { return true; }
    virtual double RandomTargetGoalCount() const;
    virtual double StartingCounterForState() const { return 0; }
    virtual double ValueAtStartForState() const { return CurrentValue(); }
    virtual std::string CustomDataForState() const { return {}; }

protected:
    Ptr<GoalState> goalState;
};
