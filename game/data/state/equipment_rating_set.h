#pragma once

#include "game/data/config/rarity_levels.h"

// The rarities of a hat, clothing and a tool that are worn together. Consultants are matched to them.
struct EquipmentRatingSet {
    RarityLevels Hat = RarityLevels::None;
    RarityLevels Clothing = RarityLevels::None;
    RarityLevels Tool = RarityLevels::None;

    // From 0 for nothing to 24.
    int PowerRating() const;
    // What the player wears at the current location.
    static EquipmentRatingSet CurrentlyEquipped();
};
