/*
 * Divides an amount of cash by a location's base profit per second, caps the result at MaxTime and
 * puts it into words.
 */
#include "game/data/state/time_to_earn_query.h"

#include <cmath>

#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"

double TimeToEarnQuery::SecondsToEarn(double amount) {
    return SecondsToEarnBasePPS(*gameState()->CurrentLocationState(), amount);
}

double TimeToEarnQuery::SecondsToEarnBasePPS(const GrowLocationState& location, double amount) {
    // Otherwise NaN would pass through std::min and be returned.
    if (std::isnan(amount)) return 0;
    double rate = location.BaseProfitPerSecond();
    // A location that earns nothing gets MaxTime instead of a division by zero.
    return rate > 0 ? std::min(amount / rate, MaxTime) : MaxTime;
}

std::string TimeToEarnQuery::Formatted(double amount) {
    // 7884000 seconds are 91.25 days, a quarter of MaxTime, so capped times read "> 3 months".
    constexpr double minute = 60, quarterOfYear = 7884000;
    double seconds = SecondsToEarn(amount);
    if (seconds < minute) return "< 1m";
    if (seconds > quarterOfYear) return "> 3 months";
    return OrvantisTimespanExtensions::ToReadableString(seconds, 2);
}
