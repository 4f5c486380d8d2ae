/*
 * Compares the time since joining with 17 days for a key that contains "3day", else with 18;
 * reaching the limit counts as lost.
 */
#include "game/data/state/lost_for_good.h"

#include "game/core/time_manager.h"

bool IsLostForGood(std::string_view key, int64_t joinedTimestamp) {
    std::chrono::days kept(key.find("3day") == key.npos ? 18 : 17);
    return TimeManager::SpanSince(joinedTimestamp) >= kept;
}
