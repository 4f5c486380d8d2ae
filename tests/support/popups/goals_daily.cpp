/*
 * Puts together a sample of the daily goals popup by dealing out fresh goals and then writing
 * mixed progress straight into the game's state before the popup opens.
 */
#include "game/data/state/game_state.h"
#include "game/data/state/goal_slot_state.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/popup_goals.h"
#include "tests/support/popup_samples.h"

namespace {

// In the middle of a day: goals and chests in all their states.
void ShowGoals() {
    GameState& game = *GameAccess::gameState();
    game.LocationUnlockCountWhenGoalsAssigned = 2;
    MainGameGoalManager::Instance()->ResetDailyGoals();
    auto& slots = game.DailyGoalSlots;
    // Slot 0 gets only the flag for reaching its target, while slot 2 below is marked as reached
    // and claimed in one chained assignment.
    slots.at(0)->GoalState->HasHitTargetValue = true;
    slots.at(1)->GoalState->ValueAtStart -= 2;
    slots.at(2)->GoalState->HasHitTargetValue = slots.at(2)->HasClaimed = true;
    game.DailyGoalPointBalance = 34;
    game.WeeklyGoalPointBalance = 168;
    game.DailyGoalRewardsClaimed = {"daily-1"};
    game.WeeklyGoalRewardsClaimed = {"weekly-1"};
    PopupGoals::Instance()->Show();
}

const PopupSamples samples = {{"PopupGoals", ShowGoals}};

}  // namespace
