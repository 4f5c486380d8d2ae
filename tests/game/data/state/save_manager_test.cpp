/*
 * Checks how a game is saved, found again and chosen from its copies: the text in the preferences,
 * the backup file beside it and the copy at the backend. In the first fixture Store lays down the
 * two local copies, Boot starts a manager that picks between them, and CloudCopy asks the backend
 * what has arrived there. The second fixture keeps a folder on disk and builds the services anew
 * for each start, so that kills, damaged files and failing writes can come between two starts.
 */
#include "engine/files.h"
#include "game/app/analytics_manager.h"
#include "game/boot/game_manager_controller.h"
#include "game/core/api_request.h"
#include "game/data/state/game_state_backup.h"
#include "game/data/state/game_state_save_manager.h"
#include "tests/game/data/state/player_test.h"

#include <gmock/gmock.h>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/wait.h>

#include <csignal>

namespace {

const std::string Key = GameStateSaveManager::GameDataPrefsKey, AsideKey = Key + "_unreadable";

// The choice between two copies rests on the player in pid and the sessions in scnt; pname only
// tells afterwards which copy was taken.
std::string Game(const std::string& playerId, int sessions, const std::string& name) {
    return R"({"pid":")" + playerId + R"(","scnt":)" + std::to_string(sessions) + R"(,"pname":")" + name +
           R"(","clid":"0"})";
}

class SaveManagerTest : public PlayerTest {
protected:
    // Starts the game with what lies on the device.
    GameStateSaveManager& Boot() {
        // The old manager goes, and the state in memory with it, or the new start could find the
        // game there instead of on the device.
        if (manager) manager->object().DestroyNow();
        GameStateManager::SetState(nullptr);
        manager = &world().Scene().AddChild("Save").Add<GameStateSaveManager>();
        manager->OnBootupStarted();
        return *manager;
    }
    void Store(const std::string& preference, const std::string& backup) {
        outside.preferences.SetText(Key, preference);
        // The old backup goes first, so that an empty text means no backup at all and not the one
        // from an earlier case.
        GameStateBackup::Delete();
        if (!backup.empty()) GameStateBackup::Write(std::make_shared<std::string>(backup));
    }
    // What the backend has of the player, once all that is under way has arrived there.
    std::string CloudCopy() {
        // One second lets saves that are under way arrive; the second one, after the request,
        // brings the answer into saved while that is still in scope.
        Play(1);
        std::string saved;
        auto request = std::make_shared<ApiRequest>("players/data/findSave");
        request->Callback = [&](const ApiResponse& response) { saved = response.Get("saveData").Text(); };
        request->Send();
        Play(1);
        return saved;
    }

    Ref<GameStateSaveManager> manager;
};

}  // namespace

TEST_F(SaveManagerTest, AGameIsMadeSavedAndFoundAgain) {
    Boot();
    EXPECT_TRUE(gameState()->IsNewInstall);
    EXPECT_TRUE(TimerManager::HasTimer("grow_box_free"));
    EXPECT_EQ(gameState()->SaveID.size(), 36);
    std::string id = gameState()->SaveID;
    // The localSaveInterval of the configuration is 10 seconds: after 9 nothing is written yet,
    // after 11 there is a save.
    Play(9);
    EXPECT_FALSE(outside.preferences.Has(Key));
    Play(2);
    EXPECT_TRUE(outside.preferences.Has(Key));
    EXPECT_EQ(CloudCopy(), "");

    gameState()->mTokins = 77;
    manager->Save();
    Boot();
    EXPECT_FALSE(gameState()->IsNewInstall);
    EXPECT_EQ(gameState()->SaveID, id);
    EXPECT_EQ(gameState()->mTokins, 77);
    EXPECT_THAT(CloudCopy(), testing::HasSubstr(id));
}

