#pragma once

#include "game/core/game_access.h"
#include "game/data/state/tournament_event_state.h"
#include "game/goals/leaderboard_request.h"

// Keeps a popup's leaderboard fresh. The one in the saved game serves for half a minute, and for good once it
// has the last ranks; else the backend is asked.
class LeaderboardRefresh : public GameAccess {
public:
    enum class Kind { Tournament, Event, Friends };

    LeaderboardRefresh(Component& popup, Kind kind) : request(popup), kind(kind) {}

    bool IsPending() const { return request.IsPending(); }
    // `fill` is called at once or with the answer. When that brought no new board, the player has been told
    // so. Nothing happens while an answer is awaited.
    void Run(Shared<TournamentEventState> board, std::function<void()> fill);

private:
    bool IsFresh(const TournamentEventState& board) const;
    bool Store(TournamentEventState& board, const ApiResponse& response) const;

    LeaderboardRequest request;
    Kind kind;
};
