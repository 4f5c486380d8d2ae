#pragma once

#include "engine/data/dynamic_value.h"
#include "engine/data/record.h"

// What comes back again and again: an event, a tournament or a sale. Its dates are absolute in the documents,
// so it gets a row for every time.
struct RecurringSource {
    int FirstWeek = 0;  // counted from the calendar's start
    int EveryWeeks = 1;
    int UntilWeek = 0;    // the first one without it; 0 for none
    double StartDay = 0;  // from Monday, 0
    double Days = 1;
    DynamicValue Row;  // the members that are always the same; "#" in its key is the time's number

    static void Fields(auto& f) {
        using S = RecurringSource;
        f("firstWeek", &S::FirstWeek)("everyWeeks", &S::EveryWeeks)("untilWeek", &S::UntilWeek);
        f("startDay", &S::StartDay)("days", &S::Days)("row", &S::Row);
    }
};

struct CalendarSource {
    int64_t Start = 0;  // a Monday, in seconds since 1970
    int Weeks = 0;
    std::vector<RecurringSource> Events, Tournaments, Sales;

    static void Fields(auto& f) {
        using S = CalendarSource;
        f("start", &S::Start)("weeks", &S::Weeks)("events", &S::Events)("tournaments", &S::Tournaments);
        f("sales", &S::Sales);
    }

    // In the order in which they begin.
    DynamicValue::List Rows(const std::vector<RecurringSource>& recurring) const;
};
