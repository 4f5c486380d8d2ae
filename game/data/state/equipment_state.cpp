/*
 * Gives a piece of gear its identity, its rows in the configuration and its effects. Key alone
 * finds the setting, Key and Rarity together the level row, because a piece levels up by rising in
 * rarity. InstanceId tells copies of one piece apart and decides which of them is worn. Effects
 * lists the three modifiers with their present and next values, while GetModifierValue adds up
 * those of one type.
 */
#include "game/data/state/equipment_state.h"

#include "engine/data/enum_names.h"
#include "engine/data/random.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/texts/translated.h"
#include "game/gear/equipment_inventory_manager.h"

namespace {

// Gear stays in the game where it was found, and only some festivals have a harvest.
EquipmentModifierType OfUseHere(EquipmentModifierType modifier) {
    using enum EquipmentModifierType;
    bool isForHarvest = modifier == HarvestSpeed || modifier == InstantHarvest || modifier == DoubleBud ||
                        modifier == PerfectTrimChance;
    auto balance = GameAccess::gameSettingsManager()->CurrentLocationBalanceSetting();
    // A harvest modifier becomes None only where the location's balance is known and has no plots;
    // without a balance it stays.
    return isForHarvest && balance && balance->PlotSettings.empty() ? None : modifier;
}

}  // namespace

Shared<EquipmentState> EquipmentState::InitializeNew(std::string_view key, RarityLevels rarity) {
    if (key.empty()) return nullptr;
    auto item = std::make_shared<EquipmentState>();
    item->Key = key;
    item->Rarity = rarity;
    item->AssignInstanceId();
    return item;
}

void EquipmentState::AssignInstanceId() {
    // Draws again while another piece in the inventory has the number. The piece itself is passed
    // over, because it may already be in the inventory and would otherwise match each draw,
    // without end. Starting at 1 keeps 0 from being an id.
    do {
        InstanceId = GlobalRandom().Whole(1, std::numeric_limits<int>::max());
    } while (std::ranges::any_of(EquipmentInventoryManager::GetInventory(), [this](auto& other) {
        return other.get() != this && other->InstanceId == InstanceId;
    }));
}

Ptr<const EquipmentSetting> EquipmentState::Setting() const {
    return gameSettingsManager()->FindEquipment(Key);
}

Ptr<const EquipmentLevelSetting> EquipmentState::CurrentLevel() const {
    return gameSettingsManager()->FindEquipmentLevelSetting(Key, Rarity);
}

Ptr<const EquipmentLevelSetting> EquipmentState::NextLevelSetting() const {
    return gameSettingsManager()->FindEquipmentLevelSetting(Key, NextRarity());
}

RarityLevels EquipmentState::NextRarity() const {
    // At the top the rarity stays as it is, so NextLevelSetting then finds the same row as
    // CurrentLevel.
    return MaxLevelReached() ? Rarity : RarityLevels(int(Rarity) + 1);
}

// Any rarity past Legendary counts as the top too, which also keeps NextRarity from stepping
// beyond the enum.
bool EquipmentState::MaxLevelReached() const { return Rarity >= RarityLevels::Legendary; }

bool EquipmentState::CanLevel() const {
    // Copies must agree in key and rarity; the same piece in another rarity doesn't count.
    return !MaxLevelReached() && EquipmentInventoryManager::CountItem(Key, Rarity) >= PiecesInMerge;
}

bool EquipmentState::IsEquipped() const {
    auto setting = Setting();
    // Compares instances and not keys, so a second copy of the worn piece isn't taken for
    // equipped.
    return setting && setting->EquipmentType != EquipmentType::Strain &&
           EquipmentInventoryManager::EquippedItemForSlot(setting->EquipmentType) == InstanceId;
}

std::string EquipmentState::RarityDisplayName() const { return Translated(EnumName(Rarity)); }

std::array<EquipmentState::Effect, 3> EquipmentState::Effects() const {
    // A missing row is replaced by a default one, so that the result has its three entries in any
    // case.
    auto orEmpty = []<class Row>(Ptr<const Row> row) { return row ? *row : Row(); };
    auto setting = orEmpty(Setting());
    auto now = orEmpty(CurrentLevel()), next = orEmpty(NextLevelSetting());
    return {{{OfUseHere(setting.Modifier1()), now.Modifier1Value, next.Modifier1Value},
             {OfUseHere(setting.Modifier2()), now.Modifier2Value, next.Modifier2Value},
             {OfUseHere(setting.Modifier3()), now.Modifier3Value, next.Modifier3Value}}};
}

// Starts from `otherwise` and adds each matching modifier, so a type that occurs twice counts
// twice: 1 with 0.2 and 0.3 gives 1.5. Unlike Effects, it doesn't leave out harvest modifiers
// where there are no plots.
float EquipmentState::GetModifierValue(EquipmentModifierType type, float otherwise) const {
    auto setting = Setting();
    auto level = CurrentLevel();
    if (!setting || !level) return otherwise;
    float value = otherwise;
    auto add = [&](EquipmentModifierType modifier, float amount) {
        // Amounts of 0 or less are passed over, so a modifier can raise the value but not lower
        // it.
        if (modifier == type && amount > 0) value += amount;
    };
    add(setting->Modifier1(), level->Modifier1Value);
    add(setting->Modifier2(), level->Modifier2Value);
    add(setting->Modifier3(), level->Modifier3Value);
    return std::max(0.f, value);
}
