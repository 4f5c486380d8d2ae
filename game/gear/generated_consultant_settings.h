#pragma once

#include <string>

#include "game/data/config/rarity_levels.h"

// A consultant as he is drawn, before he is offered. An empty key means nothing to wear there.
struct GeneratedConsultantSettings {
    std::string DisplayName;
    std::string HatItemKey;
    RarityLevels HatRarity = RarityLevels::Common;
    std::string ClothingItemKey;
    RarityLevels ClothingRarity = RarityLevels::Common;
    std::string ToolItemKey;
    RarityLevels ToolRarity = RarityLevels::Common;
};
