#pragma once

#include "game/core/base_game_manager.h"
#include "game/goals/tournament_join.h"

struct TournamentEventSetting;

// Tournaments: competitions on the game's server that run for some days. From his second shop on the player
// is entered into each unasked, and after its end he collects what his rank has won. The saved records of
// events' cash leaderboards lie among theirs and are passed over.
class TournamentEventManager : public BaseGameManager<TournamentEventManager> {
public:
    static bool IsPlayerEligible();
    static std::vector<Shared<TournamentEventState>> AllTournamentsWithState();
    // The one that the player has joined and that still runs.
    static Ptr<TournamentEventState> ActiveTournamentState();
    static bool IsPlayerInActiveTournament() { return ActiveTournamentState(); }
    static Ptr<TournamentEventState> TournamentWithUncollectedRewards();
    static Ptr<TournamentEventState> UncollectedOrActiveTournamentState();
    // Of an event's leaderboard instead.
    static Ptr<TournamentEventState> UncollectedEventTournamentState();

    // Their rows in the calendar.
    static Ptr<const TournamentEventSetting> ActiveTournamentSetting();
    static Ptr<const TournamentEventSetting> UncollectedTournamentSetting();
    static Ptr<const TournamentEventSetting> LiveTournamentSetting();
    static Ptr<const TournamentEventSetting> NextUpcomingTournament();
    static Ptr<const TournamentEventSetting> LiveOrUpcomingTournament();
    static Ptr<const TournamentEventSetting> UncollectedOrLiveTournamentSetting();

    // Players compete for the rewards of their tier, which goes by how far they have come in the main game.
    static std::string GetPlayerTier(std::string_view tournamentId);
    static std::string GetPlayerEventTournamentTier(std::string_view rewardGroup);

    void AutoJoinTournament(const std::string& tournamentId, const JoinCallback& callbackWithJoinResult);
    static void CollectRewardsForTournament(Shared<TournamentEventState> tournament);
    static void RemoveTournamentState(std::string key);
    static void ResetAllTournamentData();
    void OnPlayerBannedChanged() { CheckToAutoJoinAvailableTournament(); }
    static void ShowTournamentTutorial();

    void Start() { StartRoutine(Heartbeat()); }

private:
    Routine Heartbeat();
    static void RemoveWhatOwesNothing();
    void CheckToAutoJoinAvailableTournament();
    static void IntroduceKind(TournamentEventState& tournament, const std::string& skinId);
    static void CheckToIntroduce();

    LeaderboardRequest joinApiRequest{*this};
};
