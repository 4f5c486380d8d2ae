#pragma once

#include "game/core/singleton.h"
#include "game/data/config/equipment_type.h"
#include "game/data/config/rarity_levels.h"
#include "game/data/state/saved_record.h"

class EquipmentState;
struct EquipmentSetting;

// The gear that the player owns and wears: one collection for the main game and one for each live event.
// Where no place is given, it is that of the current location.
class EquipmentInventoryManager : public Singleton<EquipmentInventoryManager> {
public:
    static RecordList<EquipmentState>& GetInventory(std::string_view locationId = {});
    static OrderedMap<EquipmentType, int>& GetEquippedItemsBySlot(std::string_view locationId = {});
    // What can be worn there, of one slot or of several.
    static std::vector<Shared<EquipmentState>> BySlot(EquipmentType slot) {
        return BySlot(std::span(&slot, 1));
    }
    static std::vector<Shared<EquipmentState>> BySlot(std::span<const EquipmentType> slots);

    // Adds so many pieces and gives the last one.
    static Ptr<EquipmentState> AddItem(std::string_view key, RarityLevels rarity, int count,
                                       std::string_view locationId = {});
    // Takes it off first.
    static void RemoveItem(EquipmentState& item);

    // Puts it on in place of what was worn there; without a slot, in its own.
    static void EquipItem(const EquipmentState& item, std::optional<EquipmentType> slot = {},
                          std::string_view locationId = {});
    static void UnequipSlot(EquipmentType slot, std::string_view locationId = {});

    // The first of three equal pieces rises one rarity, and is worn if any of them was. The others are gone.
    static void Merge(EquipmentState& kept, EquipmentState& second, EquipmentState& third);

    static int CountItem(std::string_view key, RarityLevels rarity);
    // Only what stands before the first "_" names the piece.
    static bool DoesPlayerHaveItem(std::string_view itemId);

    // By instance id; 0 and nothing for an empty slot.
    static int EquippedItemForSlot(EquipmentType slot, std::string_view locationId = {});
    static Ptr<EquipmentState> EquipmentStateForItem(int instanceId, std::string_view locationId = {});
    static Ptr<EquipmentState> EquippedItemStateForSlot(EquipmentType slot, std::string_view locationId = {});

    // Whether the one who wears it walks faster.
    static bool EquipmentHasSpeedModifier(const EquipmentSetting& setting);

    // The player has looked at gear of this kind.
    static bool HasSeenEquipment(std::string_view key, RarityLevels rarity, std::string_view locationId = {});
    static void TrackEquipmentAsSeen(std::string_view key, RarityLevels rarity,
                                     std::string_view locationId = {});
    static bool HasUnviewedEquipment();
    static bool HasEquipmentToLevelUp();
};
