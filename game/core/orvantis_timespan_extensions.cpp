/*
 * Splits a length of time into days, hours, minutes, seconds and milliseconds, and writes the
 * parts out in one of several styles. The short and the long form share Join, which picks the
 * parts and leaves their wording to Letters or Words. The clock form reads the parts itself, and
 * whole hours or minutes are counted straight from the seconds.
 */
#include "game/core/orvantis_timespan_extensions.h"

#include <algorithm>
#include <cmath>

#include "engine/data/numbers.h"
#include "game/data/config/texts/language.h"

namespace {

// A length of time in the parts that people tell it in. None of them is negative.
struct Parts {
    explicit Parts(double seconds) {
        // Rounded to the nearest millisecond before splitting, so that 59.9996 becomes one minute
        // and not 59 seconds with 1000 milliseconds. Negative lengths count as zero.
        auto total = WholePart<int64_t>(std::max(0.0, seconds) * 1000 + 0.5);
        Milliseconds = int(total % 1000);
        total /= 1000;
        Seconds = int(total % 60);
        Minutes = int(total / 60 % 60);
        Hours = int(total / 3600 % 24);
        Days = int(total / 86400);
    }
    int Days, Hours, Minutes, Seconds, Milliseconds;
};

struct Unit {
    const char *Short, *One, *Many;
};
constexpr Unit dayUnit{"d", "day", "days"}, hourUnit{"h", "hour", "hours"},
    minuteUnit{"m", "minute", "minutes"}, secondUnit{"s", "second", "seconds"};

// No space is put after the number here; the last two arguments bring their own.
std::string Words(int count, const Unit& unit) {
    return OrvantisTimespanExtensions::TimeToString(count) +
           Language::LookupPlural(unit.One, unit.Many, count, std::string(" ") + unit.One,
                                  std::string(" ") + unit.Many);
}

std::string Letters(int count, const Unit& unit) {
    return OrvantisTimespanExtensions::TimeToString(count) + unit.Short;
}

std::string Join(double seconds, int maxParts, std::string (*write)(int, const Unit&)) {
    Parts time(seconds);
    std::string text;
    int parts = 0;
    auto add = [&](int count, const Unit& unit) {
        // A part that is zero is left out and doesn't use up the limit: a day and five minutes
        // with two parts gives "1d 5m". What is past the limit is dropped, not rounded.
        if (count <= 0) return;
        text += (parts++ ? " " : "") + write(count, unit);
    };
    add(time.Days, dayUnit);
    if (parts < maxParts) add(time.Hours, hourUnit);
    if (parts < maxParts) add(time.Minutes, minuteUnit);
    if (parts < maxParts) add(time.Seconds, secondUnit);
    // Tenths are written only when no larger part was: 460 milliseconds give 5 tenths, so "0.5s".
    // They bypass the chosen style, so the long form shows the same "s".
    if (parts == 0 && time.Milliseconds > 0) {
        int tenths = (time.Milliseconds + 50) / 100;
        text = std::to_string(tenths / 10) + Language::Lookup("decimal-point", ".") +
               std::to_string(tenths % 10) + "s";
    }
    return text;
}

}  // namespace

std::string OrvantisTimespanExtensions::ToReadableString(double seconds, int maxParts) {
    return Join(seconds, maxParts, Letters);
}

std::string OrvantisTimespanExtensions::ToReadableStringLong(double seconds, int maxParts) {
    return Join(seconds, maxParts, Words);
}

std::string OrvantisTimespanExtensions::ToReadableHoursLong(double seconds) {
    // Days are not split off, so 90000 seconds count as 25 hours. Zero is written out too, where
    // Join would give an empty text.
    return Words(WholePart(seconds / 3600), hourUnit);
}

std::string OrvantisTimespanExtensions::ToReadableMinutesLong(double seconds) {
    int minutes = WholePart(std::ceil(seconds / 60));
    // Judged by the rounded minutes but written from the exact seconds: 3541 seconds round up to
    // 60 and come out as 59 minutes and 1 second.
    return minutes >= 60 ? ToReadableStringLong(seconds, 4) : Words(minutes, minuteUnit);
}

std::string OrvantisTimespanExtensions::ToDigitalString(double seconds) {
    Parts time(seconds);
    int hours = time.Days * 24 + time.Hours;
    if (hours > 0)
        return TimeToDigitalString(hours) + ":" + TimeToDigitalString(time.Minutes) + ":" +
               TimeToDigitalString(time.Seconds);
    if (time.Minutes > 0) return TimeToDigitalString(time.Minutes) + ":" + TimeToDigitalString(time.Seconds);
    return time.Seconds > 0 ? TimeToDigitalString(time.Seconds) + "s" : "";
}

std::string OrvantisTimespanExtensions::TimeToString(int value) { return std::to_string(value); }

std::string OrvantisTimespanExtensions::TimeToDigitalString(int value) {
    // Only 0 to 9 get the extra zero, so a minus sign never ends up behind one.
    return (value >= 0 && value < 10 ? "0" : "") + std::to_string(value);
}
