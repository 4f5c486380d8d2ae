/*
 * Describes gear in two kinds of row: an item with its look and up to three modifiers, and the
 * strength of an item at one rarity. The item says what its modifiers are and the level row holds
 * their values. The static methods take a modifier and a value together and turn them into text,
 * so they need no item.
 */
#pragma once

#include <string>

#include "engine/object/ref.h"
#include "game/core/base_non_component.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/equipment_type.h"
#include "game/data/config/rarity_levels.h"

// Declared out here so that ::EquipmentInfo can name the class, while the method of the same name
// hides it inside the struct.
class EquipmentInfo;
struct Sprite;

// A gear item.
struct EquipmentSetting : BaseNonComponent {
    std::string Key;
    ::EquipmentType EquipmentType = ::EquipmentType::Hat;
    std::string Adjective;
    std::string SubType;
    std::string ItemName;
    std::string PrefabName;

    // Parsed from the private text at each call, in any letter case.
    EquipmentModifierType Modifier1() const;
    EquipmentModifierType Modifier2() const;
    EquipmentModifierType Modifier3() const;

    // How it looks, and its icon; nothing when it has no template.
    Ref<::EquipmentInfo> EquipmentInfo() const;
    Ptr<const Sprite> ItemImage() const;

    // How a modifier and its value are told to the player.
    static std::string ModifierTitle(EquipmentModifierType modifier);
    static std::string ModifierSuffixLong(EquipmentModifierType modifier);
    // The number is already scaled to percent; isLong adds the suffix to it.
    static std::string ModifierDisplayValue(EquipmentModifierType modifier, float val, bool isLong);
    static std::string DescriptionForModifier(EquipmentModifierType modifier, float val);
    static std::string ModifierFullDescription(EquipmentModifierType modifier, float val);

    static void Fields(auto& f) {
        using S = EquipmentSetting;
        f("k", &S::Key)("t", &S::EquipmentType)("adj", &S::Adjective)("wt", &S::SubType)("n", &S::ItemName);
        // The modifiers are read as text and not as the enum, so an unknown name stays in the row
        // and counts as None.
        f("p", &S::PrefabName)("m1", &S::modifier1)("m2", &S::modifier2)("m3", &S::modifier3);
    }

private:
    std::string modifier1;
    std::string modifier2;
    std::string modifier3;
};

// How strong a gear item is at one rarity.
struct EquipmentLevelSetting {
    std::string Key;
    RarityLevels Rarity = RarityLevels::Common;
    float RevenueIncreasePercentage = 0;
    // Kept unscaled: a factor is stored as 1.25, not as the 25 that the player sees.
    float Modifier1Value = 0;
    float Modifier2Value = 0;
    float Modifier3Value = 0;

    static void Fields(auto& f) {
        using S = EquipmentLevelSetting;
        // Here "m1" to "m3" are numbers, while the same keys in EquipmentSetting are modifier
        // names.
        f("k", &S::Key)("r", &S::Rarity)("p", &S::RevenueIncreasePercentage)("m1", &S::Modifier1Value);
        f("m2", &S::Modifier2Value)("m3", &S::Modifier3Value);
    }
};
