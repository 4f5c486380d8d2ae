#include "tools/content/gear.h"

#include "game/data/config/equipment_type.h"
#include "game/data/config/rarity_levels.h"

void AddGear(DynamicValue& tables, const std::vector<GearSource>& gear) {
    for (const GearSource& item : gear) {
        auto slot = ParseEnum<EquipmentType>(item.Slot);
        if (!slot) throw std::runtime_error(item.Key + " is worn nowhere: " + item.Slot);
        DynamicValue equipment;
        equipment["k"] = item.Key;
        equipment["t"] = int(*slot);
        equipment["adj"] = item.Adjective;
        equipment["n"] = item.Name;
        equipment["p"] = item.Icon;
        equipment["m1"] = item.Modifier;
        tables["equipment"].Add(equipment);

        for (int rarity = 0; rarity < std::ssize(item.Values); ++rarity) {
            std::string name = EnumName(static_cast<RarityLevels>(rarity)), card = item.Key + "_" + name;
            DynamicValue level, cardItem, drop;
            level["k"] = item.Key;
            level["r"] = rarity;
            level["m1"] = item.Values[rarity];
            tables["equipLevels"].Add(level);

            cardItem["k"] = card;
            cardItem["s"] = item.Key;
            cardItem["it"] = "EquipmentCard";
            cardItem["ir"] = rarity;
            tables["items"].Add(cardItem);

            if (*slot == EquipmentType::Strain) continue;
            std::string table = "gear-" + name;
            table[5] = char(std::tolower(table[5]));
            drop["eid"] = card;
            drop["tid"] = table;
            drop["t"] = item.Name;
            drop["iv"] = card;
            drop["qm"] = 1;
            drop["qx"] = 1;
            drop["w"] = 1;
            tables["lootTables"].Add(drop);
        }
    }
}
