/*
 * Builds a gallery of widgets from a layout file and checks their sizes, places, drawing order and
 * stored data. The last two tests leave the gallery aside and boot the game, since a location card
 * and the arrows depend on the player's place and on the main camera. Most changes show only after
 * a frame, so the tests run one between a change and its check.
 */
#include "engine/data/record.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/files.h"
#include "engine/ui/button.h"
#include "game/core/box_collider.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/state/game_state.h"
#include "game/location/draggable_camera.h"
#include "game/ui/button_option_grid.h"
#include "game/ui/fading.h"
#include "game/ui/graph_renderer.h"
#include "game/ui/hud/arrow_callout_controller.h"
#include "game/ui/hud/location_info_component.h"
#include "game/ui/relative_sorting.h"
#include "game/ui/ui_label.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"

class WidgetsTest : public GameTest {
protected:
    WidgetsTest() {
        MakeAssetsKnown();
        layouts().ReadFile(ProjectPath("tests/scenes/gallery-widgets.xml"));
        // Kept off while it is built piece by piece, so that its widgets come into action only
        // when all they refer to is there.
        gallery.SetActive(false);
        // Step does the work and tells whether there is more, so the body stays empty.
        for (auto build = layouts().BeginScene("Gallery of Widgets", gallery); build->Step();) {
        }
        gallery.SetActive(true);
        Frames(2);
    }

    Object& Widget(const std::string& name) { return *gallery.Find("Interface/Safe/" + name); }

    Object& gallery = Make("Gallery");
};

TEST_F(WidgetsTest, AStackPassesOverHiddenChildrenAndOthersTakeTheirSizes) {
    EXPECT_EQ(Widget("Stack/Second").rect().AnchoredPosition().y, -120);
    EXPECT_EQ(Widget("Stack/Third").rect().AnchoredPosition().y, -180);
    EXPECT_EQ(Widget("As High").rect().Size(), (Vec2{30, 280}));
    EXPECT_EQ(Widget("Gems").rect().Size(), (Vec2{220, 90}));
    EXPECT_EQ(Widget("Graph Frame").rect().Size(), (Vec2{624, 324}));
}

TEST_F(WidgetsTest, AColliderDoesNotWanderAlongTheAxisThatIsNotFitted) {
    // A fit that started from its own last result would move the offset a little each frame; ten
    // frames make that visible.
    Frames(10);
    auto collider = gallery.Find("Crate")->Get<BoxCollider>();
    EXPECT_EQ(collider->Offset.x, 5);
    EXPECT_EQ(collider->Size, (Vec2{100, 160}));
}

TEST_F(WidgetsTest, WhatBelongsToAThingFollowsItInPlaceAndOrder) {
    Object& crate = *gallery.Find("Crate");
    crate.SetPosition(Vec2{100, 50});
    crate.Get<SortingGroup>()->Order = 20;
    Frames(1);
    // The shadow keeps its distance of 16 to the right and 16 down from the crate.
    EXPECT_EQ(gallery.Find("Shadow")->Position().XY(), (Vec2{116, 34}));
    EXPECT_EQ(gallery.Find("Shadow")->Get<SpriteRenderer>()->Order, 9);  // sorted only at the start
    // The tag is drawn one above the crate, whose order is now 20.
    EXPECT_EQ(gallery.Find("Tag")->Get<Canvas>()->Order, 21);
    EXPECT_EQ(gallery.Find("Tag")->Get<Canvas>()->Layer, crate.Get<SortingGroup>()->Layer);

    crate.Child("Box")->SetActive(false);
    // Set while the box is hidden, the alpha must reach its sprite all the same and leave the
    // colour as it was.
    crate.Get<SpriteGroupAlpha>()->SetAlpha(0.5f);
    EXPECT_EQ(crate.GetBelow<SpriteRenderer>(true)->color(), Color::Hex(0xd89a5c).WithAlpha(0.5f));
}

