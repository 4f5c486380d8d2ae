/*
 * Exercises the small helpers around objects, scroll views, boxes, animators, curves and colours.
 * The tests on WorldTest build a few objects, call a static helper and compare the outcome with
 * numbers worked out by hand. The colour test needs no world at all.
 */
#include "engine/draw/canvas.h"
#include "engine/engine.h"
#include "game/core/animation_curve_extensions.h"
#include "game/core/box_collider.h"
#include "game/core/box_collider_2d_extensions.h"
#include "game/core/color_helper.h"
#include "game/core/orvantis_animator_extensions.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/core/orvantis_ui_extensions.h"
#include "game/core/scroll_rect_extensions.h"
#include "tests/engine/world_test.h"

TEST_F(WorldTest, ChildrenAreFoundAndEnded) {
    using Children = OrvantisTransformExtensions;
    Object& shop = Make("shop");
    Object& shelf = shop.AddChild("jar");
    Object& jar = shelf.AddChild("jar");
    Object& lamp = shop.AddChild("lamp");
    EXPECT_EQ(Children::GetChildByName(shop, "jar"), &jar);  // the one that has no children itself
    EXPECT_FALSE(Children::GetChildByName(shop, "door"));
    // The flag of GetLastChild tells whether inactive children count: without them the shelf is
    // last, with them the lamp.
    lamp.SetActive(false);
    EXPECT_EQ(Children::GetLastChild(shop, false), &shelf);
    EXPECT_EQ(Children::GetLastChild(shop, true), &lamp);
    Children::DestroyChildrenImmediate(shop);
    EXPECT_EQ(shop.ChildCount(), 0);
}

TEST_F(WorldTest, AListScrollsToAnElement) {
    RegisterEngine();
    Object& window = Make("window");
    window.AddRect().SetSize({100, 200});
    ScrollView& view = window.Add<ScrollView>();
    Object& rows = window.AddChild("rows");
    rows.AddRect().SetSize({100, 1200});
    view.Content = &rows;
    Object& row = rows.AddChild("row");
    row.AddRect().SetSize({100, 100});
    Frames(1);
    // The rows are 1200 high in a window of 200, which leaves 1000 to scroll. A row at 250
    // therefore gives 0.5 + 250 / 1000 = 0.75, while 550 and -550 would give 1.05 and -0.05 and
    // are held at 1 and 0.
    struct {
        float y, position;
    } cases[] = {{0, 0.5f}, {250, 0.75f}, {550, 1}, {-550, 0}};
    for (auto& c : cases) {
        row.rect().SetAnchoredPosition({0, c.y});
        ScrollRectExtensions::ScrollToCeneter(view, row);
        EXPECT_NEAR(view.NormalizedY(), c.position, 1e-4) << c.y;
    }
    // Content as high as the window leaves nothing to scroll, and the distance must come out as 0
    // instead of a division by zero.
    rows.rect().SetSize({100, 200});
    EXPECT_EQ(ScrollRectExtensions::NormalizeScrollDistance(view, Axis::Y, 50), 0);
}

TEST_F(WorldTest, PointsInBoxes) {
    Object& counter = Make("counter");
    counter.SetLocalPosition({500, 0, 0});
    counter.SetLocalAngle(30);
    counter.SetLocalScale(2);
    BoxCollider& box = counter.Add<BoxCollider>();
    box.Offset = {10, 0};
    for (int i = 0; i < 100; ++i) {
        // Taken back to local space, the point must lie around the offset however the counter is
        // moved, turned and scaled. The extra hundredth allows for rounding.
        Vec2 point = counter.ToLocal(BoxCollider2DExtensions::RandomPointInside(box).XY());
        EXPECT_TRUE(Box::Around({10, 0}, {100.01f, 100.01f}).Contains(point));
    }
    // Seen from the pivot the point is at (1, 0); a quarter turn makes that (0, 1), which is (1,
    // 2) in the outer space.
    Vec3 turned = BoxCollider2DExtensions::RotatePointAroundPivot({2, 1}, {1, 1}, {0, 0, 90});
    EXPECT_NEAR(turned.x, 1, 1e-5);
    EXPECT_NEAR(turned.y, 2, 1e-5);
}

TEST_F(WorldTest, AFigureWithoutClipsPlaysNothing) {
    RegisterEngine();
    auto& animator = Make("figure").Add<Animator>();
    EXPECT_FALSE(OrvantisAnimatorExtensions::GetCurrentAnimationClip(animator));
    EXPECT_EQ(OrvantisAnimatorExtensions::GetCurrentClipName(animator), "");
    EXPECT_EQ(AnimationCurveExtensions::TimeAtLastFrame({}), 0);
    EXPECT_EQ(AnimationCurveExtensions::TimeAtLastFrame(Curve({{0, 0}, {1.5f, 1}})), 1.5f);
}

TEST(ColorHelperTest, ColoursAsTexts) {
    EXPECT_EQ(ColorHelper::ColorToHex({1, 0, 0}), "#FF0000");
    // Half of 255 is 127.5, which rounds up to 128, or 80 in hexadecimal.
    EXPECT_EQ(ColorHelper::ColorToHex({0.5f, 0.5f, 0.5f}), "#808080");
    EXPECT_EQ(ColorHelper::HexToColor("#00FF80"), ColorHelper::HexToColor("00ff80"));
    EXPECT_THROW(ColorHelper::HexToColor("#12"), std::invalid_argument);
    EXPECT_EQ(ColorHelper::Darken({1, 1, 1}, 1), (Color{0, 0, 0, 1}));
    EXPECT_EQ(ColorHelper::Lighten({0, 0, 0}, 1), Color{});
}
