#pragma once

#include "game/core/base_game_manager.h"

// The speed that watched videos bring: one countdown for the main game and one that all events share.
class GlobalAdBoostManager : public BaseGameManager<GlobalAdBoostManager> {
public:
    static std::string LocationBoostTimerId(std::string_view locationId);
    static double LocationBoostTimeRemaining(std::string_view locationId);
    // How much faster a location runs with it, the current one if none is given.
    static float AdViewMultiplier(std::string_view locationId = {});
    // The speed at a location now; 1 without a boost.
    static float ActiveProfitMultiplier(std::string_view locationId);

    // Adds to what is left, and tells the player.
    static void ExtendLocationBoost(std::string_view locationId, double seconds);
};
