#pragma once

#include <string>

// How far the player has come on the way to a goal of an event, as its bars show it.
struct GoalProgress {
    double Gained = 0;
    double Span = 0;

    // From 0 to 1. A way without a length is either behind him or before him.
    float Share() const;
    // "2 / 3"
    std::string Text() const;
};
