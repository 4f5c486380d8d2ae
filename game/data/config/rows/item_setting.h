#pragma once

#include <string>

#include "game/data/config/rarity_levels.h"

// What a row of a loot table stands for.
struct ItemSetting {
    std::string Key;
    std::string Source;
    std::string ItemType;
    RarityLevels Rarity = RarityLevels::Common;

    static void Fields(auto& f) {
        using S = ItemSetting;
        f("k", &S::Key)("s", &S::Source)("it", &S::ItemType)("ir", &S::Rarity);
    }
};
