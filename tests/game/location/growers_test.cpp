/*
 * Plays the growing side of the harvest shop from end to end: gardeners trim plants at a plot and
 * leave buds on the rack, and chefs claim them there for orders. The fixture starts a shop and a
 * player and gives the tests shortcuts to plots, rack and gear. Gear, cash and plot levels live in
 * shared state, so most tests change that state and then let time run until the scene shows the
 * result. Pointers to buds and sprites serve as identity throughout. The last test leaves the
 * plots aside and drives a single potted plant.
 */
#include "engine/data/record.h"
#include "engine/draw/image.h"
#include "engine/text/text_renderer.h"
#include "engine/ui/button.h"
#include "game/core/asset_manager.h"
#include "game/core/game_events.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/state/product_station_state.h"
#include "game/data/state/weed_plot_state.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/location/location_scene.h"
#include "game/location/order_shelf.h"
#include "game/location/plots/plot_plant.h"
#include "game/location/plots/strain_grow_control.h"
#include "game/location/plots/trimmed_bud_info.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/plots/weed_plot_upgrade_tooltip.h"
#include "game/location/plots/weed_shelf.h"
#include "game/location/plots/weed_station_upgrade_button.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_table.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/people/worker_base.h"
#include "tests/support/game_test.h"
#include "tests/support/perfect_products.h"
#include "tests/support/player.h"
#include "tests/support/test_shop.h"

namespace {

// The Harvest Market on its first day. Nobody comes before a station is open.
class GrowersTest : public GameTest {
protected:
    // Members are built before this body runs, so shop and player are both in place for the first
    // tenth of a second.
    GrowersTest() { Play(0.1); }

    WeedPlot& Plot(int id) { return *shop.Scene().Plots().FindWeedPlotById(id); }
    WeedShelf& Rack() { return *shop.Scene().BudShelves().FindWeedShelfFor("Chef"); }
    // A chef who takes a bud lowers this count, so tests that need an exact number keep customers
    // away or check before a station opens.
    int Buds() {
        return int(std::ranges::count_if(Rack().AllShelfSlots(), [](auto& slot) { return slot->IsFilled; }));
    }
    // Sprites are compared by address: a match means the plant shows the very asset that Picture
    // finds under the name.
    const Sprite* PlantOn(int plot) { return Plot(plot).GetBelow<PlotPlant>(true)->Renderer().sprite(); }
    const Sprite* Picture(std::string_view name) { return shop.assetManager()->FindSprite(name); }

    static void Equip(std::string_view key, RarityLevels rarity = RarityLevels::Common) {
        EquipmentInventoryManager::EquipItem(*EquipmentInventoryManager::AddItem(key, rarity, 1));
    }
    // Puts on a cap that has been given this effect.
    void Wear(const std::string& effect, float share) {
        // The rows of the loaded settings are rewritten in place, hence the const casts. There is
        // one row for the cap, so a second call replaces the earlier effect instead of adding to
        // it. ASSERT_TRUE leaves only this helper if the JSON does not parse; the calling test
        // would go on without the cap.
        auto settings = shop.gameSettingsManager();
        ASSERT_TRUE(FromJson(R"({"m1": ")" + effect + R"("})",
                             const_cast<EquipmentSetting&>(*settings->FindEquipment("cap"))));
        const_cast<EquipmentLevelSetting&>(*settings->FindEquipmentLevelSetting("cap", RarityLevels::Common))
            .Modifier1Value = share;
        Equip("cap");
    }
    // Read as a chance, this fails about once in a hundred thousand rolls, so tests may treat it
    // as certain.
    static constexpr float Always = 0.99999f;

    TestShop shop{"harvest"};
    Player player;
};

}  // namespace

