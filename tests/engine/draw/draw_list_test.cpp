/*
 * Tests the order in which things are drawn, the clipping and fading they inherit, and how
 * canvases are fitted to the camera. Each test describes a scene as layout text, loads it under a
 * new name and lets one frame pass. The order is then compared as a string of object names from
 * back to front, or positions and scales are checked by number.
 */
#include "engine/draw/draw_list.h"

#include "engine/draw/alpha_group.h"
#include "engine/draw/camera.h"
#include "engine/draw/components.h"
#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "tests/engine/world_test.h"

namespace {

class DrawListTest : public WorldTest {
protected:
    // The component names in the scene texts must be registered before a layout uses them.
    DrawListTest() { RegisterDrawComponents(); }

    // Makes a scene of these objects.
    void Load(const std::string& objects) {
        // The counter is shared by the tests of one run, so no two scenes get the same name.
        static int number = 0;
        std::string name = "Drawn " + std::to_string(++number);
        layouts().ReadText(name, "<scene name=\"" + name + "\">" + objects + "</scene>");
        world().LoadScene(name);
        Frames(1);
    }
    // The names of what is drawn, from back to front.
    std::string Seen() {
        // Collects anew into the fixture's list, so Items and Around can be asked about the same
        // result afterwards.
        list.Collect(MainView());
        std::string names;
        for (auto& item : list.Items()) names += item.What->object().Name() + " ";
        return names;
    }

    DrawList list;
};

}  // namespace

TEST_F(DrawListTest, LayerThenOrderThenNearnessThenTheTreeDecide) {
    Load(R"(
        <object name="ui"><SpriteRenderer Sprite="disc" Layer="UI" Order="-100"/></object>
        <object name="later"><SpriteRenderer Sprite="disc"/></object>
        <object name="near" pos="0 0 -100"><SpriteRenderer Sprite="disc"/></object>
        <object name="high"><SpriteRenderer Sprite="disc" Order="1"/></object>
        <object name="latest"><SpriteRenderer Sprite="disc"/></object>
        <object name="below" pos="0 0 -500"><SpriteRenderer Sprite="disc" Order="-1"/></object>
        <object name="outside" pos="2000 0"><SpriteRenderer Sprite="disc"/></object>
        <object name="nothing"><SpriteRenderer/></object>)");
    // The layer outweighs the order: "ui" comes last despite -100. The order outweighs nearness:
    // "below" comes first despite its z of -500. With both equal, the nearer object is drawn
    // later, and after that the tree decides between "later" and "latest". The object at x 2000 is
    // out of view, and the last one has no sprite.
    EXPECT_EQ(Seen(), "below later latest near high ui ");
}

TEST_F(DrawListTest, AGroupIsOneBlock) {
    Load(R"(
        <object name="front"><SortingGroup Order="1"/>
          <object name="head"><SpriteRenderer Sprite="disc" Order="5"/></object>
          <object name="body"><SpriteRenderer Sprite="disc"/></object>
        </object>
        <object name="back"><SortingGroup/><SpriteRenderer Sprite="disc" Order="100"/>
          <object name="hand"><SpriteRenderer Sprite="disc" Layer="Tutorial" Order="9"/></object>
          <object name="mark"><SortingGroup Layer="UI" StandsAlone="true"/><SpriteRenderer Sprite="disc"/></object>
        </object>
        <object name="between"><SpriteRenderer Sprite="disc"/></object>)");
    // Orders inside a group count only there: the 100 of "back" does not lift it over "between",
    // and "hand" stays with its group despite its layer. "mark" stands alone and is sorted by its
    // own layer, behind all the rest in the list.
    EXPECT_EQ(Seen(), "back hand between body head mark ");
}

TEST_F(DrawListTest, ACanvasIsOneBlockAndWhatSortsItselfLeavesIt) {
    Load(R"(
        <object name="popup"><Canvas Mode="Camera" Order="50"/>
          <object name="panel"><Image Sprite="disc"/></object>
          <object name="figure"><SortingGroup Layer="UI" Order="51"/>
            <object name="face"><SpriteRenderer Sprite="disc"/></object></object>
          <object name="tag"><Canvas Order="52"/><Image Sprite="disc"/></object>
          <object name="title"><Image Sprite="disc"/></object>
          <object name="off"><Canvas Order="52" Enabled="false"/><Image Sprite="disc"/></object>
        </object>
        <object name="hud"><Canvas Mode="Camera"/><Image Sprite="disc"/></object>
        <object name="floor"><SpriteRenderer Sprite="disc"/></object>)");
    // "panel" and "title" form one block at order 50, although "figure" and "tag" lie between them
    // in the tree. Those two sort themselves with 51 and 52 and follow after it. The image below
    // the disabled canvas is not drawn at all.
    EXPECT_EQ(Seen(), "floor hud panel title face tag ");
}