TEST_F(SaveManagerTest, TheLaterCopyThatCanBeReadCounts) {
    std::string cut = Game("a", 7, "cut").substr(0, 30);
    struct Case {
        std::string preference, backup, name;
        int aside;
    };
    // More sessions win, 9 over 7, but only among copies of the same player: the backup of player
    // b loses in spite of its 9. A copy that cannot be read loses to one that can, and valid JSON
    // without a game in it, like the error page, counts as unreadable. If neither can be read, a
    // new game without a name begins.
    for (auto& [preference, backup, name, aside] :
         {Case{Game("a", 7, "preference"), Game("a", 9, "backup"), "backup", 0},
          Case{Game("a", 7, "preference"), Game("a", 6, "backup"), "preference", 0},
          Case{Game("a", 7, "preference"), Game("b", 9, "backup"), "preference", 0},
          Case{Game("a", 7, "preference"), cut, "preference", 0},
          Case{"", Game("a", 2, "backup"), "backup", 0}, Case{cut, Game("a", 2, "backup"), "backup", 1},
          Case{R"({"error":"no such page"})", Game("a", 2, "backup"), "backup", 1}, Case{cut, "{", "", 2}}) {
        Store(preference, backup);
        Boot();
        EXPECT_EQ(gameState()->PlayerName, name);
        // Adds up to the number of copies that were put aside. A cut backup beside a good
        // preference is not kept, hence the 0 in the fourth case.
        EXPECT_EQ(outside.preferences.Has(AsideKey) + outside.preferences.Has(AsideKey + "2"), aside) << name;
        if (aside) {
            EXPECT_EQ(outside.preferences.GetText(AsideKey), preference);
        }
        // DeleteAll also takes the configuration, which lies in the same preferences, so Configure
        // has to write it again for the next case.
        outside.preferences.DeleteAll();
        Configure();
        TakeErrors();
    }
}

TEST_F(SaveManagerTest, ADamagedCopyBesideAGoodOneIsReported) {
    Make("Analytics").Add<AnalyticsManager>();
    auto reports = [&] {
        return std::ranges::count(outside.recorder.Entries(), "game_state_backup_load_error",
                                  &Recorder::Entry::name);
    };
    std::string good = Game("a", 7, "good"), cut = good.substr(0, 30);
    for (auto& [preference, backup] : {std::pair(good, good), {good, cut}, {cut, good}}) {
        auto before = reports();
        Store(preference, backup);
        Boot();
        EXPECT_EQ(reports() > before, preference != backup);
        EXPECT_EQ(TakeErrors().empty(), preference == backup);
    }
}

TEST_F(SaveManagerTest, WhatCannotBeSavedIsReportedAndLeavesTheLastSaveAlone) {
    Make("Analytics").Add<AnalyticsManager>();
    auto reports = [&](const char* event) {
        return std::ranges::count(outside.recorder.Entries(), event, &Recorder::Entry::name);
    };
    Boot();
    auto inTheWay = outside.files.Folder() / "GameStateBackup.json";
    std::filesystem::create_directories(inTheWay / "folder");
    manager->Save();
    // The folder, which is not empty, blocks the place of the backup file. A failed backup is
    // reported by the save that follows it: none after the first save, one after the second.
    EXPECT_EQ(reports("game_state_backup_save_error"), 0);
    manager->Save();
    EXPECT_EQ(reports("game_state_backup_save_error"), 1);
    GameStateBackup::TakeFailure();
    EXPECT_EQ(TakeErrors().size(), 2u);
    std::filesystem::remove_all(inTheWay);

    std::string saved = outside.preferences.GetText(Key);
    GameStateManager::SetState(nullptr);
    manager->Save();
    EXPECT_EQ(reports("game_state_save_error"), 1);
    EXPECT_EQ(outside.preferences.GetText(Key), saved);
}

TEST_F(SaveManagerTest, AnAbsurdClockCountsAsNeverSet) {
    Store(R"({"clid":"0","tts":1e300})", "");
    Boot();
    EXPECT_EQ(gameState()->TrackedTs, 0);
}

TEST_F(SaveManagerTest, AbsurdGemsCanStillBeCounted) {
    // 2147483647 + 7 would overflow an int, so the total stops at the largest int. A negative
    // fGems counts as 0, which leaves the 7 of pGems.
    for (auto [free, gems] : {std::pair("2147483647", 2147483647), {"-2094967296", 7}}) {
        Store(R"({"clid":"0","pGems":7,"fGems":)" + std::string(free) + "}", "");
        Boot();
        EXPECT_EQ(gameState()->Gems(), gems);
    }
}

