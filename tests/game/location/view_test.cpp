#include "game/core/box_collider.h"
#include "game/location/bubble_notification.h"
#include "game/location/location_scene.h"
#include "game/location/upgrade_delivery_crate.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

namespace {

class ViewTest : public GameTest {
protected:
    static float ViewY() { return MainCamera()->object().Position().y; }

    TestShop shop;
    Finger finger;
};

}  // namespace

TEST_F(ViewTest, TheViewFollowsTheFingerAndComesBackIntoTheShop) {
    float room = shop.Scene().ScrollCollider()->WorldBox().Max.y - MainCamera()->OrthographicSize();
    EXPECT_EQ(ViewY(), 0);
    finger.Drag({0, -300}, {0, 30});
    EXPECT_LT(ViewY(), 0);
    for (float way : {-400.f, 400.f, 400.f}) {
        finger.Drag({0, ViewY()}, {0, way});
        Play(3);
        EXPECT_LE(std::abs(ViewY()), room + 5);
    }
    EXPECT_LT(ViewY(), -room + 5);
}

TEST_F(ViewTest, WhatLiesOutOfSightIsPointedAtAndATapBringsTheViewThere) {
    auto& crate = UpgradeDeliveryCrate::Create(*shop.Scene().WorkerRoot, {100, -600, 0}, 1);
    Play(1);
    auto notice = crate.GetBelow<BubbleNotification>();
    ASSERT_FALSE(notice->InView());
    Ref<Object> arrow = notice->object().Child(0);
    EXPECT_TRUE((Box{MainCamera()->ViewportToWorld({0, 0}), MainCamera()->ViewportToWorld({1, 1})})
                    .Contains(arrow->Position().XY()));
    finger.Tap(arrow->Position().XY());
    Play(2);
    EXPECT_TRUE(notice->InView());
}
