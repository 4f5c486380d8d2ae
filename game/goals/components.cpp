#include "game/components.h"
#include "game/goals/advisor_goal_manager.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_goal_manager.h"

void RegisterGoalsComponents() {
    RegisterComponent<AdvisorGoalManager>();
    RegisterComponent<MainGameGoalManager>();
    RegisterComponent<TournamentGoalManager>();

    RegisterComponent<EventLeaderboardManager>();
    RegisterComponent<TournamentEventManager>();
}
