#pragma once

#include <functional>
#include <optional>

#include "game/core/api_response.h"

// What came of asking for the true time.
struct TimeSyncResult {
    bool Success = false;
    double Delta = 0;                          // seconds that the game clock moved forward
    std::optional<::ApiResponse> ApiResponse;  // nothing when the backend wasn't asked
    bool FromNTP = false;                      // a time server told it
};

using TimeSyncCallback = std::function<void(const TimeSyncResult&)>;
