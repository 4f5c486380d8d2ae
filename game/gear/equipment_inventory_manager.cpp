/*
 * Keeps the player's gear: a list of pieces, a map from each slot to the InstanceId of the piece
 * worn there, and marks of what he has seen. The main game and the events have separate sets;
 * EventAt decides which is meant, and an empty location is the current one. A worn piece is found
 * in two steps, from slot to id and from id to piece, so map and list have to agree. Changes are
 * told through GameEvents, and equipping and merging go to analytics as well.
 */
#include "game/gear/equipment_inventory_manager.h"

#include "game/app/analytics_manager.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"

namespace {

// The event that a place belongs to; nothing for the main game.
Ptr<EventState> EventAt(std::string_view locationId) {
    return locationId.empty() ? EventManager::CurrentLocationEventState()
                              : EventManager::LocationEventState(locationId);
}

// The marks of what the player has looked at.
TextList& SeenAt(std::string_view locationId) {
    auto event = EventAt(locationId);
    return event ? event->SeenEquipmentList : GameAccess::gameState()->SeenEquipmentList;
}

// Rarity is part of the mark, so an item seen in one rarity still counts as new in another.
std::string MarkOf(std::string_view key, RarityLevels rarity) {
    return std::string(key) + "_" + EnumName(rarity);
}

// Strains lie in the same inventory, and a piece may have lost its configuration; neither counts
// as gear.
bool IsGear(const EquipmentState& item) {
    auto setting = item.Setting();
    return setting && setting->EquipmentType != EquipmentType::Strain;
}

void TellOfChange() {
    GameEvents::Trigger_OnEquippedItemChange();
    GameEvents::Trigger_MainCharacterAppearanceChange();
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

// Looks at the current location only, and leaves out pieces whose configuration is gone.
std::vector<Shared<EquipmentState>> EquipmentInventoryManager::BySlot(std::span<const EquipmentType> slots) {
    std::vector<Shared<EquipmentState>> found;
    for (auto& item : GetInventory())
        if (auto setting = item->Setting())
            if (std::ranges::find(slots, setting->EquipmentType) != slots.end()) found.push_back(item);
    return found;
}

Ptr<EquipmentState> EquipmentInventoryManager::AddItem(std::string_view key, RarityLevels rarity, int count,
                                                       std::string_view locationId) {
    auto& inventory = GetInventory(locationId);
    Ptr<EquipmentState> last;
    // Each copy is a piece of its own, and the event below comes once for the whole batch. With a
    // count of 0, or a key that yields nothing, the result is null.
    while (count-- > 0)
        if (auto item = EquipmentState::InitializeNew(key, rarity)) last = inventory.emplace_back(item);
    GameEvents::Trigger_OnEquipmentInventoryChange();
    return last;
}

void EquipmentInventoryManager::RemoveItem(EquipmentState& item) {
    // Holds the piece through the erase, as the list may own the last other share and the caller
    // passes only a reference.
    Shared<EquipmentState> kept{Ptr(&item)};
    // The slot is cleared first, so that it doesn't name a piece that has already left the list.
    if (item.IsEquipped()) UnequipSlot(item.Setting()->EquipmentType);
    if (std::erase(GetInventory(), kept) > 0) GameEvents::Trigger_OnEquipmentInventoryChange();
}

void EquipmentInventoryManager::EquipItem(const EquipmentState& item, std::optional<EquipmentType> slot,
                                          std::string_view locationId) {
    auto setting = item.Setting();
    if (!slot && !setting) return;
    // Hat is never really taken: without a slot, the check above has made sure of a setting.
    EquipmentType worn = slot.value_or(setting ? setting->EquipmentType : EquipmentType::Hat);
    auto& equipped = GetEquippedItemsBySlot(locationId);
    equipped.erase(worn);
    // A slot has room for one id, so the piece worn before is taken off but stays in the
    // inventory.
    equipped[worn] = item.InstanceId;
    if (setting && EquipmentHasSpeedModifier(*setting)) GameEvents::Trigger_OnWalkSpeedChanged();
    TellOfChange();
    analyticsManager()->Send("equip", {{"equipment_id", std::string(item.Key)},
                                       {"equipment_slot", EnumName(worn)},
                                       {"equipment_rarity", int(item.Rarity)}});
}

void EquipmentInventoryManager::UnequipSlot(EquipmentType slot, std::string_view locationId) {
    if (GetEquippedItemsBySlot(locationId).erase(slot)) TellOfChange();
}

// The kept piece rises to its next rarity and the other two are used up, all at the current
// location. Its configuration has to be known.
void EquipmentInventoryManager::Merge(EquipmentState& kept, EquipmentState& second, EquipmentState& third) {
    const EquipmentSetting& setting = *kept.Setting();
    // Has to be asked before RemoveItem, which empties the slot.
    bool replacesWorn = second.IsEquipped() || third.IsEquipped();
    kept.Rarity = kept.NextRarity();
    RemoveItem(second);
    RemoveItem(third);
    // The kept piece takes over the slot of a used one, and EquipItem tells of its speed as well.
    // If it was worn all along, the slot stays the same and just the speed may have changed with
    // the rarity.
    if (replacesWorn)
        EquipItem(kept);
    else if (kept.IsEquipped() && EquipmentHasSpeedModifier(setting))
        GameEvents::Trigger_OnWalkSpeedChanged();
    analyticsManager()->Send("equipment_merge", {{"equipment_id", std::string(kept.Key)},
                                                 {"rarity", int(kept.Rarity)},
                                                 {"slot", int(setting.EquipmentType)}});
}

int EquipmentInventoryManager::CountItem(std::string_view key, RarityLevels rarity) {
    return int(std::ranges::count_if(GetInventory(),
                                     [&](auto& item) { return item->Key == key && item->Rarity == rarity; }));
}

bool EquipmentInventoryManager::DoesPlayerHaveItem(std::string_view itemId) {
    // An id such as "hat_2" is looked up as "hat", and one without "_" as a whole; the rarity
    // doesn't matter.
    std::string_view key = itemId.substr(0, itemId.find('_'));
    return std::ranges::any_of(GetInventory(), [&](auto& item) { return item->Key == key; });
}

int EquipmentInventoryManager::EquippedItemForSlot(EquipmentType slot, std::string_view locationId) {
    const int* instanceId = GetEquippedItemsBySlot(locationId).Find(slot);
    // 0 stands for an empty slot, and EquipmentStateForItem turns it away.
    return instanceId ? *instanceId : 0;
}

Ptr<EquipmentState> EquipmentInventoryManager::EquipmentStateForItem(int instanceId,
                                                                     std::string_view locationId) {
    if (instanceId > 0)
        for (auto& item : GetInventory(locationId))
            if (item->InstanceId == instanceId) return item;
    // This is also the answer for an id whose piece is no longer in the list.
    return nullptr;
}

Ptr<EquipmentState> EquipmentInventoryManager::EquippedItemStateForSlot(EquipmentType slot,
                                                                        std::string_view locationId) {
    return EquipmentStateForItem(EquippedItemForSlot(slot, locationId), locationId);
}

bool EquipmentInventoryManager::EquipmentHasSpeedModifier(const EquipmentSetting& setting) {
    constexpr auto speed = EquipmentModifierType::MoveSpeed;
    return setting.Modifier1() == speed || setting.Modifier2() == speed || setting.Modifier3() == speed;
}

bool EquipmentInventoryManager::HasSeenEquipment(std::string_view key, RarityLevels rarity,
                                                 std::string_view locationId) {
    auto& seen = SeenAt(locationId);
    return std::ranges::find(seen, MarkOf(key, rarity)) != seen.end();
}

void EquipmentInventoryManager::TrackEquipmentAsSeen(std::string_view key, RarityLevels rarity,
                                                     std::string_view locationId) {
    SeenAt(locationId).push_back(MarkOf(key, rarity));
}

bool EquipmentInventoryManager::HasUnviewedEquipment() {
    return std::ranges::any_of(GetInventory(), [](auto& item) {
        // What is worn counts as viewed, even without a mark.
        return IsGear(*item) && !item->IsEquipped() && !HasSeenEquipment(item->Key, item->Rarity);
    });
}

bool EquipmentInventoryManager::HasEquipmentToLevelUp() {
    return std::ranges::any_of(GetInventory(), [](auto& item) { return IsGear(*item) && item->CanLevel(); });
}
