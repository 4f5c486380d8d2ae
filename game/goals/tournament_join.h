#pragma once

#include "game/data/state/tournament_leaderboard_state.h"
#include "game/goals/leaderboard_request.h"

// What came of asking for a place on a leaderboard.
struct JoinTournamentResult {
    static JoinTournamentResult FromApiResponse(const ApiResponse& response);
    static JoinTournamentResult Refused(std::string error);

    std::string AssignedLeaderboardId;
    std::string Nickname;
    Shared<TournamentLeaderboardState> Leaderboard;
    std::optional<std::string> Error;

    bool Success() const { return !AssignedLeaderboardId.empty(); }
};
using JoinEventTournamentResult = JoinTournamentResult;
using JoinCallback = std::function<void(const JoinTournamentResult&)>;

// Joining a leaderboard, which goes alike for a tournament and for an event. The backend puts the player into
// a group, and gives him a name if he has none.
struct TournamentJoin : GameAccess {
    Shared<TournamentEventState> Record;
    std::string Tier;
    std::string StatName;  // of the analytics event
    std::string Failure;   // what is said when the backend gives no reason

    void Send(LeaderboardRequest& request, JoinCallback callback) const;

private:
    JoinTournamentResult Conclude(const ApiResponse& response) const;
    void Enter(const JoinTournamentResult& result) const;
};
