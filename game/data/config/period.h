#pragma once

#include <cstdint>

// A time on the game clock, both ends included.
struct Period {
    int64_t Start = 0, End = 0;

    bool IsNow() const;
    // Seconds; 0 before and after it.
    int64_t TimeRemaining() const;
};
