#pragma once

#include <string>

#include "engine/math/color.h"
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
    virtual Color CustomIconColor() const { return {1, 1, 1, 1}; }
    virtual std::string CustomTitle() const { return {}; }
    bool HasCustomIcon() const { return CustomIconSprite(); }
    bool HasCustomTitle() const { return !CustomTitle().empty(); }

    // The Go button leads to where the goal can be done.
    virtual bool SupportsGoButton() const { return false; }
    virtual void HandleGoPressed() {}
    virtual void HandleAdvisorGoPressed(const GoalSetting&) {}

    virtual bool IsPlayerEligible(const GoalSetting&) const { return true; }
    virtual double RandomTargetGoalCount() const;
    virtual double StartingCounterForState() const { return 0; }
    virtual double ValueAtStartForState() const { return CurrentValue(); }
    virtual std::string CustomDataForState() const { return {}; }

    // An unfinished goal has come far enough to be told of again.
    bool ShouldTriggerProgress() const;
    virtual double DeltaRequiredForProgressUpdate() const { return 1; }
    // "3 / 20"
    std::string ProgressAlertText() const;

protected:
    Ptr<GoalState> goalState;
};