TEST_F(GrowersTest, ABudGoesFromThePlotToACustomerAndAPerfectOnePaysMore) {
    Wear("PerfectTrimChance", Always);
    WaitUntil([&] { return Buds() == 1; }, 120);
    // Keeping the shared bud lets the test recognise the same object on the order shelf later,
    // after it has left the rack.
    Shared<TrimmedBudInfo> bud = Rack().AllShelfSlots().front()->TrimmedBud;
    EXPECT_EQ(bud->Picture(), Picture("Strain3-Bud"));
    EXPECT_TRUE(bud->IsPerfect);

    // Opening the station only now keeps customers away while the bud is examined. Cash is read
    // after the unlock, so whatever unlocking does to it stays out of the difference.
    shop.Unlock(1);
    double cash = shop.Location().Cash();
    auto& tickets = shop.Scene().orderShelf()->AllShelfSlots();
    WaitUntil([&] { return std::ranges::any_of(tickets, [&](auto& one) { return one->TrimmedBud == bud; }); },
              60);
    WaitUntil([&] { return shop.Location().Cash() > cash; });
    // The wait ends at the first rise in cash, so the difference is one sale, and it has to match
    // the price of a perfect product exactly.
    EXPECT_EQ(shop.Location().Cash() - cash, PerfectProducts::PriceAt(*shop.Scene().AllStations()[0]));
}

TEST_F(GrowersTest, AGardenerWaitsAtAFullShelfAndGoesOnWhenThereIsRoom) {
    WorkerBase& gardener = *shop.Scene().ActiveGardeners().front();
    WaitUntil([&] { return gardener.CurrentState() == "WaitForShelfSpace"; }, 600);
    EXPECT_EQ(Buds(), 8);
    // Withdrawing does two jobs: it shows that a bud trimmed without gear is not perfect, and it
    // frees a slot. Five seconds are short against the 600 allowed for filling the rack, so the
    // gardener has to react to the free slot.
    EXPECT_FALSE(WeedShelf::WithdrawWeed(*Rack().AllShelfSlots().back())->IsPerfect);
    WaitUntil([&] { return Buds() == 8; }, 5);
}

TEST_F(GrowersTest, GardenersWhoWaitStandApart) {
    shop.Scene().SpawnGardener({});
    shop.Scene().SpawnGardener({});
    auto gardeners = shop.Scene().WorkersByRole("Gardener");
    WaitUntil([&] { return Buds() == 8; }, 600);
    // The rack is full by now; the extra 20 seconds give the other gardeners time to finish and
    // walk to where they wait.
    Play(20);
    // Each pair is compared in both directions. The identity test comes first because a gardener's
    // distance from itself is 0.
    for (auto& one : gardeners)
        for (auto& other : gardeners)
            EXPECT_TRUE(one == other || one->DistanceFrom(other->object().Position()) > 50);
}

TEST_F(GrowersTest, GearDoublesBudsAndShortensTheTrim) {
    shop.Location().NumCustomers = 0;  // or a chef takes the first bud
    StationTable& bed = *Plot(1).FirstTable();
    double plain = bed.Duration();
    Wear("DoubleBud", Always);
    WaitUntil([&] { return Buds() == 2; }, 120);
    auto& slots = Rack().AllShelfSlots();
    // A doubled harvest puts one shared bud into two slots, so pointers tell harvests apart: slots
    // 0 and 1 match, while slot 2 comes from the next trim.
    EXPECT_EQ(slots[0]->TrimmedBud, slots[1]->TrimmedBud);
    WaitUntil([&] { return Buds() == 3; }, 120);
    EXPECT_NE(slots[1]->TrimmedBud, slots[2]->TrimmedBud);

    Wear("HarvestSpeed", 0.25f);
    // A share of 0.25 takes a quarter off the time: a trim of 4 seconds would last 3.
    EXPECT_NEAR(bed.Duration(), plain * 0.75, 1e-4);
    Wear("InstantHarvest", Always);
    shop.Location().TrimSpeedMultipliers.push_back(0.5f);
    EXPECT_NEAR(bed.Duration(), 0.005, 1e-6);
    // The usual duration leaves the instant harvest out but keeps the location's multiplier of
    // 0.5. The earlier 0.25 no longer counts because Wear has overwritten it, so the result is
    // half of plain and not 0.375 of it.
    EXPECT_NEAR(bed.UsualTrimDuration(), plain * 0.5, 1e-4);
}

TEST_F(GrowersTest, GearTellsOfTheHarvestOnlyWhereThereIsOne) {
    Wear("DoubleBud", Always);
    // A new state is built on each call, so the effect is worked out for the location the player
    // is in at that moment.
    auto told = [] {
        return EquipmentState::InitializeNew("cap", RarityLevels::Common)->Effects()[0].Modifier;
    };
    EXPECT_EQ(told(), EquipmentModifierType::DoubleBud);
    TestShop::TravelTo("0");
    EXPECT_EQ(told(), EquipmentModifierType::None);
}

