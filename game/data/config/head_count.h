#pragma once

#include <algorithm>
#include <cstdint>

// How many people a shop can hold. No real shop comes near these numbers: they keep a slip in a document from
// filling one until it never opens again.
struct HeadCount {
    static int Staff(int64_t wanted) { return int(std::clamp<int64_t>(wanted, 0, 50)); }  // of one role
    static int Guests(int64_t wanted) {
        return int(std::clamp<int64_t>(wanted, 0, 1000));
    }  // or their tables
};
