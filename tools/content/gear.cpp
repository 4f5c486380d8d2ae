/*
 * Turns gear sources into rows of the game's tables. AddGear checks an item, then adds one
 * equipment row and, for every rarity, a level row, a card and, unless the item is a strain, a
 * drop in that rarity's loot table. AddCardMixes builds further loot tables by copying those
 * drops, so it has to run after AddGear. Whatever breaks a rule is thrown as a std::runtime_error
 * that names the culprit.
 */
#include "tools/content/gear.h"

#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/equipment_type.h"
#include "game/data/config/rarity_levels.h"

namespace {

// Counts the rarities, which holds as long as they are numbered from zero without gaps and
// Legendary is the last.
constexpr int rarities = int(RarityLevels::Legendary) + 1;

void CheckEffects(const GearSource& item, EquipmentType slot) {
    // Throws, so the first broken rule ends the check.
    auto refuse = [&](const std::string& why) { throw std::runtime_error(item.Key + " " + why); };
    // A strain grows in the beds and isn't worn, so no effect of its own would count.
    if (slot == EquipmentType::Strain && !item.Effects.empty()) refuse("is a strain, and so has no effect");
    if (slot != EquipmentType::Strain && (item.Effects.empty() || item.Effects.size() > 3))
        refuse("needs one to three effects");
    for (const EffectSource& effect : item.Effects) {
        if (!ParseEnum<EquipmentModifierType>(effect.Modifier)) refuse("can't do " + effect.Modifier);
        // AddGear picks from Values by rarity without looking at the size, so the count has to be
        // exact.
        if (std::ssize(effect.Values) != rarities) refuse("needs " + effect.Modifier + " in four rarities");
        // The shares of one wearer are added, so two of them would slow him down.
        if (effect.Modifier == "ProductionSpeed" && slot != EquipmentType::Tool)
            refuse("is no tool, and so can't have ProductionSpeed");
    }
}

// The same key, "m1" for the first effect, holds the modifier's name in an equipment row and its
// value in a level row.
std::string EffectKey(size_t index) { return "m" + std::to_string(index + 1); }

// Only the first letter changes: "Common" gives "gear-common". An empty name makes at() throw.
std::string TableOf(std::string rarity) {
    rarity.at(0) = char(std::tolower(rarity[0]));
    return "gear-" + rarity;
}

}  // namespace

void AddGear(DynamicValue& tables, const std::vector<GearSource>& gear) {
    for (const GearSource& item : gear) {
        auto slot = ParseEnum<EquipmentType>(item.Slot);
        if (!slot) throw std::runtime_error(item.Key + " is worn nowhere: " + item.Slot);
        CheckEffects(item, *slot);
        DynamicValue equipment;
        equipment["k"] = item.Key;
        equipment["t"] = int(*slot);
        equipment["adj"] = item.Adjective;
        equipment["n"] = item.Name;
        equipment["p"] = item.Icon;
        for (size_t i = 0; i < item.Effects.size(); ++i) equipment[EffectKey(i)] = item.Effects[i].Modifier;
        tables["equipment"].Add(equipment);

        for (int rarity = 0; rarity < rarities; ++rarity) {
            std::string name = EnumName(static_cast<RarityLevels>(rarity)), card = item.Key + "_" + name;
            DynamicValue level, cardItem, drop;
            level["k"] = item.Key;
            level["r"] = rarity;
            for (size_t i = 0; i < item.Effects.size(); ++i)
                level[EffectKey(i)] = item.Effects[i].Values[rarity];
            tables["equipLevels"].Add(level);

            cardItem["k"] = card;
            cardItem["s"] = item.Key;
            cardItem["it"] = "EquipmentCard";
            cardItem["ir"] = rarity;
            tables["items"].Add(cardItem);

            // Strains have cards but no drops, so no card mix can pick them up either.
            if (*slot == EquipmentType::Strain) continue;
            drop["eid"] = card;
            drop["tid"] = TableOf(name);
            drop["t"] = item.Name;
            drop["iv"] = card;
            drop["qm"] = 1;
            drop["qx"] = 1;
            drop["w"] = 1;
            tables["lootTables"].Add(drop);
        }
    }
}

void AddCardMixes(DynamicValue& tables, const std::vector<CardMixSource>& mixes) {
    for (const CardMixSource& mix : mixes) {
        for (auto& [rarity, share] : mix.Shares) {
            // A copy of all rows, cut down to one rarity. The loop below adds to the same table,
            // which mustn't change the list it walks.
            auto cards = tables["lootTables"].Items();
            std::erase_if(cards, [table = TableOf(rarity)](const DynamicValue& row) {
                return row["tid"].Text() != table;
            });
            if (cards.empty()) throw std::runtime_error(mix.Table + " asks for cards that are " + rarity);
            for (DynamicValue& card : cards) {
                // Sets the copy's "eid" apart from that of the row it came from; "iv" still names
                // the same card.
                card["eid"] = mix.Table + "-" + card["eid"].Text();
                card["tid"] = mix.Table;
                // A rarity's share is split evenly among its cards: 0.5 over three cards is 500 /
                // 3, so each weighs 167.
                card["w"] = std::round(share * 1000 / double(cards.size()));
                tables["lootTables"].Add(card);
            }
        }
    }
}
