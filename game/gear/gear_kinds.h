#pragma once

#include <map>
#include <vector>

#include "engine/data/shared.h"
#include "game/data/config/rarity_levels.h"

class EquipmentState;

// The inventory counted once, by key and rarity, for lists that would otherwise count it for every piece.
class GearKinds {
public:
    GearKinds();

    bool CanLevel(const EquipmentState& piece) const;
    // The order of all lists of gear: the rarest first, then what can be merged, then by key.
    std::strong_ordering SortComparison(const EquipmentState& a, const EquipmentState& b) const;
    void Sort(std::vector<Shared<EquipmentState>>& pieces) const;

private:
    std::map<std::pair<RarityLevels, std::string_view>, int> counts;
};
