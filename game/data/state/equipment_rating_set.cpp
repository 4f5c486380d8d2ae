#include "game/data/state/equipment_rating_set.h"

#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_inventory_manager.h"

namespace {

int PowerRatingFor(RarityLevels rarity) {
    constexpr int points[] = {1, 3, 5, 6, 7, 8};
    return rarity < RarityLevels::None ? points[int(rarity)] : 0;
}

RarityLevels RarityWorn(EquipmentType slot) {
    auto item = EquipmentInventoryManager::EquippedItemStateForSlot(slot);
    return item ? item->Rarity : RarityLevels::None;
}

}  // namespace

int EquipmentRatingSet::PowerRating() const {
    return PowerRatingFor(Hat) + PowerRatingFor(Clothing) + PowerRatingFor(Tool);
}

EquipmentRatingSet EquipmentRatingSet::CurrentlyEquipped() {
    return {RarityWorn(EquipmentType::Hat), RarityWorn(EquipmentType::Clothing),
            RarityWorn(EquipmentType::Tool)};
}
