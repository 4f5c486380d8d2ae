/*
 * Boots the game again and again and checks that it ends in the game scene or with an error the
 * player can retry. Start ends the running game, starts a new one and hands over to End, which
 * plays until one of the two shows. Preferences and backend files live in outside and so survive
 * from one start to the next. Tests that need a returning player call StartAsPlayer first.
 */
#include "engine/draw/image.h"
#include "game/boot/game_manager_controller.h"
#include "game/boot/preloader_scene.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/loading/game_config_load_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "services/hash.h"
#include "tests/support/game_test.h"

namespace {

constexpr double forever = std::numeric_limits<double>::infinity();

// Stands among the managers and counts how often it is told that the game has booted.
class Witness : public BaseGameManager<Witness> {
public:
    // Counts for all instances together, so a manager that a retry should have removed would show
    // up as a second boot.
    static inline int Booted = 0;
    void OnBootupCompleted() override { ++Booted; }
};

class BootTest : public GameTest {
protected:
    // A small cached configuration, with 20 seconds as the longest wait of the preloader.
    BootTest() {
        outside.preferences.SetText(
            "ConfigData",
            R"({"Settings":{"defaults":{"maxWaitPreloader":20},"levels":[{"id":"0","bid":"counter.0","s":"loc0"}]}})");
        outside.preferences.SetText("Labels", R"({"labels":[{"k":"a","en":"A"}]})");
        GameConfigData::Reload();
    }
    ~BootTest() override { GameConfigData::RemoveFromCache(); }

    // Plays until the boot has come to an end, and tells which.
    std::string End(double longest = 120) {
        for (double played = 0; played < longest; played += 0.1) {
            Play(0.1);
            if (world().SceneIndex() == 1) return "game";
            if (PreloaderScene::Instance()->ErrorRoot->Active()) return "error: " + LastError();
        }
        return "nothing";
    }
    std::string Start() {
        EndGame();
        StartGame();
        return End();
    }
    void StartAsPlayer() {
        ASSERT_EQ(Start(), "game");
        Play(10);
        world().Quit();
    }

    void AddWitness() { GameManagerController::Instance()->object().AddChild("Witness").Add<Witness>(); }

    // Searches from the newest entry back, since one boot can record several errors.
    std::string LastError() {
        auto& entries = outside.recorder.Entries();
        auto last = std::find_if(entries.rbegin(), entries.rend(),
                                 [](auto& entry) { return entry.name == "preloader_error"; });
        return last == entries.rend() ? "untold" : last->details["error"].Text();
    }
};

}  // namespace

TEST_F(BootTest, TheFirstStartAndEveryLaterOneEndInTheGame) {
    EXPECT_EQ(Start(), "game");
    EXPECT_GT(GameStateManager::State()->InstallTimestamp, 0);
    std::string player = GameStateManager::State()->PlayerID();
    Play(10);
    world().Quit();
    EXPECT_EQ(Start(), "game");
    EXPECT_EQ(GameStateManager::State()->PlayerID(), player);
}

TEST_F(BootTest, WithoutNetworkItWaitsForRetry) {
    // On the first start the configuration is what is missing. After a game has been played the
    // boot gets past that and fails at the time sync.
    outside.device.PretendReachability(Reachability::NotReachable);
    EXPECT_EQ(Start(), "error: config, no internet");
    outside.device.PretendReachability({});
    Tap("Loading Screen/Error/Panel/Buttons/Retry");
    EXPECT_EQ(End(), "game");
    Play(10);
    world().Quit();

    outside.device.PretendReachability(Reachability::NotReachable);
    EXPECT_EQ(Start(), "error: time sync failed");
    outside.device.PretendReachability({});
    Tap("Loading Screen/Error/Panel/Buttons/Retry");
    EXPECT_EQ(End(), "game");
}

TEST_F(BootTest, ABackendThatLostItsFilesOrASaveThatCantBeReadStopsNobody) {
    StartAsPlayer();
    std::filesystem::remove_all(outside.files.Folder() / "backend");
    EXPECT_EQ(Start(), "game");
    Play(10);
    world().Quit();
    outside.preferences.SetText("GameDataV4", "{\"torn");
    EXPECT_EQ(Start(), "game");
    TakeErrors();
}

TEST_F(BootTest, ABackendThatMisbehaves) {
    StartAsPlayer();
    struct {
        LocalBackend::Manner manner;
        const char* end;
    } cases[] = {
        {{.delay = 2}, "game"},
        {{.status = 500}, "error: time sync failed"},
        {{.body = "<html>Hello</html>"}, "error: time sync failed"},
        {{.delay = forever}, "error: time sync failed"},
    };
    // A slow answer only delays the boot. The other three end at the time sync, and a retry must
    // succeed once the backend behaves again.
    for (auto& c : cases) {
        outside.localBackend->Behave(c.manner);
        EXPECT_EQ(Start(), c.end);
        outside.localBackend->Behave({});
        if (world().SceneIndex() == 1) continue;
        Tap("Loading Screen/Error/Panel/Buttons/Retry");
        EXPECT_EQ(End(), "game");
    }
}

TEST_F(BootTest, ABootThatTakesTooLongIsGivenUp) {
    StartAsPlayer();
    outside.localBackend->Behave({.status = 500});
    EXPECT_EQ(Start(), "error: time sync failed");
    // The error is on the screen already, yet the 20 seconds of maxWaitPreloader run on and a
    // timeout is recorded as well.
    Play(25);
    EXPECT_EQ(LastError(), "error, preloader timeout");
    outside.localBackend->Behave({});

    EndGame();
    StartGame();
    // Without its load manager the boot cannot finish, so the timeout has to end it.
    GameConfigLoadManager::Instance()->object().DestroyNow();
    EXPECT_EQ(End(), "error: error, preloader timeout");
}

TEST_F(BootTest, RetryingAtAnyMomentLeavesOneSetOfManagers) {
    RegisterComponents<Witness>();
    EndGame();
    StartGame();
    int frames = 0;
    for (; world().SceneIndex() == 0; ++frames) Play(0.02);
    size_t managers = world().FindAll<IGameManager>(true).size();

    EndGame();
    StartGame();
    for (int i = 0; i < 10; ++i) {
        AddWitness();
        // Spreads the ten retries over a whole boot: round 0 retries at once, round 9 one frame
        // before the game would start. With 91 frames, round 3 waits for 30.
        for (int played = 0; played < i * (frames - 1) / 9; ++played) Play(0.02);
        PreloaderScene::Instance()->RetryPressed();
    }
    // A retry does away with the managers and the witness among them, so the last boot needs one
    // of its own. It is the 1 added to the count below.
    AddWitness();
    EXPECT_EQ(End(), "game");
    EXPECT_EQ(world().FindAll<IGameManager>(true).size(), managers + 1);
    EXPECT_EQ(Witness::Booted, 1);
}
