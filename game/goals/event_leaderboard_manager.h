#pragma once

#include "game/core/base_game_manager.h"

class TournamentEventState;

// The cash leaderboards of live events.
class EventLeaderboardManager : public BaseGameManager<EventLeaderboardManager> {
public:
    // The one that the player has joined and not been rewarded for.
    static Ptr<TournamentEventState> ActiveEventLeaderboardState();
};
