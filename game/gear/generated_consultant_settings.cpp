/*
 * Changes or empties the gear slots of a drawn consultant and finds the rarest piece among them.
 */
#include "game/gear/generated_consultant_settings.h"

void GeneratedConsultantSettings::AssignRarity(EquipmentType slot, RarityLevels rarity) {
    auto assign = [rarity](std::string& key, RarityLevels& own) {
        own = rarity;
        // Only None touches the key; another rarity given to an empty slot doesn't put a piece
        // there.
        if (rarity == RarityLevels::None) key.clear();
    };
    if (slot == EquipmentType::Hat) assign(HatItemKey, HatRarity);
    if (slot == EquipmentType::Clothing) assign(ClothingItemKey, ClothingRarity);
    if (slot == EquipmentType::Tool) assign(ToolItemKey, ToolRarity);
}

std::string GeneratedConsultantSettings::HighestRarityItem() const {
    std::string best;
    int highest = RarityLevelsParse::SortOrder(RarityLevels::Common);
    for (auto& [key, rarity] : {std::pair{HatItemKey, HatRarity}, std::pair{ClothingItemKey, ClothingRarity},
                                std::pair{ToolItemKey, ToolRarity}}) {
        int order = RarityLevelsParse::SortOrder(rarity);
        // Equal orders aren't skipped, so the later entry wins: with three Common pieces the
        // tool's key is returned. If all keys are empty, so is the result.
        if (key.empty() || order < highest) continue;
        best = key;
        highest = order;
    }
    return best;
}
