#pragma once

#include <chrono>
#include <cstdint>
#include <string>
#include <string_view>

constexpr int64_t SecondsPerDay = 86400;

// Dates as the game counts and writes them. Weeks begin on Monday.
class DateTimeExtensions {
public:
    // 1 to 53. A week belongs to the year that its Thursday lies in.
    static int ToIso8601Weeknumber(std::chrono::sys_days date);
    // "2024-01-31", from seconds since 1970.
    static std::string ToIsoDate(int64_t seconds);
    // "31 Jan 2024, 17:05", likewise in UTC, with the month in the player's language.
    static std::string ToShortDateAndTime(int64_t seconds);
    // Monday 0 to Sunday 6.
    static int DayOffset(std::chrono::weekday day) { return int(day.iso_encoding()) - 1; }
    // "Monday", as the configuration names days.
    static std::string_view DayName(std::chrono::weekday day);
};
