#pragma once

#include "game/data/config/rarity_levels.h"
#include "game/data/state/equipment_state.h"

enum class LootDropTypes;
struct LootTableEntrySetting;

// One thing rolled from a loot table: what it is, how much of it, and the place it was won for.
class LootDropData : public SavedRecord {
public:
    LootDropData() = default;
    // Without a place it belongs to the current location.
    explicit LootDropData(std::string_view lootSource, std::string_view locationIdContext = {});

    OrNull<std::string> LootSource;
    double DroppedValue = 0;
    OrNull<std::string> LootTableEntryId;
    OrNull<std::string> LocationIdContext;
    bool IsLeaderboardReward = false;
    Shared<EquipmentState> AwardedEquipmentState;  // the last piece of gear that the award has made

    static void Fields(auto& f) {
        using S = LootDropData;
        f("dv", &S::DroppedValue)("leid", &S::LootTableEntryId)("lic", &S::LocationIdContext);
    }

    // A drawn row and how much of it; without a place it belongs to the current location.
    void Assign(Ptr<const LootTableEntrySetting> entry, std::string_view locationIdContext,
                bool assignRandomDropValue);
    // Draws the row too. Nothing changes when the player can draw none.
    void AssignFromLootTable(std::string_view lootTableId, std::string_view locationIdContext = {},
                             bool assignRandomDropValue = true);
    // Rolls an amount of the row and adds it.
    void AssignDroppedValue();

    // The row is looked up after a restart; it can be gone from the configuration.
    Ptr<const LootTableEntrySetting> LootEntry();
    LootDropTypes LootDropType();
    RarityLevels Rarity();
    int DroppedValueCeil() const;
    int DroppedValueFloor() const;
    // The key of the gear on a gear card, else empty.
    std::string LootDropItemId();

    std::string ToString();

    // Gives it to the player.
    void Award();

private:
    void AwardGear(int amount);

    Ptr<const LootTableEntrySetting> entry;
};
