/*
 * Enters the player into the leaderboard of the event he is at and keeps his earnings there up to
 * date. Boot, a new configuration and arrival at an event each restart two repeating checks, one
 * that joins and one that sends the score. The repeated score goes to the board that
 * ActiveEventLeaderboardState finds, so nothing is sent before the join is on record. Once an
 * event is over, RequestFinalRank sends again until the final rank is no longer awaited. Joining
 * and scoring have a request each, so one doesn't block the other.
 */
#include "game/goals/event_leaderboard_manager.h"

#include "game/app/test_group_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/profile_state.h"
#include "game/data/state/tournament_event_state.h"
#include "game/events/event_manager.h"
#include "game/goals/leaderboard_texts.h"
#include "game/goals/popup_event_tournament.h"
#include "game/goals/tournament_event_manager.h"
#include "game/location/game_scene.h"

namespace {

constexpr double joinCheckSeconds = 10;
constexpr double longestGoodbye = 1;

}  // namespace

// Null at the first condition that fails. Collected rewards also make it null, which is what ends
// the repeated scores and hides the HUD.
Ptr<TournamentEventState> EventLeaderboardManager::ActiveEventLeaderboardState() {
    auto game = gameState();
    auto event = game && !game->AllTournamentState.empty() ? EventManager::ActivePlayerEvent() : nullptr;
    auto board = event ? game->AllTournamentState.Find(event->Key) : nullptr;
    if (!board || !(*board)->HasJoinedTournament() || (*board)->HasCollectedRewards) return nullptr;
    return *board;
}

bool EventLeaderboardManager::IsPlayerEligible() { return !gameState()->IsTournamentBanned; }

int64_t EventLeaderboardManager::TimeUntilNextScoreSubmit() const {
    if (lastScoreSubmitTs == 0) return 0;
    // With a cooldown of 60, a score sent 20 seconds ago gives 40. The result turns negative once
    // the next one is overdue.
    return lastScoreSubmitTs + int64_t(defaultSettings()->EventTournamentScoreCooldown) - TimeManager::Time();
}

void EventLeaderboardManager::Start() {
    BaseGameManager::Start();
    GameEvents::OnLocationChanged.Add(this, &EventLeaderboardManager::OnLocationChanged);
}

void EventLeaderboardManager::OnLocationChanged() {
    if (EventManager::IsCurrentLocationEvent()) SetupInvokeMethodsIfEnabled();
}

void EventLeaderboardManager::SetupInvokeMethodsIfEnabled() {
    // Comes before the checks below, so that a configuration which switches the tournaments off
    // also ends the running loops. Without it each call would add another pair.
    StopAllRoutines();
    auto defaults = defaultSettings();
    if (!defaults->EventTournamentsEnabled) return;
    // The override opens the leaderboards to players outside the test group.
    if (!defaults->EventTournamentGroupOverride && !TestGroupManager::IsInGroup("event_leaderboard")) return;
    StartRoutine(Repeat(&EventLeaderboardManager::CheckToAutoJoinAvailableEventTournament, joinCheckSeconds));
    StartRoutine(
        Repeat(&EventLeaderboardManager::CheckToSubmitScore, defaults->EventTournamentScoreCooldown));
}

// A configuration can come before the shop does.
Routine EventLeaderboardManager::Repeat(void (EventLeaderboardManager::*check)(), double seconds) {
    co_await Until([] { return gameScene() && gameState(); });
    // The check runs before the wait, so each restart makes one at once.
    while (true) {
        (this->*check)();
        co_await Seconds(seconds);
    }
}

void EventLeaderboardManager::CheckToAutoJoinAvailableEventTournament() {
    if (!gameScene() || !gameState() || !EventManager::IsCurrentLocationEvent()) return;
    auto event = EventManager::LiveOrActiveEventSetting();
    if (!event || event->LeaderboardRewardGroup.empty()) return;
    // An event with no more than the join window left is passed over, so nobody is entered at the
    // last moment.
    if (event->TimeRemaining() <= defaultSettings()->EventTournamentJoinWindow) return;

    auto active = ActiveEventLeaderboardState();
    // He is on this very event's board already, so listeners are told and no join is sent. A
    // player without a board is entered only after he has seen the event's tutorial.
    if (active && active->Key == event->Key && !active->LeaderboardId.empty())
        GameEvents::Trigger_OnLeaderboardStateChange(true);
    else if (active || EventManager::CurrentLocationEventState()->HasSeenTutorial)
        AutoJoinEventTournament(event->Key, [](const JoinEventTournamentResult&) {});
}

