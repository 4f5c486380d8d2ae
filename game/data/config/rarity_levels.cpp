/*
 * Turns rarity text into the enum, and the enum into a sort rank one above its position, so Rare
 * gives 2.
 */
#include "game/data/config/rarity_levels.h"

#include "engine/data/enum_names.h"

RarityLevels RarityLevelsParse::FromString(std::string_view rarity) {
    return ParseEnum<RarityLevels>(rarity).value_or(RarityLevels::None);
}

int RarityLevelsParse::SortOrder(RarityLevels rarity) {
    return rarity >= RarityLevels::Common && rarity < RarityLevels::None ? static_cast<int>(rarity) + 1 : 0;
}
