/*
 * Keeps item counts by key in the game state. AddItem and DeductItem announce the change, while
 * RemoveItem drops the whole entry silently.
 */
#include "game/data/state/inventory_manager.h"

#include "game/core/game_events.h"
#include "game/data/state/balances.h"
#include "game/data/state/game_state.h"

OrderedMap<std::string, int>& InventoryManager::InventoryState() {
    return gameState()->InventoryState.Create();
}

void InventoryManager::AddItem(const std::string& key, int amount) {
    Grow(InventoryState()[key], amount);
    GameEvents::Trigger_InventoryChanged(key, amount);
}

bool InventoryManager::DeductItem(const std::string& key, int amount) {
    // Checked before anything changes: holding 3, a request for 5 fails and leaves 3.
    if (CountItem(key) < amount) return false;
    AddItem(key, -amount);
    return true;
}

int InventoryManager::CountItem(std::string_view key) {
    // Find adds no entry for an unknown key, as the brackets in AddItem would.
    const int* count = InventoryState().Find(key);
    return count ? *count : 0;
}

void InventoryManager::RemoveItem(std::string_view key) { InventoryState().erase(key); }
