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
};
