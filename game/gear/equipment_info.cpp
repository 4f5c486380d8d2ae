/*
 * Binds the names of fields in layouts to the sprites and placing of an item, and finds this
 * component by way of piece, configuration and template.
 */
#include "game/gear/equipment_info.h"

#include "game/data/config/rows/equipment_setting.h"
#include "game/data/state/equipment_state.h"

void EquipmentInfo::Layout(Describe<EquipmentInfo> d) {
    using E = EquipmentInfo;
    // The names in quotes are what stored templates go by, so they have to change together with
    // those.
    d.Field("Icon", &E::Icon).Field("Type", &E::Type);
    d.Field("Torso", &E::Torso).Field("ArmLeft", &E::ArmLeft).Field("ArmRight", &E::ArmRight);
    d.Field("LegLeft", &E::LegLeft).Field("LegRight", &E::LegRight).Field("Hips", &E::Hips);
    d.Field("Hat", &E::Hat).Field("TorsoBack", &E::TorsoBack).Field("HipsBack", &E::HipsBack);
    d.Field("HatBack", &E::HatBack).Field("ArmLeftBack", &E::ArmLeftBack);
    d.Field("ArmRightBack", &E::ArmRightBack);
    d.Field("Held", &E::Held);
    d.Field("Scale", &E::Scale).Field("PositionOffset", &E::PositionOffset).Field("Rotation", &E::Rotation);
    d.Field("FrontSortingGroupOffset", &E::FrontSortingGroupOffset);
    d.Field("BackSortingGroupOffset", &E::BackSortingGroupOffset);
    d.Field("PlantImage", &E::PlantImage).Field("BudImage", &E::BudImage);
}

Ref<EquipmentInfo> EquipmentInfo::Of(Ptr<const EquipmentSetting> setting) {
    return setting ? setting->EquipmentInfo() : nullptr;
}

// A missing piece and one without a configuration both give null, just as a missing template does,
// so a single check will do.
Ref<EquipmentInfo> EquipmentInfo::OfItem(const Shared<EquipmentState>& item) {
    return item ? Of(item->Setting()) : nullptr;
}