TEST_F(SaveManagerTest, AGameThatHadToBeginAnewLeavesTheCloudCopyAlone) {
    outside.preferences.SetText("PlayerId", "max");
    Store(Game("max", 7, "good"), "");
    Boot();
    EXPECT_THAT(CloudCopy(), testing::HasSubstr("good"));

    Store("{\"pid\":", "");
    Boot();
    EXPECT_TRUE(gameState()->IsNewInstall);
    // The ban on cloud saves has to outlast a restart, so the second round saves from a freshly
    // booted manager. Only AllowCloudSave below lifts it.
    for (int start = 0; start < 2; ++start) {
        manager->SaveRespectively(true, true);
        EXPECT_THAT(CloudCopy(), testing::HasSubstr("good"));
        Boot();
    }
    manager->AllowCloudSave();
    manager->SaveRespectively(true, true);
    Play(1);
    EXPECT_THAT(CloudCopy(), testing::Not(testing::HasSubstr("good")));
    TakeErrors();
}

TEST_F(SaveManagerTest, LostCashComesBack) {
    Store(R"({"clid":"0","gs":{"0":{"i":"0","c":"NaN"}}})", "");
    Boot();
    EXPECT_EQ(Here().Cash(), 3.4028234663852886e38);
}

TEST_F(SaveManagerTest, OnlyARealPauseEndsTheSession) {
    Boot();
    GameStateManager::LostFocusReason = AppBackgroundReason::VideoAd;
    manager->OnGamePaused();
    EXPECT_FALSE(outside.preferences.Has(Key));
    GameStateManager::LostFocusReason = AppBackgroundReason::Unknown;
    manager->OnGamePaused();
    EXPECT_EQ(gameState()->SessionCount, 2);
    EXPECT_THAT(outside.preferences.GetText(Key), testing::HasSubstr(R"("scnt":2)"));
}

TEST_F(SaveManagerTest, ARestoredGameTakesThePlaceOfTheOldOne) {
    outside.preferences.SetText("SLang", "fr");
    Boot();
    auto restored = std::make_shared<GameState>();
    EXPECT_FALSE(manager->LoadGameState(restored, "max"));
    EXPECT_TRUE(outside.preferences.Has("SLang"));

    restored->CurrentLocationId = "0";
    restored->PlayerName = "Max";
    restored->FindOrCreateTournamentState("cup");
    world().SetScenes({"No Such Scene"});
    EXPECT_TRUE(manager->LoadGameState(restored, "max"));
    EXPECT_FALSE(GameStateBackup::Exists()) << "it would win even if nothing else got to disk";
    EXPECT_EQ(TakeErrors().size(), 1);  // it boots, though nothing is there
    EXPECT_EQ(gameState()->PlayerName, "Max");
    manager->Save();  // a pause before the new start
    EXPECT_FALSE(outside.preferences.Has("SLang"));

    Configure();
    Boot();
    EXPECT_EQ(gameState()->PlayerName, "Max");
    EXPECT_EQ(gameState()->PlayerID(), "max");
    EXPECT_TRUE(gameState()->AllTournamentState.contains("cup"));
}

TEST_F(SaveManagerTest, OnlyAGameWhoseShopIsKnownCanBeLoaded) {
    AddEvent("event_a", StartTime - 10, 3);
    // The current place may be an event, even one that is no longer configured, as long as the
    // shop of a known place is there too. The live event_a with the unknown shop 99 is not enough,
    // and neither is shop 0 without a current place.
    for (auto [place, shop, isPlayable] : {std::tuple("0", "0", true),
                                           {"99", "99", false},
                                           {"event_a", "0", true},
                                           {"event_gone", "0", true},
                                           {"event_a", "99", false},
                                           {"", "0", false}}) {
        GameState game;
        game.CurrentLocationId = place;
        for (const char* id : {place, shop})
            game.AllGrowLocationsState[id] = std::make_shared<GrowLocationState>(id);
        EXPECT_EQ(GameStateSaveManager::IsPlayable(game), isPlayable) << place << " " << shop;
    }
}

