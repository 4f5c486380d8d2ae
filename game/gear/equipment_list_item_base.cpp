/*
 * Does the drawing that gear tiles share: Show stores the piece and calls the virtual Refresh, so
 * a derived tile can add its own parts to the icon and the rarity frame.
 */
#include "game/gear/equipment_list_item_base.h"

#include "game/data/config/rarity_looks.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/state/equipment_state.h"

Ptr<const EquipmentSetting> EquipmentListItemBase::EquipmentSetting() const {
    return EquipmentState ? EquipmentState->Setting() : nullptr;
}

void EquipmentListItemBase::Show(Shared<::EquipmentState> piece) {
    EquipmentState = std::move(piece);
    Refresh();
}

void EquipmentListItemBase::Refresh() {
    // Without a piece or its setting the tile keeps what it showed before.
    if (!EquipmentSetting()) return;
    Icon->SetSprite(EquipmentSetting()->ItemImage());
    ShowRarity(EquipmentState->Rarity);
}

void EquipmentListItemBase::ShowRarity(RarityLevels rarity) {
    if (UseCardFrame)
        FrameImage->SetSprite(RarityFrames::LookupCard(rarity));
    else
        FrameImage->SetColor(RarityColors::Lookup(rarity));
}
