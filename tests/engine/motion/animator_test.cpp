/*
 * Plays clips on a small figure and looks at its parts, the clip's name and the actions called.
 * The clips and the figure's template are read once for the suite, and each test gets a fresh copy
 * of the figure. Triggers, switches and numbers set on the animator take effect when a frame runs,
 * so a test sets them, runs frames and then compares.
 */
#include "engine/motion/animator.h"

#include "engine/motion/clip_player.h"
#include "tests/engine/world_test.h"

namespace {

// Outside the fixture because Hearer, made from the layout, has no way to reach a test. The
// fixture's constructor empties it.
std::string story;

class Hearer : public Component {
public:
    static void Layout(Describe<Hearer> d) { d.Action("Hear", &Hearer::Hear); }
    void Hear(const std::string& what) { story += what; }
};

void ReadFigure() {
    RegisterComponents<Animator, ClipPlayer, Hearer>();
    // A key is a time followed by values: the head in Idle is at y 2 after half a second and back
    // at 0 after one.
    ReadClips("test.xml", R"xml(<clips name="Test Figure">
        <clip name="Idle" length="1" loop="true"><part path="Head" pos="0 0 0, 0.5 0 2, 1 0 0"/></clip>
        <clip name="Walk" length="0.8" loop="true">
          <part path="Leg" angle="0 20, 0.4 -20, 0.8 20"/>
          <event time="0.4" action="Hear(left)"/><event time="0.8" action="Hear(right)"/>
        </clip>
        <clip name="Turn" length="1" blend="0.5"><part path="Leg" angle="0 105"/></clip>
        <clip name="Reach" length="0" for="Side -1"><part path="Leg" angle="0 -50"/></clip>
        <clip name="Reach" length="0" for="Side 1"><part path="Leg" angle="0 50"/></clip>
        <clip name="Bow" length="0.4" next="Idle"><part path="Head" active="0 false, 0.2 true"/></clip>
        <clip name="Rise" length="0.4" waits="true"/>
        <clip name="Drive" length="1" loop="true" while="Driving"/>
        <layer name="Carry"><part path="Head" pos="0 10 0"/></layer>
        </clips>)xml");
    layouts().ReadText("figure.xml", R"xml(<templates><object name="Test Figure">
        <object name="Head"/><object name="Leg" angle="5"/>
        <Hearer/><Animator Clips="Test Figure"/><ClipPlayer Clips="Test Figure"/></object></templates>)xml");
}

class AnimatorTest : public WorldTest {
protected:
    static void SetUpTestSuite() { ReadFigure(); }
    AnimatorTest() { story.clear(); }

    float Angle() { return leg.LocalAngle(); }
    std::string Playing() { return std::string(animator.ClipName()); }
    // The clip starts within this frame and stands at its time 0 afterwards, so a test counts its
    // time from the next frame on.
    void Play(const char* clip) {
        animator.SetTrigger(clip);
        Frames(1, 0.1);
    }

    // Must stay the first of these members, since the others are looked up in it while they are
    // initialised.
    Object& figure = Copy(*layouts().Template("Test Figure"), world().Scene());
    Object &head = *figure.Child("Head"), &leg = *figure.Child("Leg");
    Animator& animator = *figure.Get<Animator>();
};

}  // namespace

TEST_F(AnimatorTest, TriggersChangeTheClipAndWhatItLeavesGoesBackToRest) {
    Frames(5, 0.1);
    EXPECT_EQ(head.LocalPosition().y, 2);
    Play("Walk");
    EXPECT_EQ(Playing(), "Walk");
    // Walk doesn't move the head, so it falls back to the template's position.
    EXPECT_EQ(head.LocalPosition().y, 0);
    EXPECT_EQ(Angle(), 20);
    for (int i = 0; i < 4; ++i) Play("Walk");  // doesn't start it again
    EXPECT_NEAR(Angle(), -20, 1e-3);
    Play("Bow");
    // The leg's rest is the angle 5 from the template, not 0.
    EXPECT_EQ(Angle(), 5);
    Frames(4, 0.1);
    EXPECT_EQ(Playing(), "Idle");
}

TEST_F(AnimatorTest, EventsCallTheObjectsActionsOnceALap) {
    Play("Walk");
    // At 1.7 seconds the laps of 0.8 have passed 0.4, 0.8, 1.2 and 1.6. The event at 0.8 lies on
    // the lap's very end and must be neither lost nor doubled.
    Frames(17, 0.1);
    EXPECT_EQ(story, "leftrightleftright");
}

TEST_F(AnimatorTest, ATriggerWaitsUntilItCanAct) {
    Play("Bow");
    // Rise waits for the running clip to end: Bow still plays at 0.3 seconds, and at 0.5 Rise has
    // taken over, ahead of Bow's own next clip.
    animator.SetTrigger("Rise");
    EXPECT_FALSE(head.Active());
    Frames(3, 0.1);
    EXPECT_TRUE(head.Active());
    EXPECT_EQ(Playing(), "Bow");
    Frames(2, 0.1);
    EXPECT_EQ(Playing(), "Rise");

    figure.SetActive(false);
    // Set while the figure is inactive, the trigger is kept and acts in the first frame after the
    // return.
    animator.SetTrigger("Walk");
    figure.SetActive(true);
    EXPECT_EQ(Playing(), "Idle");  // an object that comes back starts anew
    Frames(1, 0.1);
    EXPECT_EQ(Playing(), "Walk");
    animator.SetTrigger("Idle");
    animator.ResetTrigger("Idle");
    Frames(1, 0.1);
    EXPECT_EQ(Playing(), "Walk");
}

TEST_F(AnimatorTest, SwitchesAndNumbersChooseTheClip) {
    animator.SetBool("Driving", true);
    Frames(1, 0.1);
    EXPECT_EQ(Playing(), "Drive");
    animator.SetBool("Driving", false);
    Frames(1, 0.1);
    EXPECT_EQ(Playing(), "Idle");
    Play("Reach");
    EXPECT_EQ(Angle(), -50);
    // 0.7 is nearer to 1 than to -1, so the other Reach takes over without a new trigger.
    animator.SetFloat("Side", 0.7f);
    Frames(1, 0.1);
    EXPECT_EQ(Angle(), 50);
}

TEST_F(AnimatorTest, AClipCanTakeOverSlowlyAndALayerLiesOnTop) {
    Play("Turn");
    EXPECT_EQ(Angle(), 5);
    // Half of the blend of 0.5 seconds has passed: halfway from 5 to 105 is 55.
    Frames(2, 0.125);
    EXPECT_EQ(Angle(), 55);
    Frames(2, 0.125);
    EXPECT_EQ(Angle(), 105);
    // Half of the layer's x of 10 is added to the head.
    animator.SetLayerWeight(1, 0.5f);
    Frames(1);
    EXPECT_EQ(head.LocalPosition().x, 5);
    animator.SetLayerWeight(1, 0);
    Frames(1);
    EXPECT_EQ(head.LocalPosition().x, 0);
}

TEST_F(AnimatorTest, APlayerPlaysItsClipWhenTold) {
    // Both components would move the same parts, so the animator has to go first.
    animator.Destroy();
    auto& player = *figure.Get<ClipPlayer>();
    Frames(5, 0.1);
    EXPECT_EQ(head.LocalPosition().y, 0);
    player.Play();
    Frames(5, 0.1);
    EXPECT_EQ(head.LocalPosition().y, 2);
    EXPECT_TRUE(player.IsPlaying());
}
