#include "game/core/time_manager.h"

#include "engine/clock.h"
#include "game/data/config/default_settings.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"

double TimeManager::TimeFractional() {
    auto game = gameState();
    return game ? game->TrackedTs : static_cast<double>(MinTimeValue);
}

TimeManager::DateTime TimeManager::EpochToDateTime(double seconds) {
    return DateTime(std::chrono::milliseconds(std::llround(seconds * 1000)));
}

double TimeManager::DateTimeToEpoch(DateTime dateTime) {
    return std::chrono::duration<double>(dateTime.time_since_epoch()).count();
}

int64_t TimeManager::DeviceTimestamp() {
    return std::max(static_cast<int64_t>(Clock::UnixSeconds()), Time());
}

void TimeManager::Start() {
    BaseGameManager::Start();
    if (float limit = defaultSettings()->MaxTimeDeltaFromUpdate; limit > 0) maxDeltaFromUpdate = limit;
}

void TimeManager::Update() {
    auto game = gameState();
    if (!game) return;
    double seconds = world().Frame().Unscaled;
    if (seconds <= maxDeltaFromUpdate && gameStateManager()) {
        game->TrackedTs += seconds;
        gameStateManager()->AddSeconds(seconds, TimestepReason::Ticks);
    }
    game->HighestClientTs = std::max(game->HighestClientTs, Time());
}
