#pragma once

#include "game/core/singleton.h"
#include "game/data/config/equipment_type.h"
#include "game/data/config/rarity_levels.h"
#include "game/data/state/saved_record.h"

class EquipmentState;

// The gear that the player owns and wears: one collection for the main game and one for each live event.
// Where no place is given, it is that of the current location.
class EquipmentInventoryManager : public Singleton<EquipmentInventoryManager> {
public:
    static RecordList<EquipmentState>& GetInventory(std::string_view locationId = {});
    static OrderedMap<EquipmentType, int>& GetEquippedItemsBySlot(std::string_view locationId = {});

    // Adds so many pieces and gives the last one.
    static Ptr<EquipmentState> AddItem(std::string_view key, RarityLevels rarity, int count,
                                       std::string_view locationId = {});

    static int CountItem(std::string_view key, RarityLevels rarity);
    // Only what stands before the first "_" names the piece.
    static bool DoesPlayerHaveItem(std::string_view itemId);

    // By instance id; 0 and nothing for an empty slot.
    static int EquippedItemForSlot(EquipmentType slot);
    static Ptr<EquipmentState> EquipmentStateForItem(int instanceId);
    static Ptr<EquipmentState> EquippedItemStateForSlot(EquipmentType slot);
};
