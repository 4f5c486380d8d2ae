/*
 * Checks the developer overlays on a booted game: labels, phone masks, pinned objects, path
 * diagnostics, screenshots and fake touches. The fixture reads an extra layout folder before
 * booting, and several tests copy one template from it into the scene, let time pass and look at
 * which children remain and where they are. The durations given to Play decide what has happened
 * by each check.
 */
#include <gmock/gmock.h>

#include "engine/draw/graphics.h"
#include "engine/draw/screen.h"
#include "engine/files.h"
#include "engine/nav/nav_mesh_surface.h"
#include "game/devtools/fake_touch_input_controller.h"
#include "game/devtools/nav_diagnostics.h"
#include "game/devtools/screenshot_capturer.h"
#include "tests/devtools/tools_test.h"
#include "tests/support/reach.h"

namespace {

class OverlaysTest : public ToolsTest {
protected:
    OverlaysTest() {
        layouts().ReadFolder(ProjectPath("tests/devtools"));
        Boot();
        Play(0.1);
    }

    // Each call adds another copy and leaves earlier ones in the scene. At the 50 frames per
    // second that the label test expects, 0.04 seconds are two frames for the copy's components to
    // act in.
    Object& Trial() {
        Object& trial = Copy(*layouts().Template("Trial of Overlays"), world().Scene());
        trial.SetActive(true);
        Play(0.04);
        return trial;
    }
};

}  // namespace

TEST_F(OverlaysTest, LabelsShowFramesAndProfit) {
    Play(1);
    EXPECT_EQ(TextAt("Developer Tools/Frames"), "50 fps");
    EXPECT_THAT(TextAt("Developer Tools/Profit"), testing::StartsWith("PPS: 0"));
}

TEST_F(OverlaysTest, HooksGoAndTheMaskStaysOnlyOnItsPhones) {
    Object& trial = Trial();
    EXPECT_FALSE(trial.Child("Hook"));
    EXPECT_FALSE(trial.Child("Phone"));

    // The size must be set before the second copy is made, because the phone is removed on other
    // screens. The mask is 1242 by 2688 and turned by 90 degrees, so it covers the 2688 by 1242
    // screen.
    screen().SetSize({2688, 1242});
    Object& phone = *Trial().Child("Phone");
    EXPECT_EQ(phone.Child("Mask")->rect().Size(), Vec2(1242, 2688));
    EXPECT_EQ(phone.Child("Mask")->LocalAngle(), 90);
    EXPECT_EQ(phone.Child("Margin")->rect().Size(), Vec2(44, 10));
    EXPECT_TRUE(phone.Child("Zone")->Active());
    EXPECT_FALSE(phone.Child("Bar")->Active());
}

TEST_F(OverlaysTest, PinnedObjectsStayBehind) {
    Object& carrier = *Trial().Child("Carrier");
    carrier.SetPosition(Vec2{100, 0});
    Play(0.04);
    EXPECT_NEAR(carrier.Child("In the World")->Position().x, 0, 0.01);
    EXPECT_NEAR(carrier.Child("On the Screen")->Position().x, 0, 0.01);
    // The counterpart to the pinned children: this one moves the full 100 with its parent.
    EXPECT_EQ(carrier.Child("Only Watched")->Position().x, 100);
}

TEST_F(OverlaysTest, AWalkerIsStuckUntilHeIsSentSomewhereOnTheFloor) {
    Object& walker = *Trial().Child("Walker");
    walker.SetPosition(*CurrentNavMesh().NearestPoint({}, 500));
    Play(1.8);
    EXPECT_TRUE(TakeErrors().empty());
    // Nothing is logged after 1.8 seconds but the complaint is there after 3.3, so the limit lies
    // in between.
    Play(1.5);
    EXPECT_THAT(TakeErrors(), testing::Contains("NavMeshAgent is stuck!"));

    auto& diagnostic = *walker.Get<NavMeshAgentDiagnostic>();
    // No path leads to this point, but a marker named after its coordinates is still added below
    // the walker.
    diagnostic.targetPosition = {9000, 0};
    diagnostic.TrySetDestination();
    Play(0.04);
    EXPECT_FALSE(diagnostic.HasPath);
    EXPECT_TRUE(walker.Find("DestinationQuery9000_0/Nearest"));
    diagnostic.targetPosition = *CurrentNavMesh().NearestPoint({400, 0}, 500);
    diagnostic.TrySetDestination();
    Play(0.1);
    TakeErrors();
    Play(1.5);
    EXPECT_TRUE(diagnostic.HasPath);
    EXPECT_EQ(diagnostic.PathStatus, "PathComplete");
}

TEST_F(OverlaysTest, ScreenshotsAreNumberedAndHaveASizeOfTheirOwn) {
    auto pressP = [] {
        input().KeyDown(Key::P);
        Play(0.04);
    };
    auto& capturer = *world().Find<ScreenshotCapturer>();
    capturer.width = 270;
    capturer.height = 480;
    ASSERT_TRUE(graphics().OpenOffScreen(320, 180));
    pressP();
    pressP();
    // The two presses before this one write numbers 0 and 1; the single error expected below
    // belongs to this prefix.
    capturer.filenamePrefix = "../out";
    pressP();
    graphics().Close();

    EXPECT_EQ(TakeErrors().size(), 1u);
    EXPECT_EQ(screen().Size(), Vec2(320, 180));
    EXPECT_TRUE(outside.files.Exists("screenshot_0.png"));
    // In a PNG, width and height start at byte 16, four bytes each with the highest first: 0x010e
    // is 270 and 0x01e0 is 480. The length is passed because the text contains zero bytes.
    std::string sizeInHeader("\0\0\x01\x0e\0\0\x01\xe0", 8);
    EXPECT_EQ(outside.files.Read("screenshot_1.png").value().substr(16, 8), sizeInHeader);
}

TEST_F(OverlaysTest, AFakeTouchClicksAndLeavesAnArrow) {
    auto finger = FakeTouchInputController::Instance();
    finger->FakeTouchAtScreenPosition(PixelOf(At("Developer Tools/Cheats/Button")));
    EXPECT_TRUE(InPanel(".").Active());
    EXPECT_EQ(finger->FakeTouch()->Phase, TouchPhase::Began);
    // The click has already worked without a frame passing. The touch is over after 0.2 seconds,
    // but its arrow outlasts it and is gone by 2.2.
    Play(0.2);
    EXPECT_EQ(finger->FakeTouch()->Phase, TouchPhase::Ended);
    EXPECT_TRUE(world().FindRoot("FakeTouch"));
    SavePicture("fake-touch");
    Play(2);
    EXPECT_FALSE(world().FindRoot("FakeTouch"));
}
