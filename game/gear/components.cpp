/*
 * Enters the gear components by type: managers, popups, lists, tiles and HUD parts.
 * MakeAssetsKnown registers classes before it reads the layouts, so they are known by the time a
 * layout needs them. ConsultantGenerator has no entry, being a plain class of static functions.
 */
#include "game/components.h"
#include "game/gear/active_equipment_manager.h"
#include "game/gear/consultant_gear_ui.h"
#include "game/gear/consultant_hud.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/consultant_timer_label.h"
#include "game/gear/equipment_info.h"
#include "game/gear/equipment_info_component.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/equipment_level_up_animation_controller.h"
#include "game/gear/equipment_level_up_tiles.h"
#include "game/gear/equipment_modifier_info_ui.h"
#include "game/gear/gear_set_manager.h"
#include "game/gear/popup_consultant_details.h"
#include "game/gear/popup_consultants.h"
#include "game/gear/popup_equipment.h"
#include "game/gear/popup_equipment_info.h"
#include "game/gear/popup_equipment_inventory.h"
#include "game/gear/popup_equipment_level_up.h"

// A new component class needs a line of its own here; deriving from a registered one isn't enough,
// since each entry is for exactly one type.
void RegisterGearComponents() {
    RegisterComponent<EquipmentInventoryManager>();
    RegisterComponent<ActiveEquipmentManager>();
    // What other classes call here is static, but Start and Update need an instance.
    RegisterComponent<ConsultantManager>();
    RegisterComponent<EquipmentInfo>();
    RegisterComponent<EquipmentInfoComponent>();
    RegisterComponent<EquipmentModifierInfoUI>();
    RegisterComponent<ConsultantGearUI>();
    RegisterComponent<GearSetManager>();
    RegisterComponent<PopupEquipment>();
    // Some small classes, such as this one, have no header of their own, so the includes above
    // don't match these lines one to one.
    RegisterComponent<EquipmentFilterTab>();
    RegisterComponent<PopupEquipmentInventory>();
    RegisterComponent<EquipmentInventoryList>();
    RegisterComponent<EquipmentInventoryListItem>();
    RegisterComponent<EquipmentLevelUpEquippedListItem>();
    RegisterComponent<PopupEquipmentInfo>();
    RegisterComponent<PopupEquipmentLevelUp>();
    RegisterComponent<EquipmentLevelUpList>();
    RegisterComponent<EquipmentLevelUpListItem>();
    RegisterComponent<EquipmentLevelUpSelectedListItem>();
    RegisterComponent<EquipmentLevelUpTargetItem>();
    RegisterComponent<EquipmentLevelUpAnimationController>();
    RegisterComponent<PopupConsultants>();
    RegisterComponent<PopupConsultantsList>();
    RegisterComponent<ConsultantListItem>();
    RegisterComponent<PopupConsultantDetails>();
    RegisterComponent<ConsultantTimerLabel>();
    RegisterComponent<ConsultantHUD>();
}
