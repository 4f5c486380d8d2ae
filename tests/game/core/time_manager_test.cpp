/*
 * Compares the game's own clock with the device's while the local backend answers requests for the
 * time. Each test sets TrackedTs, the saved time, behind or ahead, syncs, and checks the clock,
 * the reported jump and what a running timer lost. Further tests cover useless answers, a missing
 * network, and the moments at which a resumed game asks by itself.
 */
#include "game/core/time_manager.h"

#include "game/app/popup_must_be_online.h"
#include "game/data/state/game_state_save_manager.h"
#include "tests/game/data/state/player_test.h"

class TimeSyncTest : public PlayerTest {
protected:
    TimeSyncTest() : time(Make("Clock").Add<TimeManager>()) {
        Make("Save").Add<GameStateSaveManager>();
        Begin();
    }

    // The local backend tells the device's time.
    TimeSyncResult Sync() {
        TimeSyncResult result;
        time.SyncServerTime([&](const TimeSyncResult& told) { result = told; }, 5);
        // The flag rises within the call, but only if there is a network to ask.
        EXPECT_EQ(TimeManager::IsSyncing, outside.device.NetworkReachability() != Reachability::NotReachable);
        Play(1);
        // The callback writes to a local variable, so the sync has to be over before this function
        // returns.
        EXPECT_FALSE(TimeManager::IsSyncing);
        return result;
    }
    // Positive when the game's clock is behind the device's, negative when it is ahead.
    double Behind() { return Clock::UnixSeconds() - TimeManager::TimeFractional(); }

    TimeManager& time;
};

TEST_F(TimeSyncTest, TheClockJumpsForwardAndTimeAwayPasses) {
    gameState()->TrackedTs = StartTime - 3600;
    double timer = TimerManager::GetTimeLeft("grow_box_free");
    auto result = Sync();
    EXPECT_TRUE(result.Success);
    EXPECT_NEAR(result.Delta, 3600, 2);
    EXPECT_NEAR(Behind(), 0, 2);
    // The hour that was caught up also passes for running timers.
    EXPECT_NEAR(TimerManager::GetTimeLeft("grow_box_free"), timer - 3600, 2);
    EXPECT_TRUE(outside.preferences.Has(GameStateSaveManager::GameDataPrefsKey));
}

TEST_F(TimeSyncTest, TheClockNeverGoesBack) {
    gameState()->TrackedTs = StartTime + 3600;
    auto result = Sync();
    EXPECT_TRUE(result.Success);
    EXPECT_EQ(result.Delta, 0);
    // The sync counts as a success, but the game keeps its lead of an hour and reports no jump.
    EXPECT_NEAR(Behind(), -3600, 2);
}

TEST_F(TimeSyncTest, ANewGameIsNotPaidForTheYearsBefore) {
    // Zero means that no time was saved yet. The clock still jumps to the present, but the timer
    // must not lose all those years.
    gameState()->TrackedTs = 0;
    double timer = TimerManager::GetTimeLeft("grow_box_free");
    EXPECT_TRUE(Sync().Success);
    EXPECT_NEAR(Behind(), 0, 2);
    EXPECT_NEAR(TimerManager::GetTimeLeft("grow_box_free"), timer, 2);
}

TEST_F(TimeSyncTest, AnAbsurdTimeIsNone) {
    // Numbers and texts that cannot serve as the current time; each must fail the sync and leave
    // the clock alone.
    for (std::string told : {"1e300", R"("inf")", R"("NaN")", "1893499200000"}) {
        outside.localBackend->Behave({.body = R"({"data":{},"time":)" + told + "}"});
        EXPECT_FALSE(Sync().Success) << told;
        EXPECT_NEAR(Behind(), 0, 2) << told;
    }
}

TEST_F(TimeSyncTest, WithoutANetworkNothingHappens) {
    outside.device.PretendReachability(Reachability::NotReachable);
    gameState()->TrackedTs = StartTime - 3600;
    EXPECT_FALSE(Sync().Success);
    EXPECT_NEAR(Behind(), 3600, 2);
}

TEST_F(TimeSyncTest, OnlyALongAbsenceFromAGameThatHasBootedAsksForTheTime) {
    Play(0.02);
    // Lets the given time pass, resumes the game and tells whether that started a sync.
    auto isAskedAfter = [&](double seconds) {
        Clock::Advance(seconds);
        time.OnGameResumed();
        return TimeManager::IsSyncing;
    };
    EXPECT_FALSE(isAskedAfter(300)) << "nobody would hear of a failure";
    Object& popup = Make("Popup");
    popup.AddChild("Content").SetActive(false);
    popup.Add<PopupMustBeOnline>();
    // No further time passes here: the 300 seconds from before the popup existed still count.
    EXPECT_TRUE(isAskedAfter(0)) << "the absence before";
    Play(1);
    EXPECT_FALSE(isAskedAfter(298));
    EXPECT_TRUE(isAskedAfter(300));
    Play(1);
    // A clock set back by this much counts as a long absence too.
    EXPECT_TRUE(isAskedAfter(-300)) << "the date was wrong until now";
}

TEST(ShortTimes, AreReadByTheirUnitLetter) {
    // The unit is the letter after the number, in either case: 1.5d is 1.5 * 86400 = 129600.
    // Without one the number means seconds, and a letter in front, as in m5, is ignored.
    std::pair<const char*, double> cases[] = {{"5m", 300}, {"2H", 7200}, {"1.5d", 129600}, {"30s", 30},
                                              {"30", 30},  {"m5", 5},    {"soon", 0},      {"", 0}};
    for (auto [text, seconds] : cases)
        EXPECT_EQ(TimeManager::SecondsFromShortTimeString(text), seconds) << text;
}
