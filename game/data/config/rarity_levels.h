#pragma once

#include <string_view>

// How rare a gear card, a boost or a consultant is.
enum class RarityLevels { Common, Rare, Epic, Legendary, Mythic, Perfect, None };

struct RarityLevelsParse {
    // By the member's exact name or its number; anything else is None.
    static RarityLevels FromString(std::string_view rarity);
    // 1 for Common up to 6 for Perfect, 0 for None.
    static int SortOrder(RarityLevels rarity);
};
