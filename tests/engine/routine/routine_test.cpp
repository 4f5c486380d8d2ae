/*
 * Checks coroutines that belong to a component: when their waits return, and what ends them early.
 * An Actor's routines write their progress into story, which the tests read a few frames at a
 * time. Local objects are counted as they are made and destroyed, and the fixture's destructor
 * expects none to be left once the world is cleared. A routine that is dropped in the middle must
 * therefore release its locals too.
 */
#include "tests/engine/world_test.h"

namespace {

std::string story;

// A value whose destructor counts, to see each routine's locals end exactly once.
struct Local {
    static inline int alive = 0;
    std::string text = "long enough to lie on the heap, so that a second end is seen";
    Local() { ++alive; }
    Local(const Local&) { ++alive; }
    ~Local() { --alive; }
};

class Actor : public Component {
public:
    int Steps = 0;
    bool Ready = false;

    // Taken by value, so the coroutine holds its own copy and can still read it after the wait,
    // when the caller's temporary may be gone.
    Routine Inner(Local local, bool fails) {
        story += "inner ";
        co_await NextFrame();
        if (fails) throw std::runtime_error("inner");
        story += local.text.substr(0, 4) + " ";
    }
    Routine Quick() {
        story += "quick ";
        co_return;
    }
    Routine Outer() {
        Local local;
        co_await Quick();
        co_await Inner(local, false);
        co_await Until([this] { return Ready; });
        story += "ready ";
        co_await Seconds(0.1);
        story += "later ";
        try {
            // The exception is thrown a frame later, inside Inner, and comes out at this co_await.
            co_await Inner(Local(), true);
        } catch (const std::runtime_error& error) {
            story += std::string("caught:") + error.what() + " ";
        }
        co_await EndOfFrame();
        story += "end ";
    }
    void LateUpdate() { ++Steps; }
    Routine Count() {
        for (;;) {
            co_await EndOfFrame();
            story += std::to_string(Steps) + " ";
        }
    }
    Routine Suicide(bool now) {
        Local local;
        co_await NextFrame();
        // The rest of this step still runs after the object is destroyed, so "gone" is told. The
        // wait below does not return.
        now ? object().DestroyNow() : object().Destroy();
        story += "gone ";
        co_await NextFrame();
        story += "never ";
    }
    Routine Load() {
        Local local;
        co_await NextFrame();
        world().LoadScene("Empty");
        story += "loaded ";
        co_await NextFrame();
        story += "never ";
    }
};

class RoutineTest : public WorldTest {
protected:
    RoutineTest() { story.clear(); }
    ~RoutineTest() override {
        // The count is taken here, before the base class's destructor, so the world has to be
        // cleared first.
        world().Clear();
        EXPECT_EQ(Local::alive, 0);
    }
    std::string Story() { return std::exchange(story, ""); }
};

}  // namespace

TEST_F(RoutineTest, WaitsTakeTheirFrames) {
    Actor& actor = Make("a").Add<Actor>();
    RoutineHandle handle = actor.StartRoutine(actor.Outer());
    // StartRoutine runs the routine at once up to its first real wait. Quick ends without waiting,
    // so Inner has begun as well.
    EXPECT_EQ(Story(), "quick inner ");
    Frames(1);
    EXPECT_EQ(Story(), "long ");
    actor.Ready = true;
    Frames(1);
    EXPECT_EQ(Story(), "ready ");
    Frames(4);
    EXPECT_EQ(Story(), "");
    Frames(1);
    EXPECT_EQ(Story(), "later inner ");
    Frames(1);
    // EndOfFrame returns within the frame in which it was asked for.
    EXPECT_EQ(Story(), "caught:inner end ");
    EXPECT_FALSE(handle.Running());
}

TEST_F(RoutineTest, TheEndOfTheFrameComesAfterLateUpdates) {
    Actor& actor = Make("a").Add<Actor>();
    RoutineHandle handle = actor.StartRoutine(actor.Count());
    Frames(3);
    // Steps grows in LateUpdate, so reading 1 after the first frame shows that the routine came
    // later than it.
    EXPECT_EQ(Story(), "1 2 3 ");
    handle.Stop();
    Frames(1);
    EXPECT_EQ(Story(), "");
}

TEST_F(RoutineTest, RoutinesEndWithTheirObjectsActivity) {
    Actor& actor = Make("a").Add<Actor>();
    (void)actor.StartRoutine(actor.Outer());
    actor.SetEnabled(false);
    Frames(1);
    // Disabling the component leaves its routine running. Deactivating the object ends it and
    // destroys its locals at once.
    EXPECT_EQ(Story(), "quick inner long ");
    actor.object().SetActive(false);
    EXPECT_EQ(Local::alive, 0);
    // On an inactive object a routine doesn't start, not even its first step.
    EXPECT_FALSE(actor.StartRoutine(actor.Outer()).Running());
    EXPECT_EQ(Story(), "");
}

TEST_F(RoutineTest, ARoutineMayEndItsOwnObjectOrScene) {
    layouts().ReadText("empty.xml", R"xml(<scene name="Empty"/>)xml");
    for (bool now : {true, false}) {
        Actor& actor = Make("a").Add<Actor>();
        (void)actor.StartRoutine(actor.Suicide(now));
    }
    Actor& actor = Make("a").Add<Actor>();
    (void)actor.StartRoutine(actor.Load());
    Frames(3);
    EXPECT_EQ(Story(), "gone gone loaded ");
}

TEST_F(RoutineTest, NoneGoesOnInTheFrameInWhichItsObjectWasDestroyed) {
    Actor& actor = Make("doomed").Add<Actor>();
    actor.StartRoutine(actor.Suicide(false));
    actor.StartRoutine(actor.Inner(Local(), false));
    Frames(2);
    // Suicide was started first and destroys the object before Inner gets its turn in that frame,
    // so "long" is missing.
    EXPECT_EQ(story, "inner gone ");
}
