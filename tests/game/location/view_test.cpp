/*
 * Moves the view over the shop by finger, wheel, window shape and a tap on an arrow, and checks
 * where it comes to rest. The limits come from the world box of the scene's scroll collider, and
 * the tolerances leave room for the spring that pulls an overdrawn view back.
 */
#include "engine/draw/screen.h"
#include "engine/ui/scroll_view.h"
#include "game/core/box_collider.h"
#include "game/location/effects/bubble_notification.h"
#include "game/location/location_scene.h"
#include "game/location/popup_upgrades.h"
#include "game/location/spring_position.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"
#include "tests/support/reach.h"
#include "tests/support/test_shop.h"

namespace {

class ViewTest : public GameTest {
protected:
    // The screen is shared state, so a size set by one test would otherwise reach the next.
    ~ViewTest() override { screen() = {}; }

    static float ViewY() { return MainCamera()->object().Position().y; }

    TestShop shop;
    Finger finger;
};

}  // namespace

TEST_F(ViewTest, TheViewFollowsTheFingerAndComesBackIntoTheShop) {
    Box bounds = shop.Scene().ScrollCollider()->WorldBox();
    EXPECT_EQ(ViewY(), bounds.Centre().y);
    finger.Drag({0, 0}, {0, 30});
    EXPECT_LT(ViewY(), bounds.Centre().y);
    // The shop follows the finger, so the drag down lifts the view towards the top and the two
    // drags up take it to the bottom, where the last check expects it.
    for (float way : {-400.f, 400.f, 400.f}) {
        finger.Drag({0, ViewY()}, {0, way});
        Play(3);
        EXPECT_GE(MainView().World.Min.y, bounds.Min.y - 10);
        EXPECT_LE(MainView().World.Max.y, bounds.Max.y + 10);
        auto spring = MainCamera()->Get<SpringPosition>();
        EXPECT_FALSE(spring && spring->Enabled()) << "it never comes to rest";
    }
    EXPECT_LT(MainView().World.Min.y, bounds.Min.y + 5);
}

TEST_F(ViewTest, TheWheelMovesTheShopToItsEndsUnlessAPopupIsOpen) {
    // Returns how far the view moved, positive for upwards, after a second in which it can settle.
    auto turn = [](Vec2 pixel, float notches) {
        float before = ViewY();
        input().WheelTurned(pixel, {0, notches});
        Play(1);
        return ViewY() - before;
    };
    Box bounds = shop.Scene().ScrollCollider()->WorldBox();
    Vec2 middle = screen().Size() / 2;
    EXPECT_GT(turn(middle, 1), 50);
    turn(middle, 50);
    EXPECT_NEAR(MainView().World.Max.y, bounds.Max.y, 20);
    EXPECT_LE(MainView().World.Max.y, bounds.Max.y + 1);
    // The wheel also works over a HUD button, and does not press it.
    Vec2 upgrades = PixelOf(At("HUD/Bottom Bar/Upgrades"));
    EXPECT_LT(turn(upgrades, -1), -50);
    EXPECT_FALSE(PopupController::Instance()->IsPopupVisible());

    Tap("HUD/Bottom Bar/Upgrades");
    Play(0.5);
    auto list = PopupUpgrades::Instance()->GetBelow<ScrollView>();
    // With the popup open the list takes the turn: its NormalizedY falls below 1 while the shop
    // stays still.
    EXPECT_EQ(turn(PixelOf(list->object()), -1), 0);
    EXPECT_LT(list->NormalizedY(), 1);
    EXPECT_EQ(turn({5, 5}, 1), 0);
}

TEST_F(ViewTest, TheShopFillsTheWidthOfAWindowThatChangesItsShape) {
    // Starts at the lower end because the height changes with the shape: at a width of 1780 it is
    // about 822 for 1560 by 720 and 1335 for 800 by 600, and the lower edge must stay inside the
    // shop.
    finger.Drag({0, 0}, {0, 400});
    for (Vec2 size : {Vec2{1560, 720}, {800, 600}, {1280, 720}}) {
        screen().SetSize(size);
        Play(2);
        EXPECT_NEAR(MainView().World.Size().x, 1780, 0.01);
        EXPECT_GE(MainView().World.Min.y, shop.Scene().ScrollCollider()->WorldBox().Min.y - 10);
    }
}

TEST_F(ViewTest, WhatLiesOutOfSightIsPointedAtAndATapBringsTheViewThere) {
    auto& crate = UpgradeDeliveryCrate::Create(*shop.Scene().WorkerRoot, {100, -600, 0}, 1);
    Play(1);
    auto notice = crate.GetBelow<BubbleNotification>();
    ASSERT_FALSE(notice->InView());
    Ref<Object> arrow = notice->object().Child(0);
    Box area = HUDController::Instance()->bubbleArea->rect().WorldBox();
    EXPECT_TRUE(area.Contains(arrow->Position().XY() - Vec2{0, 15}));
    EXPECT_EQ(arrow->Position().x, 100);
    EXPECT_NEAR(arrow->LocalAngle(), 0, 0.01) << "the crate lies right below";
    finger.Tap(arrow->Position().XY());
    Play(2);
    EXPECT_TRUE(notice->InView());
}
