/*
 * Reads and writes the countdowns in the saved game and prices the skipping of a wait.
 * AdvanceTimers lowers them all by the same seconds, and a timer counts as finished from 0 down,
 * though it stays in the map until it is removed. Prices come from a table whose rows each span a
 * range of seconds and of gems.
 */
#include "game/core/timer_manager.h"

#include "engine/log.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"

namespace {

constexpr double CheapestWait = 60;

// The row for a wait of that length; in a gap between two rows, the one below.
const TimeSkipCostSetting* FindPrice(double seconds) {
    auto settings = GameAccess::gameSettingsManager();
    if (auto row = settings->FindTimeSkipCostBySeconds(seconds)) return row;
    const TimeSkipCostSetting* below = nullptr;
    for (const auto& row : settings->Settings().TimeSkipCosts)
        if (row.MaxSeconds < seconds && (!below || row.MaxSeconds > below->MaxSeconds)) below = &row;
    return below;
}

}  // namespace

void TimerManager::SetTimeLeft(std::string_view key, double seconds) { CountdownTimers()[key] = seconds; }

double TimerManager::GetTimeLeft(std::string_view key, double otherwise) {
    auto game = gameState();
    const double* left = game ? game->CountdownTimers.Find(key) : nullptr;
    return left ? *left : otherwise;
}

bool TimerManager::HasTimer(std::string_view key) {
    auto game = gameState();
    return game && game->CountdownTimers.contains(key);
}

bool TimerManager::HasFinished(std::string_view key, bool otherwise) {
    // A missing timer also reads as 0 left, which would pass for finished, so its existence is
    // checked first.
    return HasTimer(key) ? GetTimeLeft(key) <= 0 : otherwise;
}

void TimerManager::RemoveTimer(std::string_view key) {
    if (auto game = gameState()) game->CountdownTimers.erase(key);
}

std::string TimerManager::GetTimeLeftFormatted(std::string_view key, int maxParts) {
    return OrvantisTimespanExtensions::ToReadableString(GetTimeLeft(key), maxParts);
}

TimerManager::Timers& TimerManager::CountdownTimers() {
    if (auto game = gameState()) return game->CountdownTimers.Create();
    static Timers unsaved;
    // Emptied at each call, so nothing written before there is a game is found later.
    unsaved.clear();
    return unsaved;
}

void TimerManager::SetCountdownTimers(Timers timers) { CountdownTimers() = std::move(timers); }

void TimerManager::AdvanceTimers(double seconds) {
    auto game = gameState();
    if (!game) return;
    for (auto& [key, left] : game->CountdownTimers) left -= seconds;
}

double TimerManager::TimeUntilNextTimerFinishes() {
    double next = -1;
    if (auto game = gameState())
        for (auto& [key, left] : game->CountdownTimers)
            if (left > 0 && (next < 0 || left < next)) next = left;
    return next;
}

int TimerManager::GemCostToSkip(double seconds) {
    if (seconds <= CheapestWait) return 1;
    const auto* price = FindPrice(seconds);
    if (!price) {
        LogWarning("TimerManager.GemCostToSkip: no price for a wait of this length");
        return 1;
    }
    double width = price->MaxSeconds - price->MinSeconds;
    double gems = price->MinGemTarget;
    // Goes evenly from the lowest to the highest price: in a row from 60 to 300 seconds and 1 to 5
    // gems, 180 seconds cost 1 + 120 * 4 / 240 = 3. For a wait in the gap above the row the line
    // simply runs on, so 360 seconds cost 6.
    if (width > 0)
        gems += (seconds - price->MinSeconds) * (price->MaxGemTarget - price->MinGemTarget) / width;
    // The float drops tiny excesses of the calculation, which would otherwise round up to one more
    // gem.
    return WholePart(std::ceil(static_cast<float>(gems)));
}
