/*
 * Counts the current location's gear once, when built, and answers from that snapshot what can be
 * merged and how pieces are ordered. Later changes to the inventory don't show, and the map holds
 * only views of the keys, so build a new one for each use.
 */
#include "game/gear/gear_kinds.h"

#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_inventory_manager.h"

GearKinds::GearKinds() {
    for (auto& piece : EquipmentInventoryManager::GetInventory()) ++counts[{piece->Rarity, piece->Key}];
}

bool GearKinds::CanLevel(const EquipmentState& piece) const {
    if (piece.MaxLevelReached()) return false;
    auto kind = counts.find({piece.Rarity, piece.Key});
    return kind != counts.end() && kind->second >= EquipmentState::PiecesInMerge;
}

std::strong_ordering GearKinds::SortComparison(const EquipmentState& a, const EquipmentState& b) const {
    if (a.Rarity != b.Rarity) return b.Rarity <=> a.Rarity;
    // The instance id keeps the order of equal pieces fixed, although std::ranges::sort isn't
    // stable.
    if (a.Key == b.Key) return a.InstanceId <=> b.InstanceId;
    // With the operands swapped, true comes first: three of "b" stand before two of "a" if "b" can
    // still rise.
    if (auto order = CanLevel(b) <=> CanLevel(a); order != 0) return order;
    return a.Key.compare(b.Key) <=> 0;
}

void GearKinds::Sort(std::vector<Shared<EquipmentState>>& pieces) const {
    std::ranges::sort(pieces, [this](auto& a, auto& b) { return std::is_lt(SortComparison(*a, *b)); });
}
