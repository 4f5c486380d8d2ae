/*
 * Turns an item's modifier texts into enum values, finds its look, and words modifier values for
 * the player. The methods that show a value share Scaled, which brings factors and chances to
 * percent. Text keys begin with the enum member's name, so renaming a member changes both what
 * documents can say and which translations are found.
 */
#include "game/data/config/rows/equipment_setting.h"

#include "engine/data/enum_names.h"
#include "engine/data/text.h"
#include "game/core/asset_manager.h"
#include "game/core/core_extensions.h"
#include "game/data/config/texts/language.h"
#include "game/gear/equipment_info.h"

namespace {

EquipmentModifierType Parse(std::string_view name) {
    // An unknown name becomes None, so it can't stop the item from being used.
    return ParseEnum<EquipmentModifierType>(name, LetterCase::Any).value_or(EquipmentModifierType::None);
}

// Chances are told in percent, factors by what they add.
std::string Scaled(EquipmentModifierType modifier, float value) {
    switch (modifier) {
        case EquipmentModifierType::None:
            break;
        case EquipmentModifierType::MoveSpeed:
        case EquipmentModifierType::MoveSpeedGlobal:
        case EquipmentModifierType::MoveSpeedCustomer:
        case EquipmentModifierType::TipRate:
        case EquipmentModifierType::TipAmount:
        case EquipmentModifierType::SellValue:
        case EquipmentModifierType::PerfectValue:
        case EquipmentModifierType::OfflineEarnSpeed:
        case EquipmentModifierType::OfflineEarnMax:
        case EquipmentModifierType::EfficientMerge:
            // For these, 1 means no change: 1.25 shows as 25 and 0.5 as -50.
            value = (value - 1) * 100;
            break;
        default:
            // The others are shares of 1, so 0.5 shows as 50. A new modifier lands here unless it
            // is listed above; a factor of 1.25 would then show as 125.
            value *= 100;
    }
    return CoreExtensions::Readable(value, 1, false);
}

}  // namespace

EquipmentModifierType EquipmentSetting::Modifier1() const { return Parse(modifier1); }
EquipmentModifierType EquipmentSetting::Modifier2() const { return Parse(modifier2); }
EquipmentModifierType EquipmentSetting::Modifier3() const { return Parse(modifier3); }

Ref<EquipmentInfo> EquipmentSetting::EquipmentInfo() const {
    // The leading :: is needed, because inside the struct the plain name means this method.
    return assetManager()->FindPrefab<::EquipmentInfo>(PrefabName);
}

Ptr<const Sprite> EquipmentSetting::ItemImage() const {
    auto looks = EquipmentInfo();
    return looks ? looks->Icon : nullptr;
}

std::string EquipmentSetting::ModifierTitle(EquipmentModifierType modifier) {
    std::string name = EnumName(modifier);
    return Language::Lookup(name + "-desc", name);
}

std::string EquipmentSetting::ModifierSuffixLong(EquipmentModifierType modifier) {
    // The modifier's own suffix comes first, then the translated percent sign, then a plain "%".
    return Language::Lookup(EnumName(modifier) + "-suffix-long", Language::Lookup("percent-sign", "%"));
}

std::string EquipmentSetting::ModifierDisplayValue(EquipmentModifierType modifier, float val, bool isLong) {
    // The short form is the bare number, without a percent sign.
    return Scaled(modifier, val) + (isLong ? ModifierSuffixLong(modifier) : "");
}

std::string EquipmentSetting::DescriptionForModifier(EquipmentModifierType modifier, float val) {
    return Scaled(modifier, val) + " " + ModifierTitle(modifier);
}

std::string EquipmentSetting::ModifierFullDescription(EquipmentModifierType modifier, float val) {
    std::string name = EnumName(modifier);
    // The default is the bare name, which has no "{0}", so without a text the value isn't shown.
    return Replaced(Language::Lookup(name + "-desc-full", name), "{0}", Scaled(modifier, val));
}
