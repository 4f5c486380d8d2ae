#pragma once

#include <cstdint>
#include <string_view>

// An event or a tournament that the configuration has lost may come back, so what the player has there is
// kept for some weeks after he joined.
bool IsLostForGood(std::string_view key, int64_t joinedTimestamp);
