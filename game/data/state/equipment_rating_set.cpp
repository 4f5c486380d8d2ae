/*
 * Scores gear by its rarity and adds up three slots. An empty slot is carried as the rarity None,
 * which scores 0, so the sum needs no special case.
 */
#include "game/data/state/equipment_rating_set.h"

#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_inventory_manager.h"

namespace {

RarityLevels RarityWorn(EquipmentType slot) {
    auto item = EquipmentInventoryManager::EquippedItemStateForSlot(slot);
    return item ? item->Rarity : RarityLevels::None;
}

}  // namespace

int EquipmentScoring::PowerRatingFor(RarityLevels rarity) {
    constexpr int points[] = {1, 3, 5, 6, 7, 8};
    // Relies on the order of RarityLevels: those before None serve as index and must not outnumber
    // the six entries.
    return rarity < RarityLevels::None ? points[int(rarity)] : 0;
}

int EquipmentScoring::PowerRatingFor(const EquipmentState* item) {
    return item ? PowerRatingFor(item->Rarity) : 0;
}

int EquipmentRatingSet::PowerRating() const {
    using S = EquipmentScoring;
    // Rarities with the values 2 and 0 and an empty third slot give 5 + 1 + 0 = 6.
    return S::PowerRatingFor(Hat) + S::PowerRatingFor(Clothing) + S::PowerRatingFor(Tool);
}

EquipmentRatingSet EquipmentRatingSet::CurrentlyEquipped() {
    return {RarityWorn(EquipmentType::Hat), RarityWorn(EquipmentType::Clothing),
            RarityWorn(EquipmentType::Tool)};
}
