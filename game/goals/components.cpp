#include "game/components.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/goals/tournament_event_manager.h"

void RegisterGoalsComponents() {
    RegisterComponent<EventLeaderboardManager>();
    RegisterComponent<TournamentEventManager>();
}
