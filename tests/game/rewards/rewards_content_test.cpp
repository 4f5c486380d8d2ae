/*
 * Checks the rewards in the shipped content: names must lead to existing rows, crates must have
 * something to drop, and the schedules must be complete. The crates are walked once for the main
 * game and once for the first event, since each has its own list of boxes.
 */
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/state/loot_drop_controller.h"
#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryNameInRewardsIsKnown) {
    // The value of a daily reward is looked up by its type, boosts in one table and cards in
    // another. Those of type Crate are checked in the last test.
    ExpectRowsExist({
        {"freeChestSchedule.lb", "lootBoxes.i"},
        {"freeEventChestSchedule.lb", "lootBoxes.i"},
        {"lootBoxes.t", "lootTables.tid"},
        {"dailyRewards.rv", "consumableBoosts.k", "rt", "Boost"},
        {"dailyRewards.rv", "lootTables.tid", "rt", "Card"},
    });
}

TEST_F(ContentTest, EveryCrateHoldsSomething) {
    for (std::string location : {"0", shipped.Events[0].Key.c_str()}) {
        game().CurrentLocationId = location;
        // The settings are told of the new location before the boxes are looked up, because
        // FindLootBox is given only the box id.
        GameEvents::Trigger_LocationChanged();
        const auto& boxes =
            location == "0" ? shipped.LootBoxes : shipped.Events[0].BalanceSettings()->EventLootBoxes;
        for (const LootBoxEntrySetting& entry : boxes) {
            SCOPED_TRACE(entry.BoxId);
            auto box = settings.FindLootBox(entry.BoxId);
            EXPECT_TRUE(LootDropController::ForLootBox(box, location).HasDropAvailable());
            for (const LootTableEntrySetting* row : entry.LootTable())
                EXPECT_NE(row->DropType(), LootDropTypes::None) << row->EntryId;
        }
    }
}

TEST_F(ContentTest, FreeCratesAndDailyRewardsHaveNoGaps) {
    // The schedule needs both kinds: some crates that come once and some that do not.
    EXPECT_TRUE(std::ranges::any_of(shipped.FreeChestSchedule, &CrateScheduleSetting::IsOneTime));
    EXPECT_FALSE(std::ranges::all_of(shipped.FreeChestSchedule, &CrateScheduleSetting::IsOneTime));
    // Exactly one reward for each day from 1 to 30, so a gap and a duplicate both fail.
    for (int day = 1; day <= 30; ++day)
        EXPECT_EQ(std::ranges::count(shipped.DailyRewards, day, &DailyRewardSetting::Day), 1) << day;
    for (const DailyRewardSetting& day : shipped.DailyRewards) {
        if (day.RewardType != "Crate") continue;
        EXPECT_TRUE(day.RewardValue == "Crate1" || day.RewardValue == "Crate2" || day.RewardValue == "Crate3")
            << day.Key << " gives a crate that has no box";
    }
    ExpectAboveZero({"maxFreeCrates"});
}
