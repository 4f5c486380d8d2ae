/*
 * Turns numbers into text and rounds them. A distance finds its unit in the table, is divided
 * down, cut to three significant digits by Significant and written out by Grouped. The double,
 * float and vector roundings share that same template. Nothing is kept between calls, though
 * RandomPartition draws from the global random numbers.
 */
#include "game/core/number_helper.h"

#include <algorithm>

#include "engine/data/numbers.h"
#include "engine/data/random.h"

namespace {

struct Unit {
    const char* Name;
    double Largest;  // distance in metres that is told in it
    double Metres;   // that make one
};

constexpr Unit units[] = {
    {"Femtometer", 1e-12, 1e-15},
    {"Picometer", 1e-9, 1e-12},
    {"Nanometer", 1e-6, 1e-9},
    {"Micron", 0.001, 1e-6},
    {"Millimeter", 0.01, 0.001},
    {"Centimeter", 1, 0.01},
    {"Meter", 500, 1},
    {"Kilometer", 1e9, 1000},
    {"Million Kilometer", 1.499e11, 1e9},
    {"Astronomical Unit", 4.7305e15, 1.496e11},
    {"Light Year", 3.086e22, 9.461e15},
    {"Megaparsec", 3.086e25, 3.086e22},
    {"Gigaparsec", std::numeric_limits<double>::max(), 3.086e25},
};

// At most three decimals, and the whole part in groups of three.
std::string Grouped(double number) {
    // The largest double has 309 digits before the point, so this holds it with sign and decimals.
    char digits[400];
    std::snprintf(digits, sizeof digits, "%.3f", number);
    std::string text = digits;
    text.resize(text.find_last_not_of('0') + 1);
    if (text.back() == '.') text.pop_back();
    // A leading minus is passed over, or -123 would become -,123. Commas go in from the right, so
    // the places still to come don't move: 1234567.5 gets one at 4, then one at 1.
    auto first = std::ptrdiff_t(text[0] == '-');
    for (auto place = std::ptrdiff_t(std::min(text.find('.'), text.size())) - 3; place > first; place -= 3)
        text.insert(size_t(place), ",");
    return text;
}

template <class Real>
Real Significant(Real number, int digits) {
    // Zero has no logarithm to take a scale from.
    if (number == 0) return 0;
    // For 1234 and three digits the logarithm rounds up to 4 and the scale is 10, so 123.4 becomes
    // 123 and the result 1230.
    Real scale = std::pow(Real(10), std::ceil(std::log10(std::abs(number))) - Real(digits));
    return scale * RoundHalfToEven(number / scale);
}

}  // namespace

std::string NumberHelper::NumberToWord(int number) {
    constexpr const char* words[] = {"Zero", "One",   "Two",   "Three", "Four", "Five",
                                     "Six",  "Seven", "Eight", "Nine",  "Ten",  "Eleven"};
    return number >= 0 && number <= 11 ? words[number] : std::to_string(number);
}

std::string NumberHelper::FormatNumberScientific(double number, int significantFigures) {
    char digits[64];
    std::snprintf(digits, sizeof digits, "%.*E", std::clamp(significantFigures, 1, 17) - 1, number);
    std::string text = digits;
    auto exponent = text.find('E');
    // Infinity and not-a-number are written without an exponent.
    if (exponent == text.npos) return text;
    std::string mantissa = text.substr(0, exponent);
    if (mantissa.find('.') != mantissa.npos) {
        mantissa.resize(mantissa.find_last_not_of('0') + 1);
        if (mantissa.back() == '.') mantissa.pop_back();
    }
    text = text.substr(exponent + 1);
    return mantissa + "E" + (text[0] == '+' ? text.substr(1) : text);
}

std::string NumberHelper::FormatDistance(double distanceInMeters) {
    for (const Unit& unit : units) {
        // Not-a-number fails this comparison in each row, as infinity does, and both end at the
        // general text below the loop.
        if (!(distanceInMeters <= unit.Largest)) continue;
        std::string number = Grouped(RoundToSignificantDigits(distanceInMeters / unit.Metres, 3));
        return number + " " + unit.Name + (number == "1" ? "" : "s");
    }
    return GeneralText(distanceInMeters, 3) + " Meters";
}

double NumberHelper::RoundToSignificantDigits(double number, int digits) {
    return Significant(number, digits);
}
float NumberHelper::RoundToSignificantDigits(float number, int digits) { return Significant(number, digits); }
Vec2 NumberHelper::RoundToSignificantDigits(Vec2 vector, int digits) {
    return {Significant(vector.x, digits), Significant(vector.y, digits)};
}

int NumberHelper::RoundToNearestMultiple(int number, int multiple) {
    // Divided as floats to keep the fraction for rounding: 25 to a multiple of 10 is 2.5, then 2,
    // so 20, while 35 gives 40.
    return RoundToWhole(RoundHalfToEven(float(number) / float(multiple))) * multiple;
}

Vec2 NumberHelper::RotateVector(Vec2 size, float theta) {
    float sine = std::sin(theta), cosine = std::cos(theta);
    return {std::abs(size.x * cosine) + std::abs(size.y * sine),
            std::abs(size.x * sine) + std::abs(size.y * cosine)};
}

std::vector<int> NumberHelper::RandomPartition(int total, int parts) {
    std::vector<int> counts(parts);
    if (parts > 0)
        for (int i = 0; i < total; ++i) ++counts[GlobalRandom().Whole(0, parts)];
    return counts;
}

std::string NumberHelper::IntArrayToString(std::span<const int> numbers) {
    std::string text;
    for (int number : numbers) text += (text.empty() ? "" : ",") + std::to_string(number);
    return text;
}
