#pragma once

#include "engine/data/dynamic_value.h"
#include "engine/data/record.h"

// One thing that a gear item does.
struct EffectSource {
    std::string Modifier;
    std::vector<double> Values;  // common first

    static void Fields(auto& f) { f("modifier", &EffectSource::Modifier)("values", &EffectSource::Values); }
};

// A gear item with all its rarities.
struct GearSource {
    std::string Key, Name, Adjective, Icon;
    std::string Slot;                   // a member of EquipmentType
    std::vector<EffectSource> Effects;  // one to three

    static void Fields(auto& f) {
        using S = GearSource;
        f("key", &S::Key)("name", &S::Name)("adjective", &S::Adjective)("icon", &S::Icon);
        f("slot", &S::Slot)("effects", &S::Effects);
    }
};

// Adds the rows of the items, of their cards, and of one loot table for each rarity: "gear-common" and so on.
void AddGear(DynamicValue& tables, const std::vector<GearSource>& gear);

// A loot table of all gear in several rarities.
struct CardMixSource {
    std::string Table;
    OrderedMap<std::string, double> Shares;  // by the rarity's name, lowest first

    static void Fields(auto& f) { f("table", &CardMixSource::Table)("shares", &CardMixSource::Shares); }
};

// Adds their rows, taken from the tables of the single rarities.
void AddCardMixes(DynamicValue& tables, const std::vector<CardMixSource>& mixes);
