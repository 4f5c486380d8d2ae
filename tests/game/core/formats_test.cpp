/*
 * Pins down how amounts, dates, distances and durations are turned into text, and how amounts are
 * read back. Most checks compare a single input with its exact text, chosen at the edges where
 * rounding, a unit or a suffix changes. One test walks through the powers of a thousand instead
 * and checks that the separately made number and suffix still belong together.
 */
#include "game/core/core_extensions.h"
#include "game/core/date_time_extensions.h"
#include "game/core/number_helper.h"
#include "game/core/orvantis_timespan_extensions.h"

#include <gtest/gtest.h>

TEST(NumberFormatTest, AmountsAsPlayersReadThem) {
    constexpr double infinite = std::numeric_limits<double>::infinity();
    // Rounding comes before the choice of the suffix: 999950 at one decimal would read 1000.0 K,
    // so it becomes 1.0 M, while 999949 stays at 999.9 K. Below a thousand no decimals are shown.
    // At precision 2 a whole number drops its decimals, at precision 1 it keeps them. An amount
    // under the minimum, such as 12345 under 100000, gets no suffix.
    struct {
        double amount;
        int precision;
        int minimum;
        const char* text;
    } cases[] = {
        {-5, 1, -1, "0"},
        {0.99, 2, -1, "0 "},
        {0.995, 2, -1, "1 "},
        {950, 1, -1, "950 "},
        {999.4, 2, -1, "999 "},
        {999.6, 1, -1, "1.0 K"},
        {1234, 1, -1, "1.2 K"},
        {1250, 1, -1, "1.3 K"},
        {1005, 2, -1, "1.01 K"},
        {2000, 1, -1, "2.0 K"},
        {2000, 2, -1, "2 K"},
        {999949, 1, -1, "999.9 K"},
        {999950, 1, -1, "1.0 M"},
        {1234567, 2, -1, "1.23 M"},
        {12345, 1, 100000, "12345"},
        {1e15, 2, -1, "1 Q"},
        {1e18, 2, -1, "1 aa"},
        {2.5e18, 2, -1, "2.50 aa"},
        {1e21, 2, -1, "1 ab"},
        {1e93, 2, -1, "1 az"},
        {1.5e96, 1, -1, "1.5 ba"},
        {infinite, 1, -1, "NaN NaN"},
        {std::nan(""), 1, -1, "NaN"},
    };
    for (auto& c : cases)
        EXPECT_EQ(NumberFormat::LetterSuffix(c.amount, c.precision, true, c.minimum), c.text);
    // Letter pairs start with aa at 1e18 and move on every three digits. 1.7e308 is 170e306, and
    // (306 - 18) / 3 = 96 = 3 * 26 + 18, which gives the fourth letter and then the nineteenth:
    // ds.
    EXPECT_EQ(CoreExtensions::Readable(1.7e308), "170.0 ds");
    EXPECT_EQ(NumberFormat::SuffixColoredSized(1500, Color::Hex(0xFF0000), 20),
              "1.50 <color=\"#FF0000\"><size=20>K</size></color>");
}

TEST(NumberFormatTest, AFactorKeepsItsOwnDecimals) {
    EXPECT_EQ(NumberFormat::Plain(2), "2");
    EXPECT_EQ(NumberFormat::Plain(1.125), "1.125");
    // The float factor makes this slightly less than 2.06, and the next line gives slightly less
    // than 10; neither error may show.
    EXPECT_EQ(NumberFormat::Plain(2 * 1.03f), "2.06");
    EXPECT_EQ(NumberFormat::Plain((1 - 0.9) * 100), "10");
}

// A value a hair below a power of a thousand must not lose its number and its letter at different steps.
TEST(NumberFormatTest, NumberAndSuffixAgreeAtEveryPowerOfAThousand) {
    double power = 1000;
    for (int i = 1; i < 100; ++i, power *= 1000)
        for (double amount : {std::nextafter(power, 0), power, std::nextafter(power, 2 * power)}) {
            double shown = std::stod(NumberFormat::PrefixValue(amount, 2, -1));
            std::string suffix = NumberFormat::SuffixOnly(amount, -1);
            // Just below a million, both 1000 K and 1 M are right and give a ratio of 1. A
            // mismatch such as 1 K would be wrong by a factor of a thousand.
            EXPECT_NEAR(NumberFormat::Parse(std::to_string(shown) + suffix) / amount, 1, 1e-9) << amount;
        }
}

