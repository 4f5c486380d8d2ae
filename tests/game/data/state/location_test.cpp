/*
 * Checks a location and what it holds: cash, customers and workers, improvements, product
 * stations, plots and worn gear. Here() is the location the player is at, while others are reached
 * through FindOrCreateLocationState. Most numbers follow from rows in the test configuration
 * combined with levels and multipliers in the state, so a changed row changes the expected values.
 * Several tests write levels or cash directly to reach a case without playing up to it.
 */
#include "game/data/config/equipment_type.h"
#include "game/data/state/equipment_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/data/state/improvement_state.h"
#include "game/gear/equipment_inventory_manager.h"
#include "tests/game/data/state/player_test.h"

class LocationTest : public PlayerTest {
protected:
    LocationTest() { Begin(); }
};

TEST_F(LocationTest, CashIsAddedAndSpentInWholes) {
    struct Case {
        double cash, price;
        bool isPaid;
        double left;
    };
    // The price is rounded down and 99.5 in cash counts as 100, so a price of 100.9 is paid and
    // leaves 0. A negative price succeeds without adding cash, and one that is no number is
    // refused.
    for (auto [cash, price, isPaid, left] :
         {Case{99.5, 100.9, true, 0}, Case{99, 100, false, 99}, Case{50, 10.7, true, 40},
          Case{7, -3, true, 7}, Case{7, std::nan(""), false, 7}}) {
        Here()._SetCash(cash);
        EXPECT_EQ(Here().DeductCash(price), isPaid) << price;
        EXPECT_EQ(Here().Cash(), left) << price;
    }
    double infinity = std::numeric_limits<double>::infinity(), most = std::numeric_limits<double>::max();
    Here()._SetCash(1);
    // One such value would spoil the balance for good, since whatever is added to NaN or infinity
    // stays so. They are ignored, also in LifeTimeEarning.
    for (double nothing : {std::nan(""), infinity, -5.0}) Here().AddCash(nothing);
    EXPECT_EQ(Here().LifeTimeEarning, 0);
    EXPECT_EQ(Here().Cash(), 1);
    Here().AddCash(most);
    // The sum would be infinity in a double, so the balance stops at the largest finite value.
    Here().AddCash(most);
    EXPECT_EQ(Here().Cash(), most);
}

TEST_F(LocationTest, CashEarnedElsewhereWaitsThere) {
    std::string added;
    GameEvents::OnCashAdded.Add(&*gameStateManager(),
                                std::function([&](const std::string& id, double amount) {
                                    added += id + ":" + std::to_string(int(amount)) + " ";
                                }));
    Here().AddCash(5);
    auto& other = *gameState()->FindOrCreateLocationState("1");
    // The player isn't at this location, so the 8 wait in UncollectedCash and no event is sent.
    // Cash keeps its starting 100, while LifeTimeEarning counts them at once.
    other.AddCash(8);
    EXPECT_EQ(added, "0:5 ");
    EXPECT_EQ(other.Cash(), 100);
    EXPECT_EQ(other.UncollectedCash, 8);
    EXPECT_EQ(other.LifeTimeEarning, 8);
}

TEST_F(LocationTest, APlaceThatIsNotConfiguredYetIsSavedOnceItIs) {
    auto early = gameState()->FindOrCreateLocationState("9");
    // Until "9" is configured, only FindOrCreateLocationState knows the early state. Later calls
    // must return the same object, or changes made through the first pointer would be lost.
    EXPECT_FALSE(gameState()->FindLocationState("9"));
    EXPECT_EQ(gameState()->FindOrCreateLocationState("9"), early);
    Configure(R"(,"levels":[{"id":"9","bid":"set.a"}])");
    EXPECT_EQ(gameState()->FindOrCreateLocationState("9"), early);
    EXPECT_EQ(gameState()->FindLocationState("9"), early);
    // The state was made without its row, so this value can only have been filled in after the
    // configuration came.
    EXPECT_EQ(early->NumCustomers, 6);
}

TEST_F(LocationTest, NobodyHasLessThanWhoComesLater) {
    int start = Here().NumCustomers;
    Here().NumCustomers = start - 1;
    // More workers than the start gives must be left alone: catching up only raises a number and
    // never lowers it.
    Here().NumWorkers += 5;
    int workers = Here().NumWorkers;
    Here().CatchUpWithNewcomers();
    EXPECT_EQ(Here().NumCustomers, start);
    EXPECT_EQ(Here().NumWorkers, workers);
}

TEST_F(LocationTest, ImprovementsSetTheirEffectAndNewPlacesStartRicher) {
    Configure(R"(,"improvements":[{"key":"cash","it":9}],
        "improvementLevels":[{"key":"cash","level":1,"value":10},{"key":"cash","level":2,"value":25}])");
    auto& improvement = *gameState()->FindOrCreateImprovementState("cash");
    improvement.Unlock();
    EXPECT_EQ(gameState()->improvementModifiersState().StartingCashValue, 10);
    improvement.AddLevel();
    EXPECT_TRUE(improvement.MaxLevelReached());
    // The second level's 25 replaces the 10 of the first, so a new location gets 100 + 25 and not
    // 135.
    EXPECT_EQ(gameState()->FindOrCreateLocationState("1")->Cash(), 125);
}

