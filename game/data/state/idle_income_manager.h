#pragma once

#include "game/core/base_game_manager.h"

// Knows what time away is worth. Gear and improvements make its seconds count more than once, and more of
// them count.
class IdleIncomeManager : public BaseGameManager<IdleIncomeManager> {
public:
    static double IncomeSpeed();
    static double MaxIncomeSeconds();
};
