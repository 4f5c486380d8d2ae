#include "game/components.h"
#include "game/gear/active_equipment_manager.h"
#include "game/gear/consultant_gear_ui.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/equipment_info.h"
#include "game/gear/equipment_info_component.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/equipment_modifier_info_ui.h"
#include "game/gear/gear_set_manager.h"

void RegisterGearComponents() {
    RegisterComponent<EquipmentInventoryManager>();
    RegisterComponent<ActiveEquipmentManager>();
    RegisterComponent<ConsultantManager>();
    RegisterComponent<EquipmentInfo>();
    RegisterComponent<EquipmentInfoComponent>();
    RegisterComponent<EquipmentModifierInfoUI>();
    RegisterComponent<ConsultantGearUI>();
    RegisterComponent<GearSetManager>();
}
