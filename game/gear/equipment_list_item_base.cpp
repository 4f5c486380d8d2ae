#include "game/gear/equipment_list_item_base.h"

#include "game/data/config/rarity_looks.h"
#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_info.h"

Ptr<const EquipmentSetting> EquipmentListItemBase::EquipmentSetting() const {
    return EquipmentState ? EquipmentState->Setting() : nullptr;
}

void EquipmentListItemBase::Show(Shared<::EquipmentState> piece) {
    EquipmentState = std::move(piece);
    Refresh();
}

void EquipmentListItemBase::Refresh() {
    if (!EquipmentSetting()) return;
    Ref<EquipmentInfo> looks = EquipmentInfo::Of(EquipmentSetting());
    Icon->SetSprite(looks ? looks->Icon : nullptr);
    ShowRarity(EquipmentState->Rarity);
}

void EquipmentListItemBase::ShowRarity(RarityLevels rarity) {
    if (UseCardFrame)
        FrameImage->SetSprite(RarityFrames::LookupCard(rarity));
    else
        FrameImage->SetColor(RarityColors::Lookup(rarity));
}
