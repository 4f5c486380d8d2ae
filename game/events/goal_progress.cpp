#include "game/events/goal_progress.h"

#include <charconv>

float GoalProgress::Share() const {
    if (Gained >= Span) return 1;
    return Span > 0 ? float(std::max(Gained, 0.0) / Span) : 0;
}

std::string GoalProgress::Number(double value) {
    char digits[32];
    return {digits, std::to_chars(std::begin(digits), std::end(digits), value).ptr};
}
