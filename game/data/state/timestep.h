#pragma once

#include <string>

// Why game time moved on: frame by frame, or in one step for time that had passed elsewhere.
enum class TimestepReason { Ticks, Bootup, Boost, Sync };

// One step of game time, and the cash that the current location earned in it.
struct Timestep {
    double Seconds = 0;
    double Income = 0;
    TimestepReason Reason = TimestepReason::Ticks;

    // For the log.
    std::string ToString() const;
};
