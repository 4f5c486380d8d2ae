/*
 * Measures in every shop, often in several screen shapes, that what the player has to see or tap
 * lies in the view and clear of the HUD. ExpectFree makes that judgement for one box in world
 * units; the other helpers gather places from tables, beds, customers, tips, parcels and tooltips,
 * and move the view as a drag would. Where a test changes the screen's size, it plays on for a
 * moment so that view and layout can follow, and only then measures.
 */
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/touch/input.h"
#include "engine/ui/event_system.h"
#include "game/location/customer_table.h"
#include "game/location/draggable_camera.h"
#include "game/location/effects/bubble_notification.h"
#include "game/location/location_scene.h"
#include "game/location/plots/location_plots.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/plots/weed_plot_upgrade_tooltip.h"
#include "game/location/sale_counter_line.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_table.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/location/touch_box.h"
#include "game/location/upgrade_decoration.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/location/vehicle_lane.h"
#include "game/people/character_wait_line.h"
#include "game/people/customer_tip.h"
#include "game/people/worker_base.h"
#include "game/ui/hud/hud_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/reach.h"
#include "tests/support/test_shop.h"

namespace {

constexpr Vec2 Shapes[] = {{1600, 720}, {1280, 720}, {960, 720}};

// What the HUD leaves of every shop, on a phone, a monitor and a tablet.
class WithinReachTest : public GameTest, public testing::WithParamInterface<std::string> {
protected:
    // The screen outlives the test, so its size is put back for the next one.
    ~WithinReachTest() override { screen() = {}; }

    static DraggableCamera& View() { return *MainCamera()->Get<DraggableCamera>(); }
    // As far as dragging would take it. The finger also stops a view that is moving by itself.
    static void LookAt(float y) {
        View().Press(true);
        // The limits are kept by hand because the position is set directly. They bound y here,
        // whatever their names say.
        View().object().SetPosition(Vec2{0, std::clamp(y, View().CameraMinX(), View().CameraMaxX())});
        View().Press(false);
        Play(0.04);
    }
    static void ExpectFree(const Box& box) {
        // A box that sticks out of the view is cut by it and differs from the common part. The HUD
        // is then looked for at the four corners.
        EXPECT_EQ(box.Common(MainView().World), box);
        for (Vec2 corner : {box.Min, box.Max, Vec2{box.Min.x, box.Max.y}, Vec2{box.Max.x, box.Min.y}})
            for (auto& hit : HitAll(MainView().ToPixel(corner)))
                EXPECT_FALSE(hit->IsBelow(HUDController::Instance()->object())) << hit->Path();
    }

    // With its owner high in the view, and low.
    void ExpectTooltipsFree(TouchableObject& owner, Object& tooltip) {
        for (float part : {-0.3f, 0.3f}) {
            SCOPED_TRACE(owner.object().Name() + " at " + std::to_string(part));
            // Moving the view to 0.3 of its height below the owner leaves the owner above the
            // middle, and the other way round: 300 units off in a view 1000 high, if the view's
            // limits allow.
            LookAt(owner.object().Position().y + part * MainView().World.Size().y);
            View().Press(true);
            owner.Tapped({});
            Play(0.6);
            Object& root = *tooltip.Child(0);
            ASSERT_TRUE(root.ActiveInTree());
            Box box = root.rect().WorldBox();
            ExpectFree({box.Min + Vec2{16, 16}, box.Max - Vec2{16, 16}});  // within its round corners
            // Hidden again, so that the check for an active tooltip in the next round can't pass
            // on this one.
            root.SetActive(false);
        }
    }

