#pragma once

#include "game/core/game_access.h"
#include "game/data/state/game_state.h"

// How many levels of a station or plot one press buys: one, or all that the cash pays up to a milestone.
int LevelsAtOnce(const auto& bought, int milestone) {
    if (GameAccess::gameState()->Options.GrowRoomUpgradeOption == LevelUpgradeOptions::x1) return 1;
    return std::max(1, bought.CountUpgradesCanAfford(milestone - bought.Level));
}
