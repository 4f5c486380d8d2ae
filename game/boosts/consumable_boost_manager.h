#pragma once

#include "game/core/base_game_manager.h"

class ConsumableBoostState;

// The boosts that the player has bought. Those for profit wait in a queue and run one after another.
class ConsumableBoostManager : public BaseGameManager<ConsumableBoostManager> {
public:
    // The one running now.
    static Ptr<ConsumableBoostState> ActiveProfitBoost();
    // What it makes of every sale; 1 without one.
    static float ActiveProfitMultiplier();
};