    // A station behind hears the taps beside what stands for the parcel, and on an arrow that leads nowhere.
    static void ExpectNoTapsTakenBeside(const UpgradeDeliveryCrate& parcel) {
        auto notice = parcel.GetBelow<BubbleNotification>();
        auto drawn = notice->AllBelow<SpriteRenderer>();
        Box view = MainView().World;
        for (float x = view.Min.x; x < view.Max.x; x += 10)
            for (float y = view.Min.y; y < view.Max.y; y += 10) {
                auto touched = TouchBox::At({x, y});
                // Touches that go to something else, or to nothing, don't matter here.
                if (!touched || !touched->object().IsBelow(parcel.object())) continue;
                auto isThere = [&](auto* sprite) { return sprite->WorldBox().Contains({x, y}); };
                EXPECT_TRUE(notice->InView() ? !touched->object().IsBelow(notice->object())
                                             : std::ranges::any_of(drawn, isThere))
                    << x << " " << y;
            }
    }

    // Where tables, beds, crates, the host and the tips of two minutes lie.
    std::vector<std::pair<std::string, Vec2>> PlacesToTap() {
        std::vector<std::pair<std::string, Vec2>> places;
        auto add = [&](const Object& thing) { places.emplace_back(thing.Path(), thing.Position().XY()); };
        for (auto* table : shop.Scene().AllBelow<StationTable>()) add(table->object());
        for (auto* decoration : shop.Scene().AllBelow<UpgradeDecoration>())
            add(*decoration->object().Find("Box"));
        add(*shop.Scene().HostAdOfferSpawnPoint);
        // Two minutes in steps of a second. The next tip is forced before each step, and tips are
        // cleared after being noted so that none is listed twice.
        for (int second = 0; second < 120; ++second) {
            CustomerTip::ForceGivingNextTip = true;
            Play(1);
            for (auto* tip : world().FindAll<CustomerTip>()) add(tip->object());
            CustomerTip::RemoveAllTips();
        }
        // The flag is shared by the whole program and would otherwise reach into the next test.
        CustomerTip::ForceGivingNextTip = false;
        return places;
    }

    // Where customers are served: all along the counter, at the tables, or at the lane's stops.
    std::vector<Vec3> CustomersPlaces() {
        // A shop with a lane has just these two places; otherwise counter and tables are both
        // gathered, as either may be missing or empty.
        if (auto lane = shop.Scene().vehicleLane())
            return {lane->VehicleOrderPoint->Position(), lane->VehicleLoadPoint->Position()};
        std::vector<Vec3> places;
        if (auto counter = shop.Scene().saleCounterLine())
            for (int i = 0; i < counter->MaxCharactersInLine; ++i)
                places.push_back(counter->GetBelow<CharacterWaitLine>()->WorldPosFromPosition(i));
        for (auto& table : shop.Scene().CustomerTables())
            for (auto& seat : table->CustomerSeatPoints) places.push_back(seat->Position());
        return places;
    }

    TestShop shop{GetParam()};
};

INSTANTIATE_TEST_SUITE_P(In, WithinReachTest, testing::ValuesIn(TestShop::All()));

}  // namespace

TEST_P(WithinReachTest, OnArrivalNoLockIsCovered) {
    for (Vec2 shape : Shapes) {
        screen().SetSize(shape);
        Play(0.5);
        for (auto& station : shop.Scene().AllStations()) {
            SCOPED_TRACE(station->object().Name() + " at " + std::to_string(shape.x));
            ExpectFree(
                Box::Around(station->object().Find("State/Locked/Table/Lock")->Position().XY(), {15, 15}));
        }
    }
}

TEST_P(WithinReachTest, OnArrivalIdleStaffHideNoLockedTable) {
    // Gives the staff time to reach the places where they wait.
    Play(10);
    for (auto* worker : shop.Scene().WorkerRoot->AllBelow<WorkerBase>()) {
        Vec2 feet = worker->object().Position().XY();
        for (auto& station : shop.Scene().AllStations()) {
            Box table = station->object().Find("State/Locked/Table/Look")->Get<SpriteRenderer>()->WorldBox();
            // A worker is taken as 80 wide and 200 high, standing on the feet.
            EXPECT_FALSE(table.Overlaps({feet - Vec2{40, 0}, feet + Vec2{40, 200}}))
                << worker->object().Name() << " before " << station->object().Name();
        }
    }
}