TEST_F(DrawListTest, MasksAndFadesReachEverythingBelow) {
    Load(R"(
        <object name="view" size="200 200"><RectMask/><AlphaGroup Alpha="0.5" Blocks="false"/>
          <object name="part" pos="100 0"><SpriteRenderer Sprite="disc"/></object>
          <object name="gone" pos="300 0"><SpriteRenderer Sprite="disc"/></object>
          <object name="inner" size="50 500"><RectMask/><AlphaGroup Alpha="0.5"/><Image Sprite="disc"/></object>
        </object>
        <object name="free" pos="300 0"><SpriteRenderer Sprite="disc"/></object>)");
    // "gone" and "free" are both at x 300, but the mask, which ends at 100, removes only the
    // first. "part" sits on the edge and is still drawn.
    EXPECT_EQ(Seen(), "part inner free ");
    auto& part = list.Around(list.Items()[0]);
    EXPECT_EQ(part.Clip, (Box{{-100, -100}, {100, 100}}));
    EXPECT_EQ(part.Alpha, 0.5f);
    auto& inner = list.Around(list.Items()[1]);
    // The clip is the overlap of both masks: 50 wide from the inner one, and 200 high from the
    // outer one instead of its own 500. The alphas multiply, 0.5 times 0.5, and Blocks="false" is
    // passed down as well.
    EXPECT_EQ(inner.Clip, (Box{{-25, -100}, {25, 100}}));
    EXPECT_EQ(inner.Alpha, 0.25f);
    EXPECT_FALSE(inner.Blocks);
}

TEST_F(DrawListTest, ACameraCanvasCoversWhatTheCameraShows) {
    Load(R"(
        <object name="eye" pos="40 -500"><Camera/></object>
        <object name="hud"><Canvas Mode="Camera"/>
          <object name="corner" rect="right top" size="10 10" pivot="1 1"/></object>)");
    Ref<Camera> camera = MainCamera();
    Object& corner = *world().FindRoot("hud")->Find("corner");
    // The camera shows 1780 units across, so the right edge is 890 from its centre. On a 1280 by
    // 720 screen half the height is 1780 / 1280 * 360 = 500.625. With the pivot at 1 1 the
    // position is the corner itself.
    EXPECT_EQ(corner.Position().XY(), (Vec2{40 + 890, -500 + 1780 / 1280.f * 360}));
    EXPECT_EQ(camera->WorldToScreen(corner.Position().XY()), (Vec2{1280, 720}));

    camera->SetWidth(Camera::Width * 2);
    camera->object().SetPosition(Vec2{});
    // The canvas needs a frame to follow the camera. At twice the width it is scaled by 2, and
    // half the width is now 1780.
    Frames(1);
    EXPECT_EQ(corner.Position().x, 1780);
    EXPECT_EQ(corner.WorldScale(), (Vec2{2, 2}));
    EXPECT_EQ(camera->ScreenToWorld({0, 360}), (Vec2{-1780, 0}));
}

TEST_F(DrawListTest, ACameraCanvasThatNeedsMoreHeightIsDrawnSmaller) {
    Load(R"(
        <object name="eye"><Camera/></object>
        <object name="low"><Canvas Mode="Camera" LeastHeight="500"/></object>
        <object name="high"><Canvas Mode="Camera" LeastHeight="2002.5"/></object>)");
    EXPECT_EQ(world().FindRoot("low")->WorldScale().x, 1);
    // The camera shows 1780 * 720 / 1280 = 1001.25 units of height. That is enough for 500, but
    // 2002.5 is twice as much, so the scale drops to 0.5. The world width stays 1780, which makes
    // the canvas 3560 wide in its own units.
    EXPECT_FLOAT_EQ(world().FindRoot("high")->WorldScale().x, 0.5f);
    EXPECT_FLOAT_EQ(world().FindRoot("high")->rect().WorldBox().Size().x, 1780);
}
