/*
 * Runs the drive-through lane of a test shop from the arrival of a car to its order, loading,
 * payment and departure. Most tests send the staff away and call the car's own handlers in their
 * place, so that a single order can be followed exactly; others leave the work to staff or to a
 * consultant. Orders are made from the shop's state at that moment, so changes to it must come
 * before the order they are meant for.
 */
#include "engine/draw/camera.h"
#include "game/core/game_events.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/state/consultant_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/data/state/product_station_state.h"
#include "game/gear/consultant_manager.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "game/location/vehicle_lane.h"
#include "game/people/customer_manager.h"
#include "game/people/customer_tip.h"
#include "game/people/vehicle_controller.h"
#include "game/people/vehicle_request_ui.h"
#include "game/people/vehicle_skin.h"
#include "game/people/warehouse_worker_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/perfect_products.h"
#include "tests/support/test_shop.h"

#include <set>

namespace {

class DriveThroughTest : public GameTest {
protected:
    static std::vector<VehicleController*> Cars() { return CustomerManager::Instance()->AllVehicles(); }
    static Vec2 PlaceOf(const Component& thing) { return thing.object().Position().XY(); }
    VehicleLane& Lane() { return *shop.Scene().vehicleLane(); }

    // From now on the test does their work.
    void SendStaffHome() { shop.Scene().WorkerRoot->DestroyChildren(); }
    // The shop stores only a difference from the usual size, so that is what gets set: with a
    // usual size of 3, a wish for 1 gives -2. Orders already made keep their amounts.
    void LetCarsWant(int unitsOfEach) {
        int usual = GameAccess::gameSettingsManager()->CurrentLocationSettings()->BaseOrderSize();
        shop.Location().BaseOrderSizeIncrease = unitsOfEach - usual;
    }
    // Returns at once if the first car is already waiting to order. The reference is good only
    // while that car exists; tests that see it drive off hold a Ref instead.
    VehicleController& CarAtTheWindow() {
        WaitUntil([] { return !Cars().empty() && Cars().front()->IsReadyToOrder(); });
        return *Cars().front();
    }
    // Takes the order by hand, as there may be no staff to do it, and the car doesn't move on to
    // loading until that is done.
    VehicleController& CarAtTheLoadPoint() {
        VehicleController& car = CarAtTheWindow();
        car.OnOrderTaken();
        WaitUntil([&] { return car.IsReadyToPickupOrder(); });
        return car;
    }
    // One call hands over one unit, so a line with 2 left takes two calls and a line already
    // filled takes none.
    static void Load(VehicleController& car) {
        for (auto& line : car.RequestInfo->OrderedProducts)
            while (line->QuantityRemaining() > 0) car.OnOrderDelivered(*line);
    }

    TestShop shop{"3"};
};

}  // namespace

TEST_F(DriveThroughTest, NoCarComesWhileNothingIsOnSale) {
    const_cast<ProductStationSetting&>(*shop.Scene().AllStations()[0]->productStationSetting()).UnlockCost =
        1;
    // Removes whoever came before the price was set, so that the wait below sees new arrivals
    // only.
    CustomerManager::Instance()->CustomerRoot->DestroyChildren();
    Play(30);
    EXPECT_TRUE(Cars().empty());
    shop.Unlock(1);
    Play(30);
    EXPECT_FALSE(Cars().empty());
    // Cars that wait count towards the shop's limit on customers.
    EXPECT_LE(CustomerManager::Instance()->NumCustomersWaiting(), shop.Location().NumCustomers);
    EXPECT_TRUE(CustomerManager::Instance()->AllCustomers().empty());
}

