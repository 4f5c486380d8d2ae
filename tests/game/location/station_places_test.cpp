/*
 * Measures, in world units, whether tooltips, badges and the host stay in view and keep clear of
 * locks, machines and crates. A test brings the shop into the state it needs, opens a station's
 * tooltip by a tap, lets it settle and compares rectangles. The first shop has the stricter rules,
 * with regard to other stations too, while the deeper ones only ask that a tooltip spare its own
 * station.
 */
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/touch/input.h"
#include "game/data/state/product_station_state.h"
#include "game/location/location_scene.h"
#include "game/location/stations/product_station_machine.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/transform_toggle.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

namespace {

// Where tooltips and badges lie, in the view as it begins on a phone.
class StationPlacesTest : public GameTest {
protected:
    explicit StationPlacesTest(const std::string& name = "0") : shop(name) { screen().SetSize({1560, 720}); }
    // The screen is shared by the whole program, so its default is restored for the tests that
    // follow.
    ~StationPlacesTest() override { screen() = {}; }

    // Takes the first sprite found below the object as its extent; further sprites do not count.
    static Box Drawn(const Object& thing) { return thing.GetBelow<SpriteRenderer>()->WorldBox(); }
    static Box Locked(const StationController& station, const std::string& part) {
        return Drawn(*station.StateToggle->object().Find("Locked/Table/" + part));
    }
    // An empty list is a failure, since the loop would otherwise pass without having compared
    // anything.
    template <class Thing>
    void ExpectClearOf(Box box) {
        auto things = shop.Scene().AllBelow<Thing>();
        EXPECT_FALSE(things.empty());
        for (Thing* thing : things)
            EXPECT_FALSE(box.Overlaps(Drawn(thing->object()))) << thing->object().Path();
    }
    // The tooltip that the station's tap opens: all of it in sight, and below the counters.
    Box Open(StationController& station, const Object& tooltip) {
        // A tap on a station whose bubble is open closes it, so a bubble left over from before has
        // to go first.
        StationUpgradeTooltip::Instance()->Hide();
        station.Tapped({});
        // Gives the opening time to finish; measured earlier, the box might not have its final
        // size.
        Play(0.5);
        Box box = tooltip.Child(0)->rect().WorldBox();
        // The part shared with the view equals the box only if nothing of it sticks out.
        EXPECT_EQ(box.Common(MainView().World), box);
        EXPECT_LT(box.Max.y, HUDController::Instance()->CashHUD->object().rect().WorldBox().Min.y);
        return box;
    }

    TestShop shop;
};

// The shops that are too deep for a phone to show whole.
class DeepShopPlacesTest : public StationPlacesTest, public testing::WithParamInterface<std::string> {
protected:
    // The question whether the player likes the game counts as answered, so its popup does not
    // come up over the shop during the measuring.
    DeepShopPlacesTest() : StationPlacesTest(GetParam()) { shop.gameState()->HasClickedReviewPopup = true; }
};

INSTANTIATE_TEST_SUITE_P(In, DeepShopPlacesTest, testing::ValuesIn(TestShop::Later()));

}  // namespace

TEST_F(StationPlacesTest, TheUnlockTooltipPointsAtItsTableAndCoversNoLock) {
    Object& tooltip = StationUnlockTooltip::Instance()->object();
    for (auto& station : shop.Scene().AllStations()) {
        SCOPED_TRACE(station->object().Name());
        Box box = Open(*station, tooltip);
        // The tip is the content that is switched on at present. It must touch its own table,
        // while the whole box may touch no station's lock.
        Box tip = tooltip.GetBelow<TransformToggle>()->ActiveContentTransform()->rect().WorldBox();
        EXPECT_TRUE(tip.Overlaps(Locked(*station, "Look")));
        for (auto& any : shop.Scene().AllStations()) EXPECT_FALSE(box.Overlaps(Locked(*any, "Lock")));
    }
}

TEST_F(StationPlacesTest, TheUpgradeTooltipAndTheBadgeCoverNoMachineAndNoCrate) {
    shop.Unlock(int(shop.Scene().AllStations().size()));
    for (auto& station : shop.Scene().AllStations()) {
        // Ten levels pass a milestone that brings a table. The refresh sends its crate, which
        // stays closed, so that there are both machines and crates to keep clear of.
        station->productStationState()->AddLevels(10);
        station->RefreshTables(true, false);
    }
    Play(2);
    for (auto& station : shop.Scene().AllStations()) {
        SCOPED_TRACE(station->object().Name());
        Box badge = Box::Around(station->BadgeRoot->Position().XY(), {35, 35});  // within its disc
        for (Box box : {Open(*station, StationUpgradeTooltip::Instance()->object()), badge}) {
            ExpectClearOf<ProductStationMachine>(box);
            ExpectClearOf<UpgradeDeliveryCrate>(box);
        }
    }
}

TEST_P(DeepShopPlacesTest, ATooltipIsInSightAndLeavesItsOwnStationFree) {
    for (auto& station : shop.Scene().AllStations()) {
        SCOPED_TRACE(station->object().Name());
        Box box = Open(*station, StationUnlockTooltip::Instance()->object());
        // Only the station's own lock is compared here; the box may cover a neighbour's.
        EXPECT_FALSE(box.Overlaps(Locked(*station, "Lock")));
    }
    // Comes after the first loop, because unlock tooltips need stations that are still locked.
    shop.BuyEverything();
    Play(2);
    for (auto& station : shop.Scene().AllStations()) {
        SCOPED_TRACE(station->object().Name());
        Box box = Open(*station, StationUpgradeTooltip::Instance()->object());
        for (auto* machine : station->AllBelow<ProductStationMachine>())
            EXPECT_FALSE(box.Overlaps(Drawn(machine->object())));
    }
}

TEST_P(DeepShopPlacesTest, TheHostIsInSightAndHidesNoMachine) {
    shop.BuyEverything();
    Play(2);
    Vec2 feet = shop.Scene().HostAdOfferSpawnPoint->Position().XY();
    // The host with his bubble is taken as 130 wide and 330 high, standing on the feet: from (100,
    // 50) it reaches from (35, 50) to (165, 380).
    Box withBubble{feet - Vec2{65, 0}, feet + Vec2{65, 330}};
    EXPECT_EQ(withBubble.Common(MainView().World), withBubble);
    ExpectClearOf<ProductStationMachine>(withBubble);
}
