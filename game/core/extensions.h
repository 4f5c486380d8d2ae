#pragma once

#include <algorithm>

// Small helpers for any sequence.
class Extensions {
public:
    template <class Range, class Call>
    static void ForEach(Range&& sequence, Call&& call) {
        std::ranges::for_each(sequence, call);
    }
};
