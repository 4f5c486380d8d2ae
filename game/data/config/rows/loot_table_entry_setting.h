/*
 * Describes one row of a loot table and what it yields. The row stores no kind: DropType works it
 * out from the table id and ItemValue, and the card tests ask it anew on each call, so at most one
 * of them holds for a row.
 */
#pragma once

#include <string>

#include "game/core/base_non_component.h"
#include "game/data/config/loot_drop_types.h"
#include "game/data/config/rarity_levels.h"

struct ConsumableBoostSetting;
struct EquipmentSetting;
struct ItemSetting;

// Something that a crate can hold. The rows of one table are drawn by weight.
struct LootTableEntrySetting : BaseNonComponent {
    std::string EntryId;
    std::string TableId;
    std::string Title;
    std::string ItemValue;
    // Fractions are allowed here; the Int methods round each bound, while RandomQuantity draws
    // between the unrounded ones.
    float QuantityMin = 0;
    float QuantityMax = 0;
    float Weight = 0;

    LootDropTypes DropType() const;
    bool IsGemsCard() const { return DropType() == LootDropTypes::Gems; }
    bool IsCashCard() const { return DropType() == LootDropTypes::Cash; }
    bool IsBoostCard() const { return DropType() == LootDropTypes::ConsumableBoost; }
    bool IsEquipmentCard() const { return DropType() == LootDropTypes::EquipmentCard; }

    int QuantityMinInt() const;
    int QuantityMaxInt() const;
    // Returns a real number, so a caller that needs a count must round it.
    double RandomQuantity() const;
    // Only players who own the gear can draw it.
    bool RequiresUnlocked() const { return requiresUnlocked > 0; }

    Ptr<const ItemSetting> ItemSettingForLocation(std::string_view locationId) const;
    Ptr<const ConsumableBoostSetting> BoostSetting() const;
    // The leading colons name the type, which the method of the same name would otherwise hide.
    Ptr<const ::EquipmentSetting> EquipmentSetting() const;
    RarityLevels CardRarity() const;
    RarityLevels CardRarityForLocation(std::string_view locationId) const;

    static void Fields(auto& f) {
        using S = LootTableEntrySetting;
        f("eid", &S::EntryId)("tid", &S::TableId)("t", &S::Title)("iv", &S::ItemValue)("qm", &S::QuantityMin);
        f("qx", &S::QuantityMax)("w", &S::Weight)("u", &S::requiresUnlocked);
    }

private:
    // A number used as a flag: 0, the default, and negative values mean no requirement.
    int requiresUnlocked = 0;
};
