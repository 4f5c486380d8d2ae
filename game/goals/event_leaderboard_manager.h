#pragma once

#include "game/core/base_game_manager.h"
#include "game/goals/tournament_join.h"

// The cash leaderboards of live events. While the player is at an event he is entered into its leaderboard,
// and all the cash that he has earned there is sent as his score, again and again.
class EventLeaderboardManager : public BaseGameManager<EventLeaderboardManager> {
public:
    // That of the event which the player has joined and not been rewarded for, once he is on it.
    static Ptr<TournamentEventState> ActiveEventLeaderboardState();
    static bool IsPlayerEligible();
    int64_t TimeUntilNextScoreSubmit() const;

    void AutoJoinEventTournament(const std::string& tournamentId, const JoinCallback& callbackWithJoinResult);
    // For the active leaderboard when none is given. It can be sent from anywhere, also after the end.
    void SubmitScore(Ptr<TournamentEventState> board = nullptr);
    void ResetScore(Ptr<TournamentEventState> board = nullptr);
    // An event that is over pays by the rank that its last score brings, so its rewards wait for that answer.
    static bool IsFinalRankAwaited();
    // Sends the last score, again and again while the answer stays away.
    void RequestFinalRank();
    void OnPlayerBannedChanged() { CheckToAutoJoinAvailableEventTournament(); }

    void Start();
    void OnBootupCompleted() override { SetupInvokeMethodsIfEnabled(); }
    void OnConfigReloaded() override { SetupInvokeMethodsIfEnabled(); }
    void OnGameQuit() override;

private:
    void OnLocationChanged();
    void SetupInvokeMethodsIfEnabled();
    Routine Repeat(void (EventLeaderboardManager::*check)(), double seconds);
    void CheckToAutoJoinAvailableEventTournament();
    void CheckToSubmitScore();
    void SendScore(Shared<TournamentEventState> board, double cash);

    LeaderboardRequest joinApiRequest{*this}, submitScoreApiRequest{*this};
    int64_t lastScoreSubmitTs = 0;
    double nextFinalRankRequest = 0;  // real time since the start
};
