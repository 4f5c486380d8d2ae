#include "game/core/date_time_extensions.h"

#include <ctime>

int DateTimeExtensions::ToIso8601Weeknumber(std::chrono::sys_days date) {
    using namespace std::chrono;
    sys_days thursday = date + days(3 - DayOffset(weekday(date)));
    sys_days newYear = year_month_day(thursday).year() / January / 1;
    return int((thursday - newYear).count()) / 7 + 1;
}

std::string DateTimeExtensions::ToIsoDate(int64_t seconds) {
    using namespace std::chrono;
    year_month_day parts = floor<days>(sys_seconds(std::chrono::seconds(seconds)));
    char text[16];
    std::snprintf(text, sizeof text, "%04d-%02u-%02u", int(parts.year()), unsigned(parts.month()),
                  unsigned(parts.day()));
    return text;
}

std::string DateTimeExtensions::ToShortDateAndTime(int64_t seconds) {
    auto moment = std::time_t(seconds);
    std::tm date{};
    char text[16];
    return gmtime_r(&moment, &date) && std::strftime(text, sizeof text, "%m/%d/%y %H:%M", &date) ? text : "";
}

std::string_view DateTimeExtensions::DayName(std::chrono::weekday day) {
    constexpr std::string_view names[] = {"Monday", "Tuesday",  "Wednesday", "Thursday",
                                          "Friday", "Saturday", "Sunday"};
    return names[DayOffset(day)];
}