// A device whose data stays from start to start, whatever happens to it in between.
class DamagedDeviceTest : public testing::Test {
protected:
    // One call is one run of the program: services, game and manager are made on the same folder
    // and are gone when the call returns, so the next call can find only what got to disk.
    // SmallGame writes its configuration each time.
    template <class Play>
    void Start(Play play) {
        Services device(folder.path);
        RegisterGame();
        SmallGame game;
        auto& manager = world().Scene().AddChild("Save").Add<GameStateSaveManager>();
        manager.OnBootupStarted();
        play(manager, *GameAccess::gameState());
    }

    TemporaryFolder folder;
};

TEST_F(DamagedDeviceTest, SurvivesAKillAtAnyMoment) {
    struct Progress {
        std::atomic<int> started, safe;
    };
    // The mapping is shared because fork copies ordinary memory, and the parent would see none of
    // the child's counts. It starts out as zeros.
    auto& progress = *static_cast<Progress*>(
        mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    for (int kill = 0; kill < 8; ++kill) {
        int before = progress.started;
        pid_t child = fork();
        if (child == 0) {
            Start([&](GameStateSaveManager& manager, GameState& game) {
                while (true) {
                    // The count goes into started before saving, but into safe only after
                    // OnGameQuit has returned. So safe is the least that the next start must find;
                    // more is fine, since a save may reach the disk just before the kill. A mere
                    // Save leaves safe as it is.
                    progress.started = ++game.SessionCount;
                    if (progress.started % 2) {
                        manager.Save();
                    } else {
                        manager.OnGameQuit();
                        progress.safe = game.SessionCount;
                    }
                }
            });
        }
        while (progress.started < before + 3) usleep(100);
        // By now the child has got at least three counts beyond the old one. The delay of 0 to 7
        // milliseconds moves the kill to different moments of its work.
        usleep(kill * 1000);
        ::kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        Start([&](GameStateSaveManager&, GameState& game) {
            EXPECT_GE(game.SessionCount, progress.safe) << "after kill " << kill;
            EXPECT_FALSE(services().preferences.Has(AsideKey));
        });
    }
    munmap(&progress, sizeof(Progress));
}

TEST_F(DamagedDeviceTest, SurvivesADamagedStore) {
    Start([](GameStateSaveManager& manager, GameState& game) {
        game.PlayerName = "Max";
        manager.OnGameQuit();
    });
    const DataFiles files(folder.path);
    const std::string sound = *files.Read("preferences.db");
    const std::string noise(3000, '\x5a');
    // Empty, nothing but noise, cut to half or to 100 bytes, then noise over the first or the last
    // 3000 bytes at the old size. The sound file must be at least as long as the noise, or substr
    // would throw.
    for (const std::string& damaged :
         {std::string(), noise, sound.substr(0, sound.size() / 2), sound.substr(0, 100),
          noise + sound.substr(noise.size()), sound.substr(0, sound.size() - noise.size()) + noise}) {
        files.Write("preferences.db", damaged);
        Start([&](GameStateSaveManager& manager, GameState& game) {
            EXPECT_EQ(game.PlayerName, "Max") << damaged.size();
            // Saves the game again, so that each kind of damage meets a complete backup.
            manager.OnGameQuit();
        });
    }
}

TEST_F(DamagedDeviceTest, SurvivesAFullDisk) {
    Start([](GameStateSaveManager& manager, GameState& game) {
        game.PlayerName = "Max";
        manager.OnGameQuit();
    });
    rlimit roomy;
    getrlimit(RLIMIT_FSIZE, &roomy);
    // A soft limit of 0 makes writes to files fail as on a full disk; the hard limit stays, so
    // that the soft one can be raised again. By default SIGXFSZ would end the process, and
    // ignoring it turns the excess into an ordinary write error.
    rlimit full{0, roomy.rlim_max};
    auto before = signal(SIGXFSZ, SIG_IGN);
    Start([&](GameStateSaveManager& manager, GameState& game) {
        setrlimit(RLIMIT_FSIZE, &full);
        game.PlayerName = "Moritz";
        manager.OnGameQuit();
    });
    setrlimit(RLIMIT_FSIZE, &roomy);
    signal(SIGXFSZ, before);
    GameStateBackup::TakeFailure();
    Start([](GameStateSaveManager&, GameState& game) { EXPECT_EQ(game.PlayerName, "Max"); });
}
