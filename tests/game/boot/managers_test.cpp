/*
 * Checks how managers hear of the game's life and how work is put off to later frames. The tellers
 * write each call, with the name of their object, into the shared story. Story hands that out and
 * empties it, so a comparison covers just what happened since the last one.
 */
#include "game/boot/game_manager_controller.h"
#include "game/core/coroutine_manager.h"
#include "tests/engine/world_test.h"

#include <thread>

namespace {

std::string story;

// The number makes each a type of its own, and so gives each its own Instance.
template <int Number>
class Teller : public BaseGameManager<Teller<Number>> {
public:
    void Tell(const char* what) { story += this->object().Name() + what + " "; }
    void OnBootupStarted() override { Tell(".boot"); }
    void OnBootupCompleted() override {
        // b fails here to show that a is told all the same and that one error is logged.
        if (this->object().Name() == "b") throw std::runtime_error("as told");
        Tell(".booted");
    }
    void OnGamePausing() override { Tell(".pausing"); }
    void OnGamePaused() override { Tell(".paused"); }
    void OnGameResuming() override { Tell(".resuming"); }
    void OnGameResumed() override { Tell(".resumed"); }
    void OnGameQuit() override { Tell(".quit"); }
    void OnConfigReloaded() override { Tell(".config"); }
};

class ManagersTest : public WorldTest {
protected:
    ManagersTest() {
        RegisterComponents<CoroutineManager, GameManagerController, Teller<1>, Teller<2>, Teller<3>>();
        story.clear();
    }
    std::string Story() { return std::exchange(story, ""); }
};

}  // namespace

TEST_F(ManagersTest, TheControllerTellsAllManagersInTheirOrder) {
    Object& root = Make("Managers");
    root.Add<GameManagerController>();
    // b is added before a, so a story in this order follows the hierarchy and not the names.
    root.AddChild("b").Add<Teller<2>>();
    root.AddChild("a").Add<Teller<1>>();
    Object& hidden = root.AddChild("c");
    hidden.SetActive(false);
    hidden.Add<Teller<3>>();

    world().Pause(true);  // before the start nobody hears anything
    world().Pause(false);
    Frames(1);
    // c wakes after the controller has begun the boot, so it hears of no boot, pause or quit. The
    // configuration event reaches it once it has lived through a frame.
    hidden.SetActive(true);
    EXPECT_EQ(Story(), "b.boot a.boot ");
    world().Pause(true);
    world().Pause(false);
    EXPECT_EQ(Story(), "b.pausing b.paused a.pausing a.paused b.resuming b.resumed a.resuming a.resumed ");
    GameEvents::Trigger_GameConfigReloaded();
    EXPECT_EQ(Story(), "b.config a.config ");

    GameManagerController::Instance()->Trigger_BootupCompleted();
    EXPECT_EQ(Story(), "a.booted ");
    EXPECT_EQ(TakeErrors().size(), 1u);

    // A destroyed manager must drop out of both the quit and the configuration event.
    Teller<2>::Instance()->object().DestroyNow();
    Frames(1);
    world().Quit();
    GameEvents::Trigger_GameConfigReloaded();
    EXPECT_EQ(Story(), "a.quit a.config c.config ");
    EXPECT_EQ(GameManagerController::Instance()->object().Parent(), &world().Lasting());
}

TEST_F(ManagersTest, TheLastSingletonToWakeCounts) {
    EXPECT_FALSE(Teller<1>::Instance());
    Object& first = Make("first");
    Object& second = Make("second");
    first.Add<Teller<1>>();
    second.Add<Teller<1>>();
    EXPECT_EQ(&Teller<1>::Instance()->object(), &second);
    // first is no longer the instance, so its end must not clear it.
    first.DestroyNow();
    EXPECT_TRUE(Teller<1>::Instance());
    second.DestroyNow();
    EXPECT_FALSE(Teller<1>::Instance());
}

TEST_F(ManagersTest, ActionsOfOtherThreadsAreSpreadOverTheFrames) {
    Make("routines").Add<CoroutineManager>();
    std::vector<int> run;
    std::thread([&] {
        for (int i = 0; i < 25; ++i) CoroutineManager::ExecuteOnMainThread([&run, i] { run.push_back(i); });
    }).join();
    // At most ten actions run in a frame: 25 take three frames and keep their order.
    for (size_t expected : {10u, 20u, 25u}) {
        Frames(1);
        EXPECT_EQ(run.size(), expected);
    }
    EXPECT_TRUE(std::ranges::is_sorted(run));
}

TEST_F(ManagersTest, DelayedActions) {
    Make("routines").Add<CoroutineManager>();
    CoroutineManager::DoNextFrame([] { story += "next "; });
    CoroutineManager::DoLater([] { story += "later "; }, 0.1f);
    EXPECT_EQ(Story(), "");
    Frames(1);
    EXPECT_EQ(Story(), "next ");
    Frames(4);
    EXPECT_EQ(Story(), "later ");
    // What still waits goes down with the manager.
    CoroutineManager::DoLater([] { story += "never "; }, 0.1f);
    CoroutineManager::Instance()->object().DestroyNow();
    Frames(10);
    EXPECT_EQ(Story(), "");
}