TEST_F(LocationTest, StationsGrowLevelByLevel) {
    ProductStationState& station = Station(12);
    EXPECT_EQ(station.Production(), 0);
    EXPECT_EQ(station.NumMilestonesCompleted(), 0);

    station.AddLevels(4);
    EXPECT_EQ(station.Production(), 16);
    // Level 4 has made three of the four steps from level 1 to the milestone at 5.
    EXPECT_FLOAT_EQ(station.GetNextLevelUpgradeProgress(), 0.75);
    EXPECT_EQ(station.GetUpgradePriceForNextLevels(1), 80);  // of the level that it has
    EXPECT_EQ(station.GetNextMilestoneUpgradePrice(), 80);
    Here()._SetCash(100);
    EXPECT_EQ(station.CountUpgradesCanAfford(), 1);  // at the price of the next
    // 99 would cover the 80 asked above but not the 100 of the next level.
    Here()._SetCash(99);
    EXPECT_EQ(station.CountUpgradesCanAfford(), 0);

    // The result tells whether a milestone was reached. Level 5 is one and brings a second table,
    // level 6 isn't.
    EXPECT_TRUE(station.AddLevel());
    EXPECT_EQ(station.TablesUnlocked, 2);
    EXPECT_EQ(station.Duration(), 6);
    EXPECT_FALSE(station.AddLevel());
    EXPECT_EQ(station.Level, 6);

    Here().AllProfitMultiplier = 0.5;
    // Level 6 makes 6 * 4 = 24. A factor of 0.5 is raised to 1, and with the station's own 1 it
    // becomes 1.5, which gives 36.
    EXPECT_EQ(station.Production(), 24);  // factors count from 1 on
    station.ProfitMultiplier = 1;
    EXPECT_EQ(station.Production(), 36);

    // Stops at the last level, 20. With no milestone left, the largest double stands in for the
    // price.
    station.AddLevels(50);
    EXPECT_EQ(station.Level, 20);
    EXPECT_EQ(station.TotalMilestones(), 3);
    EXPECT_EQ(station.GetNextMilestoneUpgradePrice(), std::numeric_limits<double>::max());
}

TEST_F(LocationTest, AStationsLevelsGoWithItsProduct) {
    Station(11).Level = 7;
    Station(12).Level = 3;
    // Asks for a station with a given product, as a configuration row would, and returns its
    // level. The station's id must lead to the same state afterwards.
    auto levelOf = [&](int stationId, int productId) {
        ProductStationSetting row;
        row.StationId = stationId;
        row.ProductId = productId;
        ProductStationState& station = Here().FindOrCreateProductStationState(row);
        EXPECT_EQ(Here().FindProductStationStateByStationId(stationId), &station);
        return station.Level;
    };
    // Both products move to new stations, come back, swap places and swap again. In a swap, the
    // first call meets a station that still holds the other product, whose level mustn't be lost.
    for (auto [first, second] : {std::pair(21, 22), {11, 12}, {12, 11}, {11, 12}}) {
        EXPECT_EQ(levelOf(first, 1), 7) << first;
        EXPECT_EQ(levelOf(second, 2), 3) << second;
    }
    EXPECT_EQ(levelOf(11, 3), 0);  // a new product in front of the others
    EXPECT_EQ(levelOf(12, 1), 7);
    EXPECT_EQ(levelOf(13, 2), 3);
}

TEST_F(LocationTest, PlotsGrowByTheirRows) {
    WeedPlotState &first = Here().FindOrCreateWeedPlot(1), &second = Here().FindOrCreateWeedPlot(2);
    EXPECT_TRUE(first.IsUnlocked());
    EXPECT_FALSE(second.IsUnlocked());
    EXPECT_EQ(second.UnlockCost(), 900);

    EXPECT_EQ(first.GetUpgradePriceForNextLevels(1), 30);
    // The result is true only where a level brings something: the first call raises the profit and
    // the third unlocks a table.
    EXPECT_TRUE(first.AddLevel());
    EXPECT_EQ(first.ProfitMultiplier, 0.5);
    EXPECT_FALSE(first.AddLevel());
    EXPECT_TRUE(first.AddLevel());
    EXPECT_EQ(first.TablesUnlocked, 2);
    EXPECT_FALSE(first.AddLevel());
    EXPECT_EQ(first.Level, 4);

    auto strain = EquipmentInventoryManager::AddItem("kush", RarityLevels::Epic, 1);
    first.SetAssignedWeed(strain);
    // Changing the item afterwards mustn't change the plot, which keeps the strain as it was when
    // assigned.
    strain->Rarity = RarityLevels::Common;
    EXPECT_EQ(first.AssignedWeed()->Rarity, RarityLevels::Epic);
}

TEST_F(LocationTest, WornGearCheapensStations) {
    Configure(R"(,"equipment":[{"k":"cap","t":0,"m1":"workstationcost"}],
        "equipLevels":[{"k":"cap","r":0,"m1":0.2}])");
    auto cap = EquipmentInventoryManager::AddItem("cap", RarityLevels::Common, 1);
    // Gear is worn by entering its InstanceId under its slot. AddItem alone only puts it into the
    // inventory.
    EquipmentInventoryManager::GetEquippedItemsBySlot()[EquipmentType::Hat] = cap->InstanceId;
    EXPECT_TRUE(cap->IsEquipped());
    Station(11).Level = 10;
    EXPECT_FLOAT_EQ(Station(11).GetUpgradePriceForNextLevels(1), 80);
}
