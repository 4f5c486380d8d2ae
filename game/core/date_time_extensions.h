#pragma once

#include <chrono>

// Weeks as the weekly goals count them: they begin on Monday.
class DateTimeExtensions {
public:
    // 1 to 53. A week belongs to the year that its Thursday lies in.
    static int ToIso8601Weeknumber(std::chrono::sys_days date);
    // Monday 0 to Sunday 6.
    static int DayOffset(std::chrono::weekday day) { return int(day.iso_encoding()) - 1; }
};
