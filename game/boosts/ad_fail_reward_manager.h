#pragma once

#include "game/core/base_game_manager.h"

// A few times a day, a video that can't be played pays all the same.
class AdFailRewardManager : public BaseGameManager<AdFailRewardManager> {
public:
    static bool IsPlayerUnderLimit();
    // Counts it and tells the player; the reward itself is the caller's to give.
    static void GrantAdViewReward();
};
