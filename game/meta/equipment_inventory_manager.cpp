/*
 * Looks up and changes the player's gear, kept apart for the main game and each event. Every
 * access first settles which saved state a place belongs to and then works directly on that
 * state's collections, so changes through the returned references change the saved state itself.
 * Equipped slots hold only instance ids, which are looked up in the inventory of the same place.
 */
#include "game/meta/equipment_inventory_manager.h"

#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/meta/event_manager.h"

namespace {

// The event that a place belongs to; nothing for the main game.
Ptr<EventState> EventAt(std::string_view locationId) {
    GameState& game = *GameAccess::gameState();
    if (locationId.empty()) locationId = game.CurrentLocationId;
    // Asking about an event that has no state yet creates one.
    return EventManager::IsEventId(locationId) ? game.FindOrCreateEventState(locationId) : nullptr;
}

}  // namespace

RecordList<EquipmentState>& EquipmentInventoryManager::GetInventory(std::string_view locationId) {
    auto event = EventAt(locationId);
    return (event ? event->EquipmentInventory : gameState()->EquipmentInventory).Create();
}

OrderedMap<EquipmentType, int>& EquipmentInventoryManager::GetEquippedItemsBySlot(
    std::string_view locationId) {
    auto event = EventAt(locationId);
    return (event ? event->EquippedItemsBySlot : gameState()->EquippedItemsBySlot).Create();
}

Ptr<EquipmentState> EquipmentInventoryManager::AddItem(std::string_view key, RarityLevels rarity, int count,
                                                       std::string_view locationId) {
    auto& inventory = GetInventory(locationId);
    Ptr<EquipmentState> last;
    // A piece that InitializeNew doesn't give is skipped but still uses up its turn. With a count
    // of 0 or less nothing is added and the result is null.
    while (count-- > 0)
        if (auto item = EquipmentState::InitializeNew(key, rarity)) last = inventory.emplace_back(item);
    // Once for the whole batch, and also when nothing was added.
    GameEvents::Trigger_OnEquipmentInventoryChange();
    return last;
}

int EquipmentInventoryManager::CountItem(std::string_view key, RarityLevels rarity) {
    return int(std::ranges::count_if(GetInventory(),
                                     [&](auto& item) { return item->Key == key && item->Rarity == rarity; }));
}

bool EquipmentInventoryManager::DoesPlayerHaveItem(std::string_view itemId) {
    // "hat_3" is looked up as "hat"; without an underscore the whole text is the key. Rarity
    // doesn't matter.
    std::string_view key = itemId.substr(0, itemId.find('_'));
    return std::ranges::any_of(GetInventory(), [&](auto& item) { return item->Key == key; });
}

int EquipmentInventoryManager::EquippedItemForSlot(EquipmentType slot) {
    const int* instanceId = GetEquippedItemsBySlot().Find(slot);
    return instanceId ? *instanceId : 0;
}

Ptr<EquipmentState> EquipmentInventoryManager::EquipmentStateForItem(int instanceId) {
    // Ids start above 0, as 0 stands for an empty slot. An id from another place's inventory isn't
    // found here.
    if (instanceId > 0)
        for (auto& item : GetInventory())
            if (item->InstanceId == instanceId) return item;
    return nullptr;
}

Ptr<EquipmentState> EquipmentInventoryManager::EquippedItemStateForSlot(EquipmentType slot) {
    return EquipmentStateForItem(EquippedItemForSlot(slot));
}
