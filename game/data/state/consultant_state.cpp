/*
 * Builds a consultant from a generated offer, with gear for three slots and a random seed, and
 * answers how long he stays and what he wears. Gear is checked against the configuration when it
 * is made and again whenever a slot is asked for. A piece that was saved and has since left the
 * configuration is therefore kept in the record but not handed out.
 */
#include "game/data/state/consultant_state.h"

#include "engine/data/random.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/generated_consultant_settings.h"

namespace {

// Nothing when the configuration doesn't have the piece.
Shared<EquipmentState> NewItem(const std::string& key, RarityLevels rarity) {
    bool isKnown = GameAccess::gameSettingsManager()->FindEquipment(key) != nullptr;
    return isKnown ? EquipmentState::InitializeNew(key, rarity) : nullptr;
}

}  // namespace

Shared<ConsultantState> ConsultantState::FromSetting(const GeneratedConsultantSettings& setting) {
    auto consultant = std::make_shared<ConsultantState>();
    consultant->DisplayName = setting.DisplayName;
    consultant->HatItemState = NewItem(setting.HatItemKey, setting.HatRarity);
    consultant->ClothingItemState = NewItem(setting.ClothingItemKey, setting.ClothingRarity);
    consultant->ToolItemState = NewItem(setting.ToolItemKey, setting.ToolRarity);
    using Limits = std::numeric_limits<int>;
    // Drawn from the whole range of int, so the seed can be negative.
    consultant->RandomSeed = Random().Whole(Limits::min(), Limits::max());
    return consultant;
}

void ConsultantState::Hire() { ConsultantManager::HireConsultant(Shared(Ptr(this))); }

double ConsultantState::TimeRemaining() const {
    // With a duration of 3600 and 1000 passed since the hire, 2600 are left; after 5000 it is 0
    // and not -1400.
    return std::max(0.0, ConsultantManager::ConsultantDuration() - TimeManager::TimeSince(TimeHired));
}

Ptr<EquipmentState> ConsultantState::GetEquippedItemForSlot(EquipmentType slot) const {
    // Stands for the slots that a consultant doesn't have, so that item can refer to an existing
    // object in each case without copying an owner.
    const Shared<EquipmentState> none;
    auto& item = slot == EquipmentType::Hat        ? HatItemState
                 : slot == EquipmentType::Clothing ? ClothingItemState
                 : slot == EquipmentType::Tool     ? ToolItemState
                                                   : none;
    return item && item->Setting() ? item.get() : nullptr;
}
