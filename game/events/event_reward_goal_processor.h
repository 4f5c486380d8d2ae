#pragma once

#include <string>

#include "game/core/base_non_component.h"

class EventRewardGoalState;

// Knows what one type of goal on an event's reward track counts. Each goal has one of its own.
class BaseEventRewardGoalProcessor : public BaseNonComponent {
public:
    explicit BaseEventRewardGoalProcessor(const EventRewardGoalState& goal) : GoalState(goal) {}

    const EventRewardGoalState& GoalState;

    virtual double CurrentValue() const { return 0; }
    virtual std::string CustomTitle() const { return {}; }
    bool HasCustomTitle() const { return !CustomTitle().empty(); }

    // What a new goal starts with.
    virtual double StartingCounterForState(const EventRewardGoalState&) const { return 0; }
    virtual double ValueAtStartForState(const EventRewardGoalState&) const { return CurrentValue(); }
    virtual std::string CustomDataForState(const EventRewardGoalState&) const { return {}; }
    virtual double GetTargetValue(const EventRewardGoalState&) const { return 0; }

    // For the time that the player is at the event.
    virtual void AddListeners() {}
    virtual void RemoveListeners() {}
};

// Counts the milestones that the stations of the event have reached, from the first one on.
class EventRewardMilestoneProcessor : public BaseEventRewardGoalProcessor {
public:
    using BaseEventRewardGoalProcessor::BaseEventRewardGoalProcessor;

    double CurrentValue() const override;
    double GetTargetValue(const EventRewardGoalState& goal) const override;
};
