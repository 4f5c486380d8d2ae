/*
 * Runs tweens on one object and follows its position, its scale and a string to which the
 * callbacks add. A tween is a chain of steps that starts with StartTween() and advances with
 * Frames(). The tests cover the order of steps, loops, the ways to end a tween early, and what
 * happens when its target is destroyed or a callback fails.
 */
#include "engine/motion/tween.h"

#include "engine/draw/alpha_group.h"
#include "tests/engine/world_test.h"

namespace {

class TweenTest : public WorldTest {
protected:
    Object& thing = Make("thing");
    std::string story;
    // The function holds the fixture and the bare pointer, so it is given literals and must not be
    // called after the test.
    std::function<void()> Tell(const char* what) {
        return [this, what] { story += what; };
    }
    float X() { return thing.LocalPosition().x; }
};

}  // namespace

TEST_F(TweenTest, StepsRunInARowAndSideBySide) {
    // Runs from 0 to 1, waits until 2 and goes back until 3. The scaling shares the first second
    // and doesn't lengthen it.
    StartTween(LocalXTo(thing, 10), 1, EaseType::Linear)
        .With(ScaleTo(thing, 3), 0.5f, EaseType::Linear)
        .Call(Tell("a"))
        .Wait(1)
        .Then(LocalXTo(thing, 0), 1, EaseType::Linear)
        .OnEnd(Tell("b"));
    Frames(1, 0.25);
    EXPECT_EQ(X(), 2.5f);
    EXPECT_EQ(thing.LocalScale().x, 2);
    Frames(3, 0.25);
    EXPECT_EQ(X(), 10);
    EXPECT_EQ(story, "a");
    // 2.5 seconds are half of the way back.
    Frames(6, 0.25);
    EXPECT_EQ(X(), 5);
    Frames(2, 0.25);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(story, "ab");
}

TEST_F(TweenTest, AStepReadsItsStartWhenItBegins) {
    StartTween(LocalXTo(thing, 10), 0.5f, EaseType::Linear).Delay(0.25f);
    // The tween exists already but is still in its delay, so it starts from 6, and half of its
    // time later it is at 8.
    thing.SetLocalPosition({6, 0});
    Frames(1, 0.25);
    EXPECT_EQ(X(), 6);
    Frames(1, 0.25);
    EXPECT_EQ(X(), 8);
}

TEST_F(TweenTest, LoopsStartAnewOrGoBackAndForth) {
    // There and back are two laps. The call comes after both and so is made once.
    StartTween(LocalXTo(thing, 8), 1, EaseType::Linear)
        .Loop(2, LoopType::BackAndForth)
        .Call(Tell("a"))
        .OnEnd(Tell("b"));
    StartTween(LocalYTo(thing, 8), 1, EaseType::Linear).Loop(-1);
    // At 1.25 seconds x is a quarter of the way back from 8, while y has started anew and is a
    // quarter of the way up.
    Frames(5, 0.25);
    EXPECT_EQ(thing.LocalPosition(), (Vec3{6, 2}));
    Frames(3, 0.25);
    EXPECT_EQ(thing.LocalPosition(), (Vec3{0, 0}));
    EXPECT_EQ(story, "ab");
    Frames(1, 0.25);
    EXPECT_EQ(thing.LocalPosition(), (Vec3{0, 2}));
}

TEST_F(TweenTest, StoppingLeavesFinishingEndsAndRewindingUndoes) {
    // Ends the tween after half a second, at x 5, by the method given. The further frame shows
    // that nothing moves it any more.
    auto run = [&](void (Tween::*end)()) {
        thing.SetLocalPosition({0, 0});
        Tween tween = StartTween(LocalXTo(thing, 10), 1, EaseType::Linear)
                          .Then(LocalXTo(thing, 20), 1)
                          .OnEnd(Tell("end"));
        Frames(2, 0.25);
        (tween.*end)();
        EXPECT_FALSE(tween.Running());
        Frames(1, 0.25);
        return X();
    };
    EXPECT_EQ(run(&Tween::Stop), 5);
    EXPECT_EQ(run(&Tween::Rewind), 0);
    EXPECT_EQ(story, "");
    // Finish goes through the step that hadn't begun too, hence 20 and not 10.
    EXPECT_EQ(run(&Tween::Finish), 20);
    EXPECT_EQ(story, "end");
}

TEST_F(TweenTest, TweensAreFoundByTheirObjectOrTheirId) {
    Object& other = Make("other");
    StartTween(LocalXTo(thing, 10), 1).Id("tick");
    StartTween(LocalXTo(other, 10), 1);
    FinishTweens("tick");
    StopTweens(other);
    Frames(5, 0.25);
    EXPECT_EQ(X(), 10);
    EXPECT_EQ(other.LocalPosition().x, 0);
}

TEST_F(TweenTest, ATweenEndsSilentlyWithWhatItMoves) {
    AlphaGroup& group = thing.Add<AlphaGroup>();
    Tween fade = StartTween(FadeTo(group, 0), 1).OnEnd(Tell("end"));
    Tween move = StartTween(LocalXTo(thing, 10), 1).OnEnd(Tell("end"));
    thing.SetActive(false);
    // Only the fade loses its target here; the object that the other tween moves lives on.
    group.Destroy();
    Frames(1, 0.25);
    EXPECT_FALSE(fade.Running());
    EXPECT_TRUE(move.Running());  // an inactive object moves on
    thing.Destroy();
    Frames(5, 0.25);
    EXPECT_FALSE(move.Running());
    EXPECT_EQ(story, "");
}

TEST_F(TweenTest, APunchEndsExactlyWhereItBegan) {
    thing.SetLocalScale(18);
    StartTween(PunchScale(thing, {1.3f, 1.3f}), 0.25f, EaseType::Linear);
    float least = 18, most = 18;
    // 24 of the 25 hundredths, so the swing is seen to both sides before the last frame ends it.
    for (int i = 0; i < 24; ++i) {
        Frames(1, 0.01);
        least = std::min(least, thing.LocalScale().x);
        most = std::max(most, thing.LocalScale().x);
    }
    EXPECT_NEAR(most, 19.3f, 0.05f);
    EXPECT_LT(least, 17.5f);
    Frames(1, 0.01);
    EXPECT_EQ(thing.LocalScale().x, 18);
}

TEST_F(TweenTest, CallsMayStopStartAndFail) {
    // The lambda refers to the variable being initialised, which works because the call is made
    // later, in a frame.
    Tween tween =
        StartTween(thing).Wait(0.1f).Call([&] { tween.Stop(); }).Call(Tell("never")).OnEnd(Tell("never"));
    // The failure is recorded under the object's path, and the chain goes on to its later steps.
    StartTween(thing).Call([&] { thing.Find("nobody")->SetActive(false); }).Wait(0.5f).Call([&] {
        StartTween(LocalXTo(thing, 10), 0.25f).OnEnd(Tell("last"));
    });
    Frames(4, 0.25);
    EXPECT_EQ(story, "last");
    EXPECT_EQ(TakeErrors(), std::vector<std::string>{"Scene/thing: nothing is there"});
}

TEST_F(TweenTest, StandardMovesEndAtScaleOne) {
    thing.SetLocalScale(5);
    Pulse(thing);
    Frames(1, 0.1);
    EXPECT_EQ(thing.LocalScale().x, 1.2f);
    PopIn(thing);
    // Set by the call itself, before a frame runs, so the object isn't seen at its old size.
    EXPECT_EQ(thing.LocalScale().x, 0.1f);
    Frames(4, 0.1);
    EXPECT_EQ(thing.LocalScale().x, 1);
}
