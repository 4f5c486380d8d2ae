/*
 * Turns days and Unix seconds into week numbers, day names and texts for display. The arithmetic
 * is done in UTC, so the device's time zone has no say in it. DayOffset is the shared base: the
 * week number uses it to find a Thursday, DayName to index its table. ToShortDateAndTime alone
 * asks Language, for the month names and the order of the parts.
 */
#include "game/core/date_time_extensions.h"

#include <algorithm>
#include <sstream>

#include "engine/data/text.h"
#include "game/data/config/texts/language.h"

int DateTimeExtensions::ToIso8601Weeknumber(std::chrono::sys_days date) {
    using namespace std::chrono;
    // Goes to the Thursday of the same week, whose year owns the week. Sunday 2021-01-03 has
    // offset 6 and goes back three days to 2020-12-31; that is 365 days after New Year, and 365 /
    // 7 + 1 makes week 53.
    sys_days thursday = date + days(3 - DayOffset(weekday(date)));
    sys_days newYear = year_month_day(thursday).year() / January / 1;
    return int((thursday - newYear).count()) / 7 + 1;
}

std::string DateTimeExtensions::ToIsoDate(int64_t seconds) {
    using namespace std::chrono;
    // Rounds down before 1970 too: -1 second is 1969-12-31.
    year_month_day parts = floor<days>(sys_seconds(std::chrono::seconds(seconds)));
    char text[16];
    std::snprintf(text, sizeof text, "%04d-%02u-%02u", int(parts.year()), unsigned(parts.month()),
                  unsigned(parts.day()));
    return text;
}

std::string DateTimeExtensions::ToShortDateAndTime(int64_t seconds) {
    using namespace std::chrono;
    constexpr int64_t endOfYear9999 = 253402300799;
    // The clamp keeps the year at four digits: negative times show as the start of 1970.
    auto minute =
        floor<minutes>(sys_seconds(std::chrono::seconds(std::clamp<int64_t>(seconds, 0, endOfYear9999))));
    year_month_day date = floor<days>(minute);
    hh_mm_ss time(minute - floor<days>(minute));
    std::istringstream months(Language::Lookup("months", "Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec"));
    std::string month;
    // Reads words up to the month's own, three for March, so a translated list must keep the
    // calendar's order and have no spaces within a name.
    for (unsigned i = 0; i < unsigned(date.month()); ++i) months >> month;
    char clock[8];
    std::snprintf(clock, sizeof clock, "%02d:%02d", int(time.hours().count()), int(time.minutes().count()));
    std::string text = Language::Lookup("date-and-time", "{day} {month} {year}, {time}");
    text = Replaced(text, "{day}", std::to_string(unsigned(date.day())));
    text = Replaced(Replaced(text, "{month}", month), "{year}", std::to_string(int(date.year())));
    return Replaced(text, "{time}", clock);
}

std::string_view DateTimeExtensions::DayName(std::chrono::weekday day) {
    constexpr std::string_view names[] = {"Monday", "Tuesday",  "Wednesday", "Thursday",
                                          "Friday", "Saturday", "Sunday"};
    return names[DayOffset(day)];
}
