/*
 * Works out a goal bar's fill and its label from the same two numbers.
 */
#include "game/events/goal_progress.h"

#include <algorithm>

#include "engine/data/numbers.h"

float GoalProgress::Share() const {
    if (Gained >= Span) return 1;
    // A gain of -1 counts as 0; 3 of 4 gives 0.75.
    return Span > 0 ? float(std::max(Gained, 0.0) / Span) : 0;
}

std::string GoalProgress::Text() const { return GeneralText(Gained) + " / " + GeneralText(Span); }
