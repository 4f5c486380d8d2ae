#pragma once

#include <chrono>

#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"
#include "game/core/time_sync_result.h"

// The game clock: seconds since 1970, kept in the saved game, since the device's own clock can be set at
// will. Frames move it on, and a trusted time moves it forward. It never goes back.
class TimeManager : public BaseGameManager<TimeManager> {
public:
    using DateTime = std::chrono::sys_time<std::chrono::milliseconds>;

    // A clock below this has not been set yet.
    static constexpr int64_t MinTimeValue = 1492646400;
    // A time beyond this, some decades after the game was built, is somebody's mistake.
    static double MaxTimeValue();

    // `MinTimeValue` before there is a game.
    static double TimeFractional();
    static int64_t Time() { return static_cast<int64_t>(TimeFractional()); }
    static DateTime NowDateTime() { return EpochToDateTime(TimeFractional()); }
    static DateTime EpochToDateTime(double seconds);
    static double DateTimeToEpoch(DateTime dateTime);
    // Seconds since a stamp; negative for one that is still to come.
    static int64_t TimeSince(int64_t stamp) { return Time() - stamp; }
    static std::chrono::seconds SpanSince(int64_t stamp) { return std::chrono::seconds(TimeSince(stamp)); }
    // Time that a cheat has skipped is part of the clock, so these read the same.
    static double TimeFractionalIgnoreCheat() { return TimeFractional(); }
    static DateTime NowDateTimeIgnoreCheat() { return NowDateTime(); }

    // "5m", "2H", "1.5d", "30s" or "30"; 0 for what is no number.
    static double SecondsFromShortTimeString(std::string text);

    // The device's time, if it isn't behind the game clock.
    static int64_t DeviceTimestamp();

    // A trusted time has reached the clock in this run, whether it moved it or not.
    static inline bool ServerTimeSetThisSession = false;
    // The backend is being asked.
    static inline bool IsSyncing = false;

    // Asks the backend for the time, and time servers when it doesn't tell. The time since then passes in one
    // step.
    void SyncServerTime(TimeSyncCallback callback, int timeout);
    // For a new game that has no other way to a time.
    void SetTimeFromDevice();

    void Wake();
    void Start();
    void Update();
    void OnGameResumed() override;

private:
    // Gives the seconds that the clock moved.
    double syncFromServerTimeResult(double trusted);
    void Finish(TimeSyncResult& result, double trusted);
    Routine AskTimeServers(TimeSyncCallback callback, TimeSyncResult result);

    // A machine that sleeps tells nobody; only its date shows it afterwards.
    void NoticeSleep();

    double lastPlayed = 0;         // by the device's date
    float maxDeltaFromUpdate = 5;  // a longer frame was no play
};
