#pragma once

#include "game/data/config/rarity_levels.h"

class EquipmentState;

// What a piece of gear counts towards a rating: from 1 for a common one to 8 for a perfect one, 0 for none.
class EquipmentScoring {
public:
    static int PowerRatingFor(RarityLevels rarity);
    static int PowerRatingFor(const EquipmentState* item);
};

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
