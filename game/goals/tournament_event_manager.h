#pragma once

#include "game/core/base_game_manager.h"

class TournamentEventState;

// Tournaments: competitions on the game's server that run for some days. The saved records of events' cash
// leaderboards lie among theirs and are passed over.
class TournamentEventManager : public BaseGameManager<TournamentEventManager> {
public:
    // The one that the player has joined and that still runs.
    static Ptr<TournamentEventState> ActiveTournamentState();
    static bool IsPlayerInActiveTournament() { return ActiveTournamentState(); }
    static Ptr<TournamentEventState> TournamentWithUncollectedRewards();
    static Ptr<TournamentEventState> UncollectedOrActiveTournamentState();
    // Of an event's leaderboard instead.
    static Ptr<TournamentEventState> UncollectedEventTournamentState();

    // Players compete for the rewards of their tier, which goes by how far they have come in the main game.
    static std::string GetPlayerTier(std::string_view tournamentId);
    static std::string GetPlayerEventTournamentTier(std::string_view rewardGroup);
};
