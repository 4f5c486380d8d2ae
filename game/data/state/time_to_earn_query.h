#pragma once

#include <string>

#include "game/core/game_access.h"

// Tells amounts of cash as the time that it takes to earn them.
class TimeToEarnQuery : public GameAccess {
public:
    // A year is the longest that anything takes.
    static constexpr double MaxTime = 31536000;

    static double SecondsToEarn(double amount);
    static double SecondsToEarnBasePPS(const GrowLocationState& location, double amount);
    static std::string Formatted(double amount);
};
