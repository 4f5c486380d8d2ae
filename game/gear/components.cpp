#include "game/components.h"
#include "game/gear/active_equipment_manager.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/equipment_info.h"
#include "game/gear/equipment_inventory_manager.h"

void RegisterGearComponents() {
    RegisterComponents<EquipmentInventoryManager, ActiveEquipmentManager, ConsultantManager, EquipmentInfo>();
}
