/*
 * Reads the milestone count anew from the saved state of the goal's event at each call, and gives
 * 0 while that state is missing.
 */
#include "game/events/event_reward_goal_processor.h"

#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"

double EventRewardMilestoneProcessor::CurrentValue() const {
    auto event = gameState()->FindEventState(GoalState.LocationId);
    return event ? event->TotalTableMilestonesPurchased : 0;
}

double EventRewardMilestoneProcessor::GetTargetValue(const EventRewardGoalState& goal) const {
    return goal.GoalTarget();
}
