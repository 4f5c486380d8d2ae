#pragma once

#include "engine/data/dynamic_value.h"
#include "engine/data/record.h"

// A gear item with all its rarities.
struct GearSource {
    std::string Key, Name, Adjective, Icon, Modifier;
    std::string Slot;            // a member of EquipmentType
    std::vector<double> Values;  // of the modifier, common first

    static void Fields(auto& f) {
        using S = GearSource;
        f("key", &S::Key)("name", &S::Name)("adjective", &S::Adjective)("icon", &S::Icon);
        f("modifier", &S::Modifier)("slot", &S::Slot)("values", &S::Values);
    }
};

// Adds the rows of the items, of their cards, and of one loot table for each rarity: "gear-common" and so on.
void AddGear(DynamicValue& tables, const std::vector<GearSource>& gear);
