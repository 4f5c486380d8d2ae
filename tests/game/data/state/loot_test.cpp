/*
 * Checks how loot boxes are drawn, awarded and saved. Open() makes a box with one entry, and
 * LootDropController draws from the table it names as soon as it is built, so the drops are fixed
 * before Award() is called. A drop refers to its table row by id and finds the item, boost or gear
 * behind it through the configuration. Therefore some tests take rows away or change the place
 * between drawing and claiming.
 */
#include "engine/data/record.h"
#include "game/data/config/equipment_type.h"
#include "game/data/state/event_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/data/state/loot_drop_controller.h"
#include "game/gear/equipment_inventory_manager.h"
#include "tests/game/data/state/player_test.h"

class LootTest : public PlayerTest {
protected:
    LootTest() {
        // The rows of "mixed" differ only in id and weight. "c" has weight 0 and must never come
        // up.
        eventTables = R"(,"items":[{"k":"cap_Rare","s":"cap","it":"EquipmentCard","ir":1}],
            "consumableBoosts":[{"k":"profit"}],
            "equipment":[{"k":"cap","t":0}],
            "lootTables":[{"eid":"any-gems","tid":"gems","qm":1,"qx":1,"w":1},
                {"eid":"caps","tid":"gear","iv":"cap_Rare","qm":1,"qx":1,"w":1},
                {"eid":"own","tid":"own","iv":"cap_Rare","qm":1,"qx":1,"w":1,"u":1},
                {"eid":"boost","tid":"boosts","iv":"profit","qm":2,"qx":2,"w":1},
                {"eid":"a","tid":"mixed","iv":"cap_Rare","qm":1,"qx":3,"w":5},
                {"eid":"b","tid":"mixed","iv":"cap_Rare","qm":1,"qx":3,"w":5},
                {"eid":"c","tid":"mixed","iv":"cap_Rare","qm":1,"qx":3,"w":0}])";
        Configure(eventTables);
        Begin();
    }

    // A box of one entry.
    LootDropController Open(const std::string& tableId, int min, int max, int uniqueLimit = 0) {
        LootBoxSetting box;
        auto& entry = box.BoxEntries.emplace_back();
        entry.TableId = tableId;
        entry.QuantityMin = min;
        entry.QuantityMax = max;
        entry.UniqueLimit = uniqueLimit;
        // The drops belong to location "0", wherever the player is when they are claimed.
        return LootDropController::ForLootBox(box, "0");
    }
};

TEST_F(LootTest, DrawsOfOneRowAddUp) {
    auto box = Open("gems", 50, 50);
    ASSERT_EQ(box.DropsAvailableCount(), 1);
    // Fifty draws of the same row make one drop worth 50 and not fifty drops.
    EXPECT_EQ(box.DropsAvailable[0]->DroppedValue, 50);
    box.DropsAvailable[0]->Award();
    EXPECT_EQ(gameState()->mFreeGems, 100);
    // No draws or an unknown table give an empty box instead of an error.
    EXPECT_FALSE(Open("gems", 0, 0).HasDropAvailable());
    EXPECT_FALSE(Open("no such table", 3, 3).HasDropAvailable());
}

TEST_F(LootTest, CountsAmountsAndRowsAreDrawnByChance) {
    std::map<int, int> draws;
    std::map<double, int> amounts;
    for (int i = 0; i < 2000; ++i) {
        // The upper bound for the number of draws is left out: 1 to 3 gives 1 or 2, each about
        // half of the time.
        ++draws[int(Open("gems", 1, 3).DropsAvailable[0]->DroppedValue)];
        auto box = Open("mixed", 1, 1);
        EXPECT_NE(box.DropsAvailable[0]->LootTableEntryId, "c");
        ++amounts[box.DropsAvailable[0]->DroppedValue];
        // Nine draws could bring both "a" and "b", but the limit of 1 holds them to a single row.
        EXPECT_EQ(Open("mixed", 9, 9, 1).DropsAvailableCount(), 1);
    }
    EXPECT_NEAR(draws[1], 1000, 150);
    EXPECT_NEAR(draws[2], 1000, 150);
    // Amounts from 1 to 3 are drawn evenly as fractions and then rounded. 2 takes the range from
    // 1.5 to 2.5, twice as much as 1 or 3, hence 500, 1000 and 500. The margins are more than six
    // standard deviations, so chance hardly ever fails the test.
    EXPECT_NEAR(amounts[1], 500, 120);
    EXPECT_NEAR(amounts[2], 1000, 150);
    EXPECT_NEAR(amounts[3], 500, 120);
}

TEST_F(LootTest, SomeCardsComeOnlyToOwnersOfTheGear) {
    EXPECT_FALSE(Open("own", 1, 1).HasDropAvailable());
    // The row in "own" has "u" 1 and is drawn only if the player owns the gear, so a cap is
    // awarded first.
    Open("gear", 1, 1).DropsAvailable[0]->Award();
    EXPECT_TRUE(Open("own", 1, 1).HasDropAvailable());
}

TEST_F(LootTest, ACardOfNothingKnownIsNotDrawn) {
    // A row names an item, and the item names the equipment. Each round leaves out one of the two.
    for (const char* known : {R"(,"equipment":[{"k":"cap","t":0}])",
                              R"(,"items":[{"k":"cap_Rare","s":"cap","it":"EquipmentCard","ir":1}])"}) {
        eventTables = std::string(known) +
                      R"(,"lootTables":[{"eid":"caps","tid":"gear","iv":"cap_Rare","qm":1,"qx":1,"w":1}])";
        Configure(eventTables);
        EXPECT_FALSE(Open("gear", 1, 1).HasDropAvailable()) << known;
    }
}

TEST_F(LootTest, BoostsAreHeldForLater) {
    Open("boosts", 3, 3).DropsAvailable[0]->Award();
    // Three draws of two boosts each.
    EXPECT_EQ(InventoryManager::CountItem("profit"), 6);
}

// Rolled in the main game, saved with a goal, and claimed at an event that has tables of its own.
TEST_F(LootTest, ADropBelongsToThePlaceItWasWonFor) {
    // Only the amount, the row's id and the location are saved. The rest is looked up again when
    // the drop is claimed, so those ids must stay valid.
    std::string saved = ToJson(*Open("gear", 2, 2).DropsAvailable[0]);
    EXPECT_EQ(saved, R"({"dv":2.0,"leid":"caps","lic":"0"})");
    LootDropData drop;
    ASSERT_TRUE(FromJson(saved, drop));

    AddEvent("event_a", StartTime - 10, 3, R"(,"lootTables":[])");
    gameState()->CurrentLocationId = "event_a";
    // The player is at the event now, but the saved location "0" decides: the row is still found
    // and both caps go into the main game's inventory.
    drop.Award();
    EXPECT_EQ(gameState()->EquipmentInventory.size(), 2);
    EXPECT_TRUE(gameState()->FindEventState("event_a")->EquipmentInventory.empty());
    EXPECT_EQ(drop.AwardedEquipmentState->Rarity, RarityLevels::Rare);

    LootDropData gone;
    gone.LootTableEntryId = "no such row";
    // A saved drop may outlive its row. There is nothing to compare, claiming it just has to
    // return.
    gone.Award();
}
