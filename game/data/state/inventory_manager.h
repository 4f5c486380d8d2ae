#pragma once

#include "engine/data/ordered_map.h"
#include "game/core/singleton.h"

// What the player holds for later, as counts by key: boosts, kept crates and the like.
class InventoryManager : public Singleton<InventoryManager> {
public:
    static OrderedMap<std::string, int>& InventoryState();

    static void AddItem(const std::string& key, int amount);
    // False, and nothing taken, when there are fewer.
    static bool DeductItem(const std::string& key, int amount);
    static int CountItem(std::string_view key);
    // Of all the rows of a table, by their keys.
    static int CountHeld(const auto& rows) {
        int count = 0;
        for (auto& row : rows) count += CountItem(row.Key);
        return count;
    }
    static bool HasItem(std::string_view key, int amount) { return CountItem(key) >= amount; }
    static void RemoveItem(std::string_view key);
};
