#include "engine/draw/sprite_renderer.h"
#include "engine/motion/tween.h"
#include "tests/engine/ui/interface_test.h"

namespace {

// The shop and the interface share one space: what stands in one can go by what stands in the other.
class OneWorldTest : public InterfaceTest {
protected:
    OneWorldTest() {
        Object& camera = Make("Camera");
        camera.Add<Camera>();
        camera.SetPosition(Vec2{0, 250});
        station.Add<SpriteRenderer>().SetSprite(FindSprite("white"));
        station.Get<SpriteRenderer>()->Size = {200, 120};
        station.SetPosition(Vec2{300, 100});
        Frames(1);
    }

    Object& station = Make("Station");
};

}  // namespace

TEST_F(OneWorldTest, ATooltipStandsBesideAStation) {
    Object& tooltip = Element(canvas, "tooltip", {}, {300, 100});
    tooltip.SetPosition(station.Position() + Vec3{0, 150});
    EXPECT_EQ(tooltip.rect().WorldBox(), (Box{{150, 200}, {450, 300}}));
    EXPECT_EQ(tooltip.rect().AnchoredPosition(), (Vec2{300, 0}));
}

TEST_F(OneWorldTest, ASpriteFliesFromTheShopToACounter) {
    Object& counter = Element(canvas, "counter", {-700, 400}, {300, 80});
    Object& icon = Make("icon");
    icon.SetPosition(station.Position());
    StartTween(MoveTo(icon, counter.Position().XY()), 0.1f);
    Frames(10);
    EXPECT_EQ(icon.Position().XY(), (Vec2{-700, 650}));
}

TEST_F(OneWorldTest, AHoleIsCutOverASprite) {
    Object& hole = Element(canvas, "hole", {}, {1, 1});
    Box target = station.Get<SpriteRenderer>()->WorldBox();
    hole.SetPosition(target.Centre());
    hole.rect().SetSize(target.Size());
    EXPECT_EQ(hole.rect().WorldBox(), target);
    EXPECT_TRUE(hole.rect().Contains(MainView().ToWorld(Pixel(station.Position().XY()))));
}
