#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/config/crate_skin_type.h"
#include "game/data/config/rows.h"
#include "game/data/config/rows/loot_table_entry_setting.h"

struct BaseRewardDropSetting;

// A number of draws from one loot table. The entries of one box make up what a crate holds.
struct LootBoxEntrySetting : BaseNonComponent {
    std::string BoxId;
    std::string TableId;
    int QuantityMin = 0;
    int QuantityMax = 0;
    int UniqueLimit = 0;
    std::string CrateRarity;
    int DropChance = 0;
    ::CrateSkinType CrateSkinType = ::CrateSkinType::Crate1;

    std::string TargetLocationId;  // where the table is looked up
    bool IsLeaderboardReward = false;

    // What the player can draw there now, or the table that was made for this entry.
    Rows<LootTableEntrySetting> LootTable() const;
    void SetLootTable(std::vector<LootTableEntrySetting> rows);

    bool IsGemsEntry() const;
    bool IsBoostEntry() const;
    bool IsCrateEntry() const;
    bool IsStrainCardEntry() const;
    RarityLevels Rarity() const;

    // Draws that come to the reward; none for a kind that no crate holds.
    static LootBoxEntrySetting CreateFromEventReward(const BaseRewardDropSetting& reward, std::string boxId,
                                                     ::CrateSkinType crateSkin);

    static void Fields(auto& f) {
        using S = LootBoxEntrySetting;
        f("i", &S::BoxId)("t", &S::TableId)("qm", &S::QuantityMin)("qx", &S::QuantityMax);
        f("sl", &S::UniqueLimit)("cr", &S::CrateRarity)("dc", &S::DropChance)("s", &S::CrateSkinType);
    }

private:
    std::optional<Rows<LootTableEntrySetting>> madeTable;
};

// How many cards of each rarity a crate gives.
struct LootBoxCardSummary {
    int CommonCards = 0, RareCards = 0, EpicCards = 0, LegendaryCards = 0, MythicCards = 0, PerfectCards = 0;

    int AllCards() const;
};

// A crate as it is opened, put together anew each time.
struct LootBoxSetting {
    std::string Id;
    std::vector<LootBoxEntrySetting> BoxEntries;
    std::string CratePrefab;  // a template that replaces the look's own
    std::string TargetLocationId;

    ::CrateSkinType CrateSkinType() const {
        return BoxEntries.empty() ? ::CrateSkinType::Crate1 : BoxEntries.front().CrateSkinType;
    }
    int DropCount() const { return static_cast<int>(BoxEntries.size()); }
    bool HasStrainCards() const;
    LootBoxCardSummary CardDropSummary() const;
};