TEST_F(GrowersTest, ChefsWhoHadToWaitGetTheirBudsInTurn) {
    WorkerBase &first = *shop.Scene().ActiveChefs()[0], &second = *shop.Scene().ActiveChefs()[1];
    // The refused claim is what makes this chef the first to wait; the order of claims further
    // down rests on it.
    EXPECT_FALSE(Rack().ClaimFilledShelf(first));
    EXPECT_NEAR(Distance(Rack().GetWaitPos(first), Rack().GetWaitPos(second)), 100, 1);
    // No time is played in this test, so gardeners and chefs cannot touch the rack between the
    // steps. Each bud needs a claimed slot before it can be delivered.
    for (int i = 0; i < 3; ++i)
        WeedShelf::DeliverWeed(*Rack().ClaimAvailableShelf(), std::make_shared<TrimmedBudInfo>());

    auto& slots = Rack().AllShelfSlots();
    // Three buds are ready, yet the second chef is refused because the first has waited longer. A
    // chef who never waited is not held back and gets slot 0; then the two are served in turn from
    // slots 1 and 2.
    EXPECT_FALSE(Rack().ClaimFilledShelf(second));
    EXPECT_EQ(Rack().ClaimFilledShelf(shop.Scene().SpawnChef()), slots[0]);
    EXPECT_EQ(Rack().ClaimFilledShelf(first), slots[1]);
    EXPECT_EQ(Rack().ClaimFilledShelf(second), slots[2]);
}

TEST_F(GrowersTest, APlotIsBoughtAndBuiltUpByTapsAndOutlastsARestart) {
    EXPECT_TRUE(Plot(1).IsUnlocked());
    player.Reach(Plot(2).object().Position().XY());
    Play(0.4);
    SavePicture("plot-locked");
    EXPECT_FALSE(StationUnlockTooltip::Instance()->UnlockButton->Interactable());
    // Exactly the price is added, so a balance of 0 after the tap shows that it was taken once and
    // that nothing was there before.
    shop.Location().AddCash(Plot(2).weedPlotState().UnlockCost());
    Tap(StationUnlockTooltip::Instance()->UnlockButton->object());
    EXPECT_EQ(shop.Location().Cash(), 0);
    EXPECT_EQ(Plot(2).NumUnlockedTables(), 1);
    EXPECT_FALSE(Plot(2).BadgeRoot->ActiveInTree());

    shop.Location().AddCash(Plot(2).weedPlotState().GetUpgradePriceForNextLevels(1));
    EXPECT_TRUE(Plot(2).BadgeRoot->ActiveInTree());
    player.Tend(Plot(2));
    EXPECT_EQ(shop.Location().Cash(), 0);
    EXPECT_FALSE(WeedPlotUpgradeTooltip::Instance()->IsShowing());
    // The level is paid for, but its table is still in the crate. The count goes from 1 to 2 only
    // when the crate is tapped.
    EXPECT_EQ(Plot(2).NumUnlockedTables(), 1);
    Plot(2).GetBelow<UpgradeDeliveryCrate>()->Tapped({});
    EXPECT_EQ(Plot(2).NumUnlockedTables(), 2);

    // Everything below goes through Plot again, which looks the plot up by id, so no reference
    // from before the restart is used.
    Restart();
    Play(0.1);
    EXPECT_EQ(Plot(2).CurrentLevel(), 2);
    EXPECT_EQ(Plot(2).NumUnlockedTables(), 2);
    EXPECT_EQ(PlantOn(2), Picture("Strain3-Plant"));
}

TEST_F(GrowersTest, TheUnlockButtonBuysWhatWasTappedLast) {
    StationController& station = *shop.Scene().AllStations()[1];
    shop.Location().AddCash(1e9);
    // Plot and station share one tooltip. The second tap has to replace its target, or the click
    // would buy the plot.
    Plot(2).Tapped({});
    station.Tapped({});
    StationUnlockTooltip::Instance()->OnButtonClick();
    EXPECT_TRUE(station.IsUnlocked());
    EXPECT_FALSE(Plot(2).IsUnlocked());
}

