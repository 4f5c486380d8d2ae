#pragma once

#include <string_view>

#include "engine/data/ordered_map.h"
#include "game/core/base_game_manager.h"

// The named countdowns of the saved game, for every wait that outlasts a restart. They run as fast as the
// game clock, and on below 0 until their owners set or remove them.
class TimerManager : public BaseGameManager<TimerManager> {
public:
    using Timers = OrderedMap<std::string, double>;  // seconds left, by name

    // All of these do nothing, or find nothing, before there is a game.
    static void SetTimeLeft(std::string_view key, double seconds);
    static double GetTimeLeft(std::string_view key, double otherwise = 0);
    static bool HasTimer(std::string_view key);
    // `otherwise` is the answer for a timer that doesn't exist.
    static bool HasFinished(std::string_view key, bool otherwise);
    static void RemoveTimer(std::string_view key);
    // "2d 5h", with at most so many parts.
    static std::string GetTimeLeftFormatted(std::string_view key, int maxParts);
    static Timers& CountdownTimers();
    static void SetCountdownTimers(Timers timers);

    static void AdvanceTimers(double seconds);
    // The least time left of those that still run; -1 when none does.
    static double TimeUntilNextTimerFinishes();

    // What finishing such a wait at once costs.
    static int GemCostToSkip(double seconds);
};