TEST_F(DriveThroughTest, AtTenFramesASecondCarsStopWhereTheyShouldAndKeepApart) {
    shop.BuyEverything();
    std::set<int> ordered, loaded;
    // 1200 frames of 0.1 seconds make two minutes of play.
    for (int frame = 0; frame < 1200; ++frame) {
        PlayFrame(0.1);
        VehicleController* ahead = nullptr;
        for (VehicleController* car : Cars()) {
            // The insert succeeds only the first time a car is seen ready, so its place is
            // measured once, on the frame it reports having stopped.
            if (car->IsReadyToOrder() && ordered.insert(car->VehicleId).second)
                EXPECT_LE(Distance(PlaceOf(*car), Lane().VehicleOrderPoint->Position().XY()), 12);
            if (car->IsReadyToPickupOrder() && loaded.insert(car->VehicleId).second)
                EXPECT_LE(Distance(PlaceOf(*car), Lane().VehicleLoadPoint->Position().XY()), 12);
            // A car without an order is still in reserve and must be wholly off the left edge:
            // with a spacing of 100, its middle lies more than 50 beyond it. Cars with orders are
            // measured against the one before them in the list and may come up to 6 closer than
            // the spacing.
            if (!car->RequestInfo)
                ASSERT_LT(PlaceOf(*car).x + car->VehicleSpacing / 2, MainView().World.Min.x)
                    << "waits in sight";
            else if (ahead)
                ASSERT_GE(Distance(PlaceOf(*car), PlaceOf(*ahead)), car->VehicleSpacing - 6);
            ahead = car;
        }
    }
    // Keeps the checks above from passing merely because the road was empty.
    EXPECT_GT(loaded.size(), 10u);
}

TEST_F(DriveThroughTest, TheFirstUpgradeSetsTheChanceOfALargerOrderAndTheNextRaisesIt) {
    shop.Unlock(1);
    SendStaffHome();
    VehicleController& car = CarAtTheWindow();
    LetCarsWant(1);
    // The second figure raises the first by its own share instead of adding to it: 20% raised by
    // half is 30%. With a base of 1, a line then averages 0.7 * 1 + 0.3 * 2 = 1.3 units.
    shop.Location().OrderSizeIncreaseChances = {20, 50};
    int lines = 0, units = 0;
    for (int order = 0; order < 1000; ++order) {
        // Each call gives the same car a fresh order, which saves waiting for a thousand cars.
        car.OnAssignedSalePosition({}, {});
        lines += int(car.RequestInfo->OrderedProducts.size());
        units += car.RequestInfo->TotalQuantityRemaining();
    }
    EXPECT_NEAR(lines / 1000.0, 3.5, 0.06);
    EXPECT_NEAR(double(units) / lines, 1.3, 0.03);
}

TEST_F(DriveThroughTest, ThePopularProductIsOrderedMoreOften) {
    shop.Unlock(2);
    shop.OpenCrates();
    SendStaffHome();
    VehicleController& car = CarAtTheWindow();
    int popular = shop.Scene().AllStations()[1]->productStationSetting()->ProductId;
    shop.Location().PreferredProductSelection = popular;
    int lines = 0, hits = 0;
    for (int order = 0; order < 1000; ++order) {
        car.OnAssignedSalePosition({}, {});
        for (auto& line : car.RequestInfo->OrderedProducts) ++lines, hits += line->ProductId == popular;
    }
    float weight = GameAccess::gameSettingsManager()->Defaults().PreferredStationWeight;
    // Two products are on sale, one with this weight and the other with 1. A weight of 3 would
    // give the popular one 3 / 4 of the lines.
    EXPECT_NEAR(double(hits) / lines, weight / (weight + 1), 0.03);
}

