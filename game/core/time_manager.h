#pragma once

#include <chrono>

#include "game/core/base_game_manager.h"

// The game clock: seconds since 1970, kept in the saved game, since the device's own clock can be set at
// will. Frames move it on, and a trusted time moves it forward. It never goes back.
class TimeManager : public BaseGameManager<TimeManager> {
public:
    using DateTime = std::chrono::sys_time<std::chrono::milliseconds>;

    // A clock below this has not been set yet.
    static constexpr int64_t MinTimeValue = 1492646400;

    // `MinTimeValue` before there is a game.
    static double TimeFractional();
    static int64_t Time() { return static_cast<int64_t>(TimeFractional()); }
    static DateTime NowDateTime() { return EpochToDateTime(TimeFractional()); }
    static DateTime EpochToDateTime(double seconds);
    static double DateTimeToEpoch(DateTime dateTime);
    // Seconds since a stamp; negative for one that is still to come.
    static int64_t TimeSince(int64_t stamp) { return Time() - stamp; }

    // The device's time, if it isn't behind the game clock.
    static int64_t DeviceTimestamp();

    void Start();
    void Update();

private:
    float maxDeltaFromUpdate = 5;  // a longer frame was no play
};
