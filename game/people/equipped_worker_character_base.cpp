/*
 * Translates the worn items into pictures for the front and back views and a tool in the hand.
 * Subclasses say through GetEquippedItemForSlot what is worn; Refresh rebuilds both override sets
 * from nothing and then has the CharacterSkin beside it refresh itself.
 */
#include "game/people/equipped_worker_character_base.h"

#include "game/data/config/rows/equipment_setting.h"
#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_info.h"
#include "game/people/character_equipped_item.h"
#include "game/people/character_skin.h"

namespace {

Ref<EquipmentInfo> LookOf(Ptr<EquipmentState> item) {
    return item ? EquipmentInfo::Of(item->Setting()) : nullptr;
}

}  // namespace

CharacterSkin& EquippedWorkerCharacterBase::Skin() const { return *Get<CharacterSkin>(); }

Ref<SpriteRenderer> EquippedWorkerCharacterBase::ToolArm() const { return Skin().ClothingSprites.ArmLeft; }

void EquippedWorkerCharacterBase::RemoveAllEquipment() {
    for (auto* item : AllBelow<CharacterEquippedItem>(true)) item->Remove();
}

void EquippedWorkerCharacterBase::Refresh() {
    // Without this each Refresh would hang another tool under the arm.
    RemoveAllEquipment();
    ClothingSpriteSet &front = FrontClothingOverride = {}, &back = BackClothingOverride = {};
    if (auto hat = LookOf(GetEquippedItemForSlot(EquipmentType::Hat))) {
        front.Hat = hat->Hat;
        back.Hat = hat->HatBack;
    }
    if (auto look = LookOf(GetEquippedItemForSlot(EquipmentType::Clothing))) {
        // The whole set is replaced, so the hat chosen above is passed along; the legs have one
        // picture for both views.
        front = {look->Torso,    look->ArmLeft, look->ArmRight, look->LegLeft,
                 look->LegRight, look->Hips,    front.Hat};
        back = {look->TorsoBack, look->ArmLeftBack, look->ArmRightBack, look->LegLeft, look->LegRight,
                look->HipsBack,  back.Hat};
    }
    if (auto tool = GetEquippedItemForSlot(EquipmentType::Tool))
        CharacterEquippedItem::AddUnder(*ToolArm(), Shared<EquipmentState>(tool));
    Skin().ClearSortOrders();
    Skin().Refresh();
}