TEST_P(WithinReachTest, OnArrivalCustomersShowFromTheChestUp) {
    Play(3);  // for the alerts to come
    ASSERT_FALSE(CustomersPlaces().empty());
    for (Vec2 shape : Shapes) {
        screen().SetSize(shape);
        Play(0.5);
        for (Vec3 feet : CustomersPlaces()) {
            SCOPED_TRACE(std::to_string(feet.x) + " at " + std::to_string(shape.x));
            // Only the part from the chest up is asked for: the three heights stack boxes above
            // the feet, and what is below may be covered.
            for (float height : {120.f, 180.f, 240.f})
                ExpectFree(Box::Around(feet.XY() + Vec2{0, height}, {80, 60}));
        }
    }
}

TEST_P(WithinReachTest, TheViewCanBeDraggedToAllThatIsTapped) {
    shop.BuyEverything();
    // Gathered once for all shapes, since it takes two minutes of play and the places are in the
    // world, not on the screen.
    auto places = PlacesToTap();
    for (Vec2 shape : Shapes) {
        screen().SetSize(shape);
        Play(0.04);
        for (auto& [name, feet] : places) {
            SCOPED_TRACE(name + " at " + std::to_string(shape.x));
            LookAt(feet.y + 40);
            ExpectFree(Box::Around(feet + Vec2{0, 40}, {30, 40}));
        }
    }
}

TEST_P(WithinReachTest, AParcelOrItsDoubleIsSeenWhereverTheViewStandsAndADoubleClickOpensItThere) {
    for (auto* decoration : shop.Scene().AllBelow<UpgradeDecoration>()) {
        Object& place = *decoration->object().Find("Box");
        auto& parcel = UpgradeDeliveryCrate::Create(place, place.Position(), 0.8f);
        auto notice = parcel.GetBelow<BubbleNotification>();
        int opened = 0;
        parcel.TappedCallback = [&](auto&) { opened += notice->InView(); };
        for (Vec2 shape : Shapes) {
            screen().SetSize(shape);
            Play(0.5);
            // Both ends of the way the view can be dragged, and the origin.
            for (float y : {View().CameraMinX(), 0.f, View().CameraMaxX()}) {
                SCOPED_TRACE(decoration->object().Name() + " at " + std::to_string(shape.x));
                LookAt(y);
                ExpectNoTapsTakenBeside(parcel);
                if (!notice->InView()) {
                    Box standIn = notice->object().Find("Double")->Get<SpriteRenderer>()->WorldBox();
                    ExpectFree(Box::Around(standIn.Centre(), standIn.Size() * 0.8f));
                    Play(0.5);
                    DoubleClickAt(MainView().ToPixel(standIn.Centre()));
                    Play(1);
                    // The double click must open the parcel exactly once; exchange also sets the
                    // count back for the next round.
                    EXPECT_EQ(std::exchange(opened, 0), 1);
                }
                EXPECT_TRUE(notice->InView());
                ExpectFree(Box::Around(place.Position().XY() + Vec2{0, 50}, {30, 30}));
            }
        }
        parcel.object().Destroy();
    }
}

TEST_P(WithinReachTest, ATooltipComesClearOfTheHUDWhereverTheViewStood) {
    screen().SetSize(Shapes[0]);
    Play(0.5);
    auto stations = shop.Scene().AllStations();
    // This station is locked only until everything is bought, so its unlock tooltip has to be
    // measured first.
    ExpectTooltipsFree(*stations[0], StationUnlockTooltip::Instance()->object());
    shop.BuyEverything();
    for (Vec2 shape : Shapes) {
        screen().SetSize(shape);
        Play(0.5);
        for (auto& station : stations)
            ExpectTooltipsFree(*station, StationUpgradeTooltip::Instance()->object());
        for (auto& plot : shop.Scene().Plots().All())
            ExpectTooltipsFree(*plot, WeedPlotUpgradeTooltip::Instance()->object());
    }
}
