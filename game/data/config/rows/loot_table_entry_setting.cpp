/*
 * Decides what a loot row stands for by looking its ItemValue up among items and boosts. DropType
 * comes first in this: the rarity lookup relies on it to know which setting exists before using
 * it.
 */
#include "game/data/config/rows/loot_table_entry_setting.h"

#include "engine/data/random.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/item_setting.h"

LootDropTypes LootTableEntrySetting::DropType() const {
    if (TableId == "gems") return LootDropTypes::Gems;
    // An item match ends the search. If it isn't an equipment card with known equipment, the row
    // is None, even if a boost has the same key.
    if (auto item = gameSettingsManager()->FindItem(ItemValue))
        return item->ItemType == "EquipmentCard" && EquipmentSetting() ? LootDropTypes::EquipmentCard
                                                                       : LootDropTypes::None;
    return BoostSetting() ? LootDropTypes::ConsumableBoost : LootDropTypes::None;
}

int LootTableEntrySetting::QuantityMinInt() const { return RoundToWhole(QuantityMin); }
int LootTableEntrySetting::QuantityMaxInt() const { return RoundToWhole(QuantityMax); }
double LootTableEntrySetting::RandomQuantity() const { return Random().Real(QuantityMin, QuantityMax); }

// The location makes no difference; the item is found by ItemValue alone.
Ptr<const ItemSetting> LootTableEntrySetting::ItemSettingForLocation(std::string_view) const {
    return gameSettingsManager()->FindItem(ItemValue);
}

Ptr<const ConsumableBoostSetting> LootTableEntrySetting::BoostSetting() const {
    return gameSettingsManager()->FindConsumableBoost(ItemValue);
}

Ptr<const EquipmentSetting> LootTableEntrySetting::EquipmentSetting() const {
    auto item = gameSettingsManager()->FindItem(ItemValue);
    // Goes from the item to its gear by Source, so either lookup can yield null.
    return item ? gameSettingsManager()->FindEquipment(item->Source) : nullptr;
}

// A card's rarity stands in its key, as in "cap_Rare".
RarityLevels LootTableEntrySetting::CardRarity() const {
    static constexpr std::pair<std::string_view, RarityLevels> names[] = {
        {"Rare", RarityLevels::Rare},
        {"Epic", RarityLevels::Epic},
        {"Legendary", RarityLevels::Legendary},
        {"Mythic", RarityLevels::Mythic},
        {"Perfect", RarityLevels::Perfect}};
    for (auto& [name, rarity] : names)
        if (ItemValue.find(name) != ItemValue.npos) return rarity;
    return RarityLevels::Common;
}

RarityLevels LootTableEntrySetting::CardRarityForLocation(std::string_view locationId) const {
    LootDropTypes type = DropType();
    // Reads the rarity from the item's own row, not from the key text. No null check is needed, as
    // DropType gives these two kinds only when the setting was found.
    if (type == LootDropTypes::EquipmentCard) return ItemSettingForLocation(locationId)->Rarity;
    return type == LootDropTypes::ConsumableBoost ? BoostSetting()->Rarity : RarityLevels::Common;
}
