#pragma once

#include "game/core/game_access.h"

enum class ConsumableBoostType;

// What the item inventory holds of one kind.
class InventoryQuery : public GameAccess {
public:
    // The boosts that can be used at a location, the current one if none is given.
    static int CountBoostsByType(ConsumableBoostType boostType, std::string_view locationId = {});
};