TEST(NumberFormatTest, TextsAreReadBack) {
    EXPECT_EQ(NumberFormat::Parse(" 1.5 K "), 1500);
    EXPECT_DOUBLE_EQ(NumberFormat::Parse("2ab"), 2e21);
    // Letters that form no known suffix are ignored and the number stands alone, but without a
    // leading number the result is NaN.
    EXPECT_EQ(NumberFormat::Parse("7zebra"), 7);
    EXPECT_TRUE(std::isnan(NumberFormat::Parse("K5")));
}

TEST(DateTimeExtensionsTest, WeeksBelongToTheYearOfTheirThursday) {
    using namespace std::chrono;
    // This day is a Friday whose Thursday falls in 2020, so it belongs to that year's last week.
    // In the third case, Monday 30 December 2024 has its Thursday in 2025 and counts as week 1.
    EXPECT_EQ(DateTimeExtensions::ToIso8601Weeknumber(2021y / 1 / 1), 53);
    EXPECT_EQ(DateTimeExtensions::ToIso8601Weeknumber(2021y / 1 / 4), 1);
    EXPECT_EQ(DateTimeExtensions::ToIso8601Weeknumber(2024y / 12 / 30), 1);
    // Days are counted from Monday as 0.
    EXPECT_EQ(DateTimeExtensions::DayOffset(Sunday), 6);
}

TEST(NumberHelperTest, NumbersInOtherForms) {
    EXPECT_EQ(NumberHelper::NumberToWord(11), "Eleven");
    EXPECT_EQ(NumberHelper::FormatNumberScientific(0.0012, 3), "1.2E-03");
    EXPECT_EQ(NumberHelper::FormatNumberScientific(5000, 3), "5E03");
    EXPECT_EQ(NumberHelper::FormatDistance(1), "100 Centimeters");
    // Three significant digits are kept: 1234.567 becomes 1,230.
    EXPECT_EQ(NumberHelper::FormatDistance(1234567), "1,230 Kilometers");
    // A tie goes to the even multiple: 2.5 becomes 2 and 3.5 becomes 4.
    EXPECT_EQ(NumberHelper::RoundToNearestMultiple(25, 10), 20);
    EXPECT_EQ(NumberHelper::RoundToNearestMultiple(35, 10), 40);
    EXPECT_DOUBLE_EQ(NumberHelper::RoundToSignificantDigits(12345.0, 2), 12000);
}

TEST(TimespanTest, DurationsAsPlayersReadThem) {
    constexpr double minute = 60, hour = 3600, day = 86400;
    using Timespan = OrvantisTimespanExtensions;
    // The second argument limits how many parts are shown, so the minutes fall away. Parts that
    // are zero are skipped without using up the limit, as the next line shows with 1d 3m.
    EXPECT_EQ(Timespan::ToReadableString(day + 5 * hour + 3 * minute, 2), "1d 5h");
    EXPECT_EQ(Timespan::ToReadableString(day + 3 * minute + 4, 2), "1d 3m");
    EXPECT_EQ(Timespan::ToReadableString(3 * day, 0), "3d");
    EXPECT_EQ(Timespan::ToReadableString(45, 2), "45s");
    EXPECT_EQ(Timespan::ToReadableString(0.5, 2), "0.5s");
    EXPECT_EQ(Timespan::ToReadableString(0, 2), "");
    EXPECT_EQ(Timespan::ToReadableString(-5, 2), "");

    EXPECT_EQ(Timespan::ToReadableStringLong(2 * day + hour, 4), "2 days 1 hour");
    // Hours are cut down to 2, whereas the 61 seconds below are rounded up to 2 minutes.
    EXPECT_EQ(Timespan::ToReadableHoursLong(2.9 * hour), "2 hours");
    EXPECT_EQ(Timespan::ToReadableMinutesLong(61), "2 minutes");
    EXPECT_EQ(Timespan::ToReadableMinutesLong(59 * minute + 1), "59 minutes 1 second");

    // There is no field for days, so they go into the hours: 2 * 24 + 5 = 53.
    EXPECT_EQ(Timespan::ToDigitalString(2 * day + 5 * hour + 3 * minute + 7), "53:03:07");
    EXPECT_EQ(Timespan::ToDigitalString(hour), "01:00:00");
    EXPECT_EQ(Timespan::ToDigitalString(61), "01:01");
    EXPECT_EQ(Timespan::ToDigitalString(30), "30s");
    EXPECT_EQ(Timespan::ToDigitalString(0), "");
}