TEST_F(GrowersTest, APlotAtItsLastLevelSellsNoMore) {
    Plot(1).weedPlotState().AddLevels(100);
    shop.Location().AddCash(1e12);
    EXPECT_FALSE(Plot(1).BadgeRoot->ActiveInTree());
    Plot(1).Tapped({});
    auto button = WeedPlotUpgradeTooltip::Instance()->Button();
    // Called directly, so the upgrade itself has to refuse at the last level, however much cash
    // there is.
    button->DoUpgrade();
    EXPECT_EQ(shop.Location().Cash(), 1e12);
    EXPECT_EQ(button->GetBelow<TextRenderer>()->text(), "Maxed");
}

TEST_F(GrowersTest, AnotherStrainChangesThePlantsAndClosesTheTooltip) {
    Equip("strain3");
    Plot(1).Tapped({});
    Play(0.4);
    SavePicture("plot-tooltip");
    // Putting on the strain already in use must leave the tooltip open; only a different one
    // closes it.
    Equip("strain3");
    EXPECT_TRUE(WeedPlotUpgradeTooltip::Instance()->IsShowing());
    Equip("strain2");
    EXPECT_FALSE(WeedPlotUpgradeTooltip::Instance()->IsShowing());
    EXPECT_EQ(PlantOn(1), Picture("Strain2-Plant"));
    EXPECT_FALSE(Plot(2).IsUnlocked());
    // Only half a second was played before the change, so the first bud on the rack comes from the
    // new strain.
    WaitUntil([&] { return Buds() == 1; }, 120);
    EXPECT_EQ(Rack().AllShelfSlots().front()->TrimmedBud->Picture(), Picture("Strain2-Bud"));
}

TEST_F(GrowersTest, APlotWithoutAStrainAsksForOneAndIsNotSoldAgain) {
    EquipmentInventoryManager::UnequipSlot(EquipmentType::Strain);
    // The level is written directly, as if the plot had been bought earlier. Without a strain a
    // tap must not offer it for sale again, and the level must still be 3 once a strain is back.
    Plot(2).weedPlotState().Level = 3;
    Plot(2).Tapped({});
    EXPECT_FALSE(StationUnlockTooltip::Instance()->IsShowing());
    EXPECT_TRUE(Plot(2).BadgeRoot->ActiveInTree());
    Equip("strain1");
    EXPECT_TRUE(Plot(2).IsUnlocked());
    EXPECT_EQ(Plot(2).CurrentLevel(), 3);
}

TEST_F(GrowersTest, PlotsStayBehindWhenThePlayerLeaves) {
    GameEvents::Trigger_BeforeLocationChange();
    shop.gameState()->CurrentLocationId = "0";
    // A change of cash gives plots that still listened a reason to act. Had they done so, the new
    // location would now hold entries for them.
    shop.Location().AddCash(1);
    EXPECT_TRUE(shop.Location().WeedPlots.empty());
}

TEST_F(GrowersTest, APottedPlantGrowsWithItsLevel) {
    auto& plant = Copy(*shop.assetManager()->FindPrefab<StrainGrowControl>("Plant2"), At("HUD"));
    auto height = [&] { return plant.object().Find("Stem")->rect().Size().y; };
    auto shoot = [&] { return plant.object().Find("Left Shoot")->LocalScale().x; };
    plant.SetLevel(0, true);
    EXPECT_EQ(height(), 0);
    plant.SetLevel(2, true);
    // Level 2 gives 62 + 0.4 * 72 = 90.8, well short of the full 134, and the shoot has not begun
    // to grow.
    EXPECT_NEAR(height(), 62 + 0.4 * (134 - 62), 0.01);
    EXPECT_EQ(shoot(), 0);
    plant.SetCurrentLevel(25);
    Play(0.6);
    SavePicture("potted-plant");
    // Level 25 is held at 10, where stem and shoot both have their full size.
    EXPECT_EQ(plant.currentlevel(), 10);
    EXPECT_NEAR(height(), 134, 0.01);
    EXPECT_NEAR(shoot(), 1, 0.001);
}
