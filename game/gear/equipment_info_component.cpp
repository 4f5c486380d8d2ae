/*
 * Adds a name and a rarity to a gear tile and opens the piece's details at a click, as long as its
 * configuration is known.
 */
#include "game/gear/equipment_info_component.h"

#include "engine/data/enum_names.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/equipment_state.h"
#include "game/gear/popup_equipment_info.h"
#include "game/ui/ui_label.h"

void EquipmentInfoComponent::Layout(Describe<EquipmentInfoComponent> d) {
    d.Field("Title", &EquipmentInfoComponent::Title).Field("Rarity", &EquipmentInfoComponent::Rarity);
}

RarityLevels EquipmentInfoComponent::DisplayRarityLevel() const {
    // Without an override there has to be a piece.
    return RarityOverride ? *RarityOverride : EquipmentState->Rarity;
}

std::string EquipmentInfoComponent::DisplayRarityName() const {
    return Translated(EnumName(DisplayRarityLevel()));
}

void EquipmentInfoComponent::Refresh() {
    if (!EquipmentSetting()) return;
    EquipmentListItemBase::Refresh();
    // Comes after the base's own refresh, so that an override has the last word.
    ShowRarity(DisplayRarityLevel());
    // Both labels are optional.
    if (Title) Title->SetText(Translated(EquipmentSetting()->ItemName));
    if (Rarity) Rarity->SetText(DisplayRarityName());
}

void EquipmentInfoComponent::OnClick() {
    if (EquipmentSetting()) PopupEquipmentInfo::Instance()->ShowFor(EquipmentState, true);
}
