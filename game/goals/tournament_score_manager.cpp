/*
 * Carries finished goals' points to the backend through a queue. SubmitScoreForGoal appends a
 * score; Update sends the front one whenever no request is pending. The reply leads to OnAccepted,
 * which counts the goal and tells the player, or to OnFailed, which puts the score back after a
 * wait. Each score carries its tournament's key and its own id all the way, so it can be checked
 * again on each attempt and still be recognised.
 */
#include "game/goals/tournament_score_manager.h"

#include "engine/data/numbers.h"
#include "game/app/analytics_manager.h"
#include "game/core/time_manager.h"
#include "game/data/state/balances.h"
#include "game/data/state/game_state.h"
#include "game/data/state/profile_state.h"
#include "game/data/state/tournament_event_state.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_goal_progress_alert_manager.h"
#include "game/ui/sound_manager.h"

namespace {

constexpr int mostRetries = 5;
constexpr double retrySeconds = 30;

}  // namespace

// Copies all it needs, since the goal may begin anew right after. Without an active tournament or
// a setting the points are dropped.
void TournamentScoreManager::SubmitScoreForGoal(GoalState& goal) {
    auto tournament = TournamentEventManager::ActiveTournamentState();
    if (!tournament || !goal.goalSetting()) return;
    // The points are the drop times the rounded progress: a drop of 2 and a progress of 30 give
    // 60. In the id, the counter tells apart scores of the same moment, and the time those of
    // different runs, as the counter starts again at 0.
    pendingTournamentScores.push_back({
        .GoalId = goal.GoalId,
        .Score = goal.GoalPointDrop * RoundToWhole(float(goal.ProgressDeltaFromStart())),
        .TimeToComplete = goal.GameTimeToComplete(),
        .TournamentKey = tournament->Key,
        .Id = std::to_string(TimeManager::Time()) + "-" + std::to_string(++scoresOfThisRun),
    });
}

void TournamentScoreManager::Update() {
    // One request at a time: the next score waits for the answer to the last.
    if (!submitScoreApiRequest.IsPending() && !pendingTournamentScores.empty()) SubmitNextScore();
}

void TournamentScoreManager::SubmitNextScore() {
    // Taken off the queue before the checks, so a score that fails them is gone for good and can't
    // block those behind it. The next one gets its turn in a later Update.
    TournamentScoreData score = std::move(pendingTournamentScores.front());
    pendingTournamentScores.pop_front();
    Shared tournament(TournamentEventManager::ActiveTournamentState());
    // Checked at sending, not only at queueing, because the tournament may have ended or changed
    // while the score waited.
    if (!tournament || tournament->Key != score.TournamentKey || score.Score <= 0 || score.GoalId.empty())
        return;

    // "goalsCleared" doesn't yet include this goal; the count rises only once the score is
    // accepted.
    LeaderboardRequest::Fields fields{
        {"goalId", score.GoalId},
        {"goalsCleared", std::to_string(tournament->TotalGoalsCleared)},
        {"points", std::to_string(score.Score)},
        {"avatar", ProfileState::GetAvatarSelectionFromGameState()},
        {"scoreId", score.Id},
    };
    // Holds a share of the record and a copy of the score, so both outlast this call until the
    // reply comes.
    auto onReply = [this, tournament, score](const ApiResponse& response) {
        if (tournament->UpdateLeaderboardFromServer(response, false))
            OnAccepted(*tournament, score);
        else
            OnFailed(*tournament, score, response);
    };
    submitScoreApiRequest.Send("score", *tournament, fields, onReply);
}

void TournamentScoreManager::OnAccepted(TournamentEventState& tournament, const TournamentScoreData& score) {
    // Raised before the event below, which thus reports the count with this goal in it.
    ++tournament.TotalGoalsCleared;
    Grow(gameState()->TotalTournamentPointsEarned, score.Score);
    AnalyticsManager::NewStatCall("tournament_goal_score")
        .Add("goal_id", score.GoalId)
        .Add("gametime_to_finish", score.TimeToComplete)
        .Add("tournament_goals_cleared", tournament.TotalGoalsCleared)
        .Add(tournament.StatProperties())
        .Add("tournament_session_count", tournament.EventSessionNumber())
        .Add("tournament_gems_spent", tournament.GemsSpentInEvent)
        .Add("tournament_rank", tournament.PlayerRank())
        .Add("tournament_points", tournament.Points)
        .Send();
    if (auto banners = TournamentGoalProgressAlertManager::Instance()) banners->TriggerProgressAlert(score);
    soundManager()->Play("Store-Collect-Reward");
    if (auto popup = PopupGoalTournament::Instance(); popup && popup->IsVisible())
        popup->RefreshLeaderboard();
}

void TournamentScoreManager::OnFailed(const TournamentEventState& tournament, TournamentScoreData score,
                                      const ApiResponse& response) {
    AnalyticsManager::NewStatCall("tournament_goal_score_error")
        .Add("goal_id", score.GoalId)
        .Add("server_message", response.Body())
        .Add("server_error", int(response.Error()))
        .Add(tournament.StatProperties())
        .Send();
    // The count rises first, so failures 1 to 5 queue the score again and the sixth drops it: six
    // attempts at most, with 30 s of waiting before each but the first.
    if (++score.SubmitFailCount <= mostRetries) StartRoutine(QueueAgainLater(std::move(score)));
}

// The score is taken by value because it has to live in the coroutine through the wait; a
// reference to the caller's would dangle.
Routine TournamentScoreManager::QueueAgainLater(TournamentScoreData score) {
    co_await Seconds(retrySeconds);
    // Joins at the back with the same id, behind scores that came in meanwhile.
    pendingTournamentScores.push_back(std::move(score));
}
