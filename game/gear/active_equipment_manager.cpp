/*
 * Turns the gear in use at a location into a single factor per modifier type. GlobalModifierValue
 * walks the slots and feeds what the player and the consultant wear into Combine, starting from 0,
 * which stands for no modifier. IsLucky reads the result as a threshold for a draw.
 */
#include "game/gear/active_equipment_manager.h"

#include "engine/data/random.h"
#include "game/data/state/consultant_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/equipment_inventory_manager.h"

void ActiveEquipmentManager::Combine(float& total, float value) {
    if (value <= 0) return;
    // 0.2 becomes 0.8 and 1.5 stays as it is; together they give 0.8 * 1.5 = 1.2.
    float factor = value < 1 ? 1 - value : value;
    // The first factor is added, since multiplying would leave the total at 0.
    total = total <= 0 ? total + factor : total * factor;
}

float ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType type, std::string_view locationId) {
    bool isUnknownEvent = EventManager::IsEventId(locationId) && !gameState()->FindEventState(locationId);
    if (isUnknownEvent) return 0;  // and no record is made for it
    auto consultant = ConsultantManager::ActiveConsultant(locationId);
    float total = 0;
    for (EquipmentType slot : Slots) {
        if (auto item = EquipmentInventoryManager::EquippedItemStateForSlot(slot, locationId))
            Combine(total, item->GetModifierValue(type));
        if (auto item = consultant ? consultant->GetEquippedItemForSlot(slot) : nullptr)
            Combine(total, item->GetModifierValue(type));
    }
    return total;
}

bool ActiveEquipmentManager::IsLucky(EquipmentModifierType chance) {
    float threshold = GlobalModifierValue(chance);
    // A chance of 0.1 arrives as 0.9, which a draw from 0 to 1 reaches about one time in ten.
    return threshold > 0 && GlobalRandom().Real(0.f, 1.f) >= threshold;
}
