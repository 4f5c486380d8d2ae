#pragma once

#include <string_view>

#include "game/core/game_access.h"
#include "game/data/config/rows.h"

enum class ConsumableBoostType;
struct ConsumableBoostSetting;

// What the item inventory holds of one kind.
class InventoryQuery : public GameAccess {
public:
    // The boosts that can be used at a location, the current one if none is given.
    static Rows<ConsumableBoostSetting> HeldBoosts(std::string_view locationId = {});
    static int CountBoostsByType(ConsumableBoostType boostType, std::string_view locationId = {});
};
