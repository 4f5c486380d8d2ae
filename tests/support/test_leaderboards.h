#pragma once

#include "game/data/state/tournament_event_state.h"

// The short ways onto a leaderboard, in a game that is booted.
class TestLeaderboards : public GameAccess {
public:
    // Moves the date on to so many hours into the next tournament of that look.
    static void GoToTournament(std::string_view skinId = "shop-cup", double hoursIn = 0);
    // The same, and waits until the player is entered. He is given a second shop if he has none.
    static TournamentEventState& JoinTournament(std::string_view skinId = "shop-cup", double hoursIn = 0);
    // Tells the backend of points that he hasn't earned.
    static void Score(int points);
    // Goes to the next tea festival, so many hours in, and waits until the backend knows of so much cash.
    static TournamentEventState& JoinEvent(double hoursIn, double cashEarned);
};
