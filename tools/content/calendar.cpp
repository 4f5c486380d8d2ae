/*
 * Turns recurring entries into dated rows, week by week, and within a week in the order of the
 * list.
 */
#include "tools/content/calendar.h"

#include "engine/data/text.h"

DynamicValue::List CalendarSource::Rows(const std::vector<RecurringSource>& recurring) const {
    DynamicValue::List rows;
    for (int week = 0; week < Weeks; ++week) {
        for (const RecurringSource& each : recurring) {
            if (each.EveryWeeks < 1) throw std::runtime_error("nothing recurs more often than every week");
            if (each.UntilWeek > 0 && week >= each.UntilWeek) continue;
            // With FirstWeek 2 and EveryWeeks 3, weeks 2, 5 and 8 get rows, numbered 001, 002 and
            // 003.
            if (week < each.FirstWeek || (week - each.FirstWeek) % each.EveryWeeks != 0) continue;
            std::string number = std::to_string((week - each.FirstWeek) / each.EveryWeeks + 1);
            number.insert(0, 3 - std::min<size_t>(3, number.size()), '0');

            // A copy, so that the "#" is still there for the next time.
            DynamicValue row = each.Row;
            for (const char* key : {"k", "i"})
                if (row.Members().contains(key)) row[key] = Replaced(row[key].Text(), "#", number);
            // StartDay may be a fraction: 4.5 in week 1 is 11.5 days, or 993600 seconds.
            int64_t start = Start + int64_t((week * 7 + each.StartDay) * 86400);
            row["sts"] = start;
            row["ets"] = start + int64_t(each.Days * 86400);
            rows.push_back(row);
        }
    }
    return rows;
}