void EventLeaderboardManager::AutoJoinEventTournament(const std::string& tournamentId,
                                                      const JoinCallback& callbackWithJoinResult) {
    auto event = EventManager::ActivePlayerEvent();
    // Returns without calling back when a join is under way or there is no event to join.
    if (joinApiRequest.IsPending() || !event || !event->eventSetting()) return;
    TournamentJoin join;
    join.Record = Shared(gameState()->FindOrCreateTournamentState(tournamentId));
    if (join.Record->HasJoinedTournament())
        return callbackWithJoinResult(JoinEventTournamentResult::Refused(
            Language::Lookup("event_tournament_already_join", "Already joined tournament")));

    join.Tier =
        TournamentEventManager::GetPlayerEventTournamentTier(event->eventSetting()->LeaderboardRewardGroup);
    join.StatName = "liveops_tournament_join";
    join.Failure =
        Language::Lookup("event_tournament_join_error", "Error joining event tournament, try again later.");
    join.Send(joinApiRequest, callbackWithJoinResult);
}

void EventLeaderboardManager::CheckToSubmitScore() {
    if (!gameState() || !EventManager::IsCurrentLocationEvent()) return;
    if (!defaultSettings()->EventTournamentsEnabled) return;
    // Noted even if SubmitScore then finds no board, so the countdown runs to the next attempt.
    lastScoreSubmitTs = TimeManager::Time();
    SubmitScore();
}

// What hasn't left by the time that this returns never does.
void EventLeaderboardManager::OnGameQuit() {
    CheckToSubmitScore();
    // Has to follow the send, as it gives the request just made its time to leave.
    submitScoreApiRequest.Settle(longestGoodbye);
}

void EventLeaderboardManager::SubmitScore(Ptr<TournamentEventState> board) {
    if (!board) board = ActiveEventLeaderboardState();
    // The score is the whole sum earned at the location and not what was added since the last
    // time, so the next score makes good one that got lost.
    if (auto location = board ? gameState()->FindLocationState(board->Key) : nullptr)
        SendScore(Shared(board), location->LifeTimeEarning);
}

void EventLeaderboardManager::ResetScore(Ptr<TournamentEventState> board) {
    if (!board) board = ActiveEventLeaderboardState();
    if (board) SendScore(Shared(board), 0);
}

bool EventLeaderboardManager::IsFinalRankAwaited() {
    auto board = ActiveEventLeaderboardState();
    return board && board->IsFinalRankAwaited();
}

// Can be called each frame: it returns at once until the retry time has come, no score is under
// way and a rank is still awaited.
void EventLeaderboardManager::RequestFinalRank() {
    double now = world().Frame().RealNow;
    if (now < nextFinalRankRequest || submitScoreApiRequest.IsPending() || !IsFinalRankAwaited()) return;
    nextFinalRankRequest = now + LeaderboardRequest::RetrySeconds;
    SubmitScore();
}

// Who takes no score after the end may still tell the ranks.
void EventLeaderboardManager::SendScore(Shared<TournamentEventState> board, double cash) {
    LeaderboardRequest::Fields fields{
        {"points", LeaderboardTexts::InFull(cash)},
        {"playerId", gameState()->PlayerID()},
        {"goalsCleared", "eventGoals"},
        {"isFull", "1"},
        {"avatar", ProfileState::GetAvatarSelectionFromGameState()},
        {"goalId", "tournamentGoal" + std::to_string(board->TimeInEvent())},
    };
    // Handles the answer to a score as well as the ranks asked for in its place. The popup hears
    // of it only if the board accepted the answer.
    auto take = [board](const ApiResponse& response) {
        if (!board->UpdateLeaderboardFromServer(response, true)) return;
        if (auto popup = PopupEventTournament::Instance(); popup && popup->IsVisible())
            popup->OnScoreAccepted();
    };
    submitScoreApiRequest.Send("score", *board, fields, [this, board, take](const ApiResponse& response) {
        // Only a refusal after the end leads to the second request. That one goes straight to
        // take, so a refusal of it doesn't ask again.
        if (board->IsFinalRankAwaited() && TournamentEventState::IsRefusal(response))
            submitScoreApiRequest.Send("leaderboard", *board, {{"isFull", "1"}}, take);
        else
            take(response);
    });
}
