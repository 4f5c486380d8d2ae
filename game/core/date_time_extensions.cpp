#include "game/core/date_time_extensions.h"

int DateTimeExtensions::ToIso8601Weeknumber(std::chrono::sys_days date) {
    using namespace std::chrono;
    sys_days thursday = date + days(3 - DayOffset(weekday(date)));
    sys_days newYear = year_month_day(thursday).year() / January / 1;
    return int((thursday - newYear).count()) / 7 + 1;
}
