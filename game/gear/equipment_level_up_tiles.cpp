/*
 * Draws the merge panel's tiles according to what is selected in PopupEquipmentLevelUp.
 * EquipmentLevelUpList takes its pieces from the PopupEquipment above it, asks the panel about
 * each displayed one, sets the tile's flags and only then refreshes it. Taps go the other way,
 * from the tiles to the panel. The target tile shows a piece as it would be one rarity higher.
 */
#include "game/gear/equipment_level_up_tiles.h"

#include "engine/data/enum_names.h"
#include "game/core/asset_manager.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_modifier_info_ui.h"
#include "game/gear/gear_kinds.h"
#include "game/gear/popup_equipment.h"
#include "game/gear/popup_equipment_level_up.h"
#include "game/ui/ui_label.h"

void EquipmentLevelUpListItem::Layout(Describe<EquipmentLevelUpListItem> d) {
    using E = EquipmentLevelUpListItem;
    d.Field("Badge", &E::Badge).Field("Check", &E::Check).Field("DisabledOverlay", &E::DisabledOverlay);
}

void EquipmentLevelUpListItem::Refresh() {
    EquipmentListItemBase::Refresh();
    Badge->SetActive(ShowBadge);
    Check->SetActive(ShowAsChecked);
    DisabledOverlay->SetActive(ShowAsDisabled);
}

void EquipmentLevelUpListItem::OnClick() {
    // A checked tile ignores taps, so its piece isn't offered to the panel twice. A veiled tile
    // still reports its tap.
    if (!ShowAsChecked) GetAbove<PopupEquipmentLevelUp>()->OnInventoryItemTapped(*this);
}

std::vector<Shared<EquipmentState>> EquipmentLevelUpList::GetDataItems() {
    return GetAbove<PopupEquipment>()->FilteredGear();
}

void EquipmentLevelUpList::PostRefresh() {
    const PopupEquipmentLevelUp& panel = *GetAbove<PopupEquipmentLevelUp>();
    // Counted once for all tiles of this refresh, and afresh the next time, because a merge
    // changes the counts.
    const GearKinds kinds;
    for (EquipmentLevelUpListItem* tile : CurrentDisplayItems()) {
        const EquipmentState& piece = *tile->EquipmentState;
        tile->ShowAsChecked = panel.IsSelected(piece);
        tile->ShowAsDisabled = !panel.Matches(piece);
        tile->ShowBadge = panel.SelectedItemCount() == 0 && kinds.CanLevel(piece);
        tile->Refresh();
    }
}

void EquipmentLevelUpSelectedListItem::Refresh() {
    EquipmentListItemBase::Refresh();
    DisabledOverlay->SetActive(ShowAsDisabled);
}

void EquipmentLevelUpSelectedListItem::OnClick() {
    // The panel isn't told which of the places was tapped.
    if (!ShowAsDisabled) GetAbove<PopupEquipmentLevelUp>()->RemoveSelectedItem();
}

void EquipmentLevelUpTargetItem::Layout(Describe<EquipmentLevelUpTargetItem> d) {
    using E = EquipmentLevelUpTargetItem;
    d.Field("TitleLabel", &E::TitleLabel)
        .Field("Modifiers", &E::Modifiers)
        .Field("HideIfMaxLevel", &E::HideIfMaxLevel)
        .Field("GreyscaleIfMaxLevel", &E::GreyscaleIfMaxLevel);
}

void EquipmentLevelUpTargetItem::Refresh() {
    if (!EquipmentSetting()) return;
    const ::EquipmentState& piece = *EquipmentState;
    EquipmentListItemBase::Refresh();
    // Must follow the base Refresh, which has just framed the tile in the piece's present rarity.
    ShowRarity(piece.NextRarity());

    bool isAtTop = piece.MaxLevelReached();
    std::string rarity =
        isAtTop ? Language::Lookup("merge-max-level", "Max Level") : Translated(EnumName(piece.NextRarity()));
    TitleLabel->SetText(Translated(EquipmentSetting()->ItemName) + " (" + rarity + ")");
    auto effects = piece.Effects();
    // As at() throws beyond the end, Modifiers needs a row for each effect of the piece with the
    // most of them.
    for (size_t i = 0; i < effects.size(); ++i)
        Modifiers.at(i)->Refresh(effects[i].Modifier, effects[i].Value, effects[i].NextValue);
    for (auto& part : HideIfMaxLevel) part->SetActive(!isAtTop);
    // The null material takes the grey off again when the tile passes from a finished piece to one
    // that can still rise.
    for (auto& image : GreyscaleIfMaxLevel)
        image->SetMaterial(isAtTop ? assetManager()->FindMaterial("Greyscale") : nullptr);
}
