#pragma once

#include <string>

#include "game/data/config/equipment_type.h"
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

    // None takes the piece away.
    void AssignRarity(EquipmentType slot, RarityLevels rarity);
    // The key of his rarest piece; of equal ones the tool before the clothing before the hat.
    std::string HighestRarityItem() const;
};