TEST_F(WidgetsTest, AGraphKeepsItsLatestValuesAndStoresThemToTwoDigits) {
    auto graph = Widget("Graph").Get<GraphRenderer>();
    graph->Initialize();
    // The graph holds five values, so the 7 drops out when the sixth comes, and the line begins
    // with the 0.
    for (double value : {7.0, 0.0, 50.0, 12.6, 30.0, 100.0}) graph->AppendValue(value);
    Box area = Widget("Graph").rect().LocalBox();
    EXPECT_EQ(graph->GraphLine->Points.front(), area.Min);
    EXPECT_NEAR(Distance(graph->GraphLine->Points.back(), area.Max - Vec2{120, 0}), 0, 0.01);
    // Values are stored as shares of the range from 0 to 100: 12.6 is 0.126 of it and is kept as
    // 0.13.
    EXPECT_EQ(ToJson(graph->PersistenceData().Shares), R"(["0","0.5","0.13","0.3","1"])");
    SavePicture("widgets");

    IncomeGraphData stored;
    ASSERT_TRUE(FromJson(R"({"a":10,"b":20,"c":["0.5","1"]})", stored));
    graph->SetPersistenceData(stored);
    // Shares are turned back by the stored range from 10 to 20: 10 + 0.5 * 10 = 15, and a share of
    // 1 gives 20.
    EXPECT_EQ(graph->Values, (std::vector<double>{15, 20}));

    // With no height to the range there is nothing to divide by; the line must lie on the bottom
    // and the stored values must be 0.
    graph->YMax = graph->YMin;
    graph->RenderData();
    EXPECT_EQ(graph->GraphLine->Points[1].y, area.Min.y);
    EXPECT_EQ(graph->PersistenceData().DataValues(), (std::vector<float>{0, 0}));
}

TEST_F(WidgetsTest, AGridTellsWhichOptionWasTapped) {
    auto grid = Widget("Choices").Get<ButtonOptionGrid>();
    std::string chosen;
    grid->ItemClickedCallback = [&](const std::string& option) { chosen = option; };
    grid->SetOptions({"One", "Two", "Three"});
    // The buttons need a frame to be placed before a tap can find them.
    Frames(1);
    Tap(grid->CurrentDisplayItems()[1]->object());
    EXPECT_EQ(chosen, "Two");
}

using WidgetsInGameTest = GameTest;

TEST_F(WidgetsInGameTest, ALocationCardShowsWhereThePlayerIsUnlessItNamesAnotherPlace) {
    Boot();
    auto& card = Make("Card").Add<LocationInfoComponent>();
    card.IconSpriteRenderer = &card.object().Add<SpriteRenderer>();
    Frames(1);
    // With no place named the card takes the player's own.
    EXPECT_EQ(card.LocationSettings()->LocationId, "0");
    card.LocationId = "2";
    Frames(1);
    EXPECT_EQ(card.IconSpriteRenderer->sprite()->Name, card.LocationSettings()->IconName);
    // Showing another place must not start a state for it in the player's game.
    EXPECT_FALSE(GameAccess::gameState()->FindLocationState("2"));
}

TEST_F(WidgetsInGameTest, AnArrowLeadsToItsPlaceAlsoAfterAFingerHasStoppedTheView) {
    Boot();
    auto& arrows = Make("Arrows").Add<ArrowCalloutController>();
    arrows.LeftArrow = &Make("Left");
    arrows.RightArrow = &Make("Right");
    Frames(1);
    EXPECT_FALSE(arrows.RightArrow->Active());

    Object& place = Make("Place");
    // Far enough to the right to be out of view, so only the right arrow has somewhere to lead.
    place.SetPosition(Vec2{800, 0});
    arrows.ActivePOIs.push_back(&place);
    Frames(1);
    EXPECT_FALSE(arrows.LeftArrow->Active());
    EXPECT_TRUE(arrows.RightArrow->Active());

    Object& camera = MainCamera()->object();
    arrows.OnRightArrowClicked();
    // The finger goes straight up or down, so it stops the move the arrow began without shifting
    // the view sideways itself.
    Finger().Drag({0, 0}, {0, 100});
    float start = camera.Position().x;
    Play(1);
    // The last check means something only if the view really stood still here, so the test ends if
    // it did not.
    ASSERT_EQ(camera.Position().x, start);
    arrows.OnRightArrowClicked();
    Play(1);
    EXPECT_GT(camera.Position().x, start);
}
