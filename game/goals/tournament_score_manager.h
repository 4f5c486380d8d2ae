#pragma once

#include <deque>

#include "game/core/base_game_manager.h"
#include "game/data/state/saved_record.h"
#include "game/goals/leaderboard_request.h"

class GoalState;

// The points of one finished goal, on their way to the backend.
struct TournamentScoreData {
    std::string GoalId;
    int Score = 0;
    double TimeToComplete = 0;
    int SubmitFailCount = 0;
    std::string TournamentKey;  // in which they were earned; they count for no other
    std::string Id;             // by which the backend knows a score that it has heard before
};

// Brings a tournament's points to the backend, one score at a time. One that doesn't get through lines up
// again a little later, a few times; it counts once, even if only the answer was lost. Those that still wait
// when the app ends are lost.
class TournamentScoreManager : public BaseGameManager<TournamentScoreManager> {
public:
    void SubmitScoreForGoal(GoalState& goal);

    void Update();

private:
    void SubmitNextScore();
    static void OnAccepted(TournamentEventState& tournament, const TournamentScoreData& score);
    void OnFailed(const TournamentEventState& tournament, TournamentScoreData score,
                  const ApiResponse& response);
    Routine QueueAgainLater(TournamentScoreData score);

    LeaderboardRequest submitScoreApiRequest{*this};
    std::deque<TournamentScoreData> pendingTournamentScores;
    int scoresOfThisRun = 0;
};
