#pragma once

#include "game/data/config/rows/loot_box_setting.h"
#include "game/data/state/loot_drop_data.h"

// Rolls what a crate holds. Nothing is the player's before a drop is awarded.
class LootDropController : public GameAccess {
public:
    static LootDropController ForLootBox(const LootBoxSetting& lootBox, std::string_view locationIdContext);

    // Replaces what was rolled before.
    void Assign(const LootBoxSetting& boxSetting, std::string_view locationIdContext);

    std::vector<Shared<LootDropData>> DropsAvailable;  // in the order in which they were first drawn
    ::LootBoxSetting LootBoxSetting;
    std::string LocationIdContext;
    int DropsAvailableCount() const { return int(DropsAvailable.size()); }
    bool HasDropAvailable() const { return !DropsAvailable.empty(); }

    // The rows of a table that the player can draw at a place, or at the current location.
    static Rows<LootTableEntrySetting> FindPlayerLootTable(std::string_view tableId,
                                                           std::string_view locationId = {});
    static Ptr<const LootTableEntrySetting> RandomDropFromLootTable(std::string_view tableId,
                                                                    std::string_view locationId = {});
    // A row that was drawn for a place, wherever the player is by now.
    static Ptr<const LootTableEntrySetting> FindEntry(std::string_view entryId, std::string_view locationId);

private:
    void Draw(const LootBoxEntrySetting& boxEntry, const Rows<LootTableEntrySetting>& table);
    Ptr<LootDropData> FindDrop(std::string_view entryId, bool isLeaderboardReward) const;
};
