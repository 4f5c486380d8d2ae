#include "game/goals/event_leaderboard_manager.h"

#include "game/data/state/game_state.h"
#include "game/data/state/tournament_event_state.h"

Ptr<TournamentEventState> EventLeaderboardManager::ActiveEventLeaderboardState() {
    if (auto game = gameState())
        for (auto& [key, board] : game->AllTournamentState)
            if (board->HasJoinedTournament() && board->IsLeaderboardEvent() && !board->HasCollectedRewards)
                return board;
    return nullptr;
}