TEST_F(DriveThroughTest, ACarPaysLikeACustomerShowsWhatItLacksAndTipsAsItLeaves) {
    shop.Unlock(1);
    SendStaffHome();
    GameAccess::gameState()->HasPurchasedPermanentProfitMult = true;
    LetCarsWant(2);
    // A Ref turns empty when the car is destroyed, which is what the last wait looks for.
    Ref<VehicleController> car = &CarAtTheLoadPoint();
    auto& lines = car->RequestInfo->OrderedProducts;
    VehicleRequestUI& rows = *car->RequestUI;
    double cash = shop.Location().Cash(),
           value = shop.Scene().AllStations()[0]->productStationState()->Production();

    car->OnOrderDelivered(*lines[0]);
    // One unit was delivered; the factor 2 comes from the permanent profit multiplier switched on
    // above. The price is rounded to a whole number, so a value of 2.3 would pay 5.
    EXPECT_EQ(shop.Location().Cash() - cash, std::nearbyint(2 * value));
    EXPECT_EQ(rows.CurrentDisplayItems()[0]->ValueLabel->text(), "1x");
    EXPECT_EQ(rows.CurrentDisplayItems()[1]->ValueLabel->text(), "2x");
    car->OnOrderDelivered(*lines[0]);
    // A filled line loses its row on display but stays in the order, hence one row fewer than
    // lines.
    EXPECT_EQ(rows.CurrentDisplayItems().size(), lines.size() - 1);

    // A chance of 1 makes the tip certain. It has to be set before the last unit is handed over,
    // because that delivery sends the car off.
    GameAccess::gameState()->improvementModifiersState().TipChance = 1;
    Load(*car);
    EXPECT_TRUE(car->IsLeaving());
    EXPECT_FALSE(rows.object().Active());
    EXPECT_EQ(CustomerTip::QueryAllTipsWithinRadius(*car->AssignedTipPosition, 50).size(), 1u);
    WaitUntil([&] { return !car; }, 5);
}

TEST_F(DriveThroughTest, APerfectProductPaysMore) {
    shop.Unlock(1);
    SendStaffHome();
    shop.Scene().SpawnWorker();
    PerfectProducts luck;
    double cash = shop.Location().Cash();
    // Stops at the first rise in cash, so the difference below is that of a single payment.
    WaitUntil([&] { return shop.Location().Cash() > cash; }, 60);
    EXPECT_EQ(shop.Location().Cash() - cash, PerfectProducts::PriceAt(*shop.Scene().AllStations()[0]));
}

TEST_F(DriveThroughTest, ACarThatGoesUpOrDownIsSeenWithoutItsTires) {
    shop.Unlock(1);
    VehicleSkin& skin = *CarAtTheWindow().GetBelow<VehicleSkin>();
    const Sprite *side = skin.Appearance.Horizontal, *front = skin.Appearance.Tires;
    // The tire picture serves as the body for both up and down. It differs from the side view, so
    // the body check can tell which one was chosen.
    skin.SetLook({side, front, front});
    // The larger part of the way decides: {1, 9} counts as up and {-9, 1} as sideways, and only
    // sideways shows the tires.
    for (auto [way, body] : {std::pair{Vec2{1, 9}, front}, {Vec2{-9, 1}, side}, {Vec2{1, -9}, front}}) {
        skin.SetDirectionFromTargetPos(PlaceOf(skin) + way);
        EXPECT_EQ(skin.VehicleSprites.Body->sprite(), body);
        EXPECT_EQ(skin.VehicleSprites.Tires->object().Active(), body == side);
    }
}

TEST_F(DriveThroughTest, AConsultantServesCarsAndLeavesWithEmptyHandsWhenHisTimeIsUp) {
    shop.Unlock(1);
    SendStaffHome();
    auto consultant = Shared<ConsultantState>(std::make_shared<ConsultantState>());
    ConsultantManager::HireConsultant(consultant);
    Ref<WarehouseWorkerController> worker = shop.Scene().ActiveConsultant->Get<WarehouseWorkerController>();
    Ref<VehicleController> first = &CarAtTheWindow();
    // With the staff gone, a car that has left was served by the consultant from start to finish.
    WaitUntil([&] { return !first; }, 90);

    // His time must run out in the middle of an order. The cash noted here has to grow before he
    // disappears, which shows that he finishes the order and is paid for it first.
    WaitUntil([&] { return worker->CurrentState() == "FillingOrder"; });
    double cash = shop.Location().Cash();
    GameEvents::Trigger_ConsultantExpired(consultant.get());
    WaitUntil([&] { return !worker; });
    EXPECT_GT(shop.Location().Cash(), cash);
}
