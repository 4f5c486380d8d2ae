/*
 * Writes amounts as short texts, a number and the letters of its magnitude, and reads such texts
 * back. Reduce finds both the number and the count of thousands, so PrefixValue and SuffixOnly fit
 * together when given the same precision and minimum. Rounding happens on whole numbers in Digits,
 * and Decimals then sets the point. Parse undoes Magnitude by trying its results in turn.
 */
#include "game/core/number_format.h"

#include <cctype>
#include <cmath>

#include "engine/data/numbers.h"
#include "engine/data/text.h"
#include "game/core/color_helper.h"
#include "game/data/config/texts/language.h"

namespace {

// Halves are rounded up, and what people read as a half counts as one, though its binary number may lie a
// hair below.
int64_t Digits(double value, int decimals) {
    // 1.005 with two decimals is a hair under 100.5 when multiplied; the tiny addition lifts it,
    // and the result is 101, for "1.01".
    return WholePart<int64_t>(value * std::pow(10, decimals) + 0.5 + 1e-9);
}

struct Reduced {
    double Value;
    int Thousands = 0;  // how often it was divided by a thousand
};

// What is rounded up to a thousand has the next letter: 1.0 M rather than 1000.0 K.
Reduced Reduce(double value, int precision) {
    // The value must be finite, since infinity would never get below 1000; callers sort it out
    // first. 999999 with two decimals becomes 999.999, which rounds to 100000 hundredths, as many
    // as 1000 has, and so turns into 1 with two thousands: "M".
    Reduced reduced{value};
    for (; reduced.Value >= 1000; reduced.Value /= 1000) ++reduced.Thousands;
    int decimals = reduced.Thousands > 0 ? precision : 0;
    return Digits(reduced.Value, decimals) < Digits(1000, decimals) ? reduced
                                                                    : Reduced{1, reduced.Thousands + 1};
}

std::string Decimals(double value, int count) {
    std::string text = std::to_string(Digits(value, count));
    if (count == 0) return text;
    // Pads so that a digit stands before the point: 0.05 gives "5", then "005", then "0.05".
    if (int(text.size()) <= count) text.insert(0, count + 1 - text.size(), '0');
    return text.insert(text.size() - count, ".");
}

std::string WithDecimalPoint(const std::string& number) {
    return number.find('.') == number.npos ? number
                                           : Replaced(number, ".", Language::Lookup("decimal-point", "."));
}

std::string Magnitude(int thousands) {
    constexpr std::string_view letters = "KMBTQ";
    if (thousands == 0) return "";
    if (thousands <= 5) return std::string(1, letters[thousands - 1]);
    // After the five single letters come pairs: 6 is "aa", 7 is "ab", 32 is "ba".
    int place = thousands - 6;
    return {char('a' + place / 26), char('a' + place % 26)};
}

}  // namespace

std::string NumberFormat::LetterSuffix(double value, int precision, bool addSpace, int modifiedMinimum) {
    return PrefixValue(value, precision, modifiedMinimum) +
           (addSpace && value >= modifiedMinimum ? " " : "") + SuffixOnly(value, modifiedMinimum, precision);
}

std::string NumberFormat::PrefixValue(double value, int precision, int modifiedMinimum) {
    // Also takes negative values. NaN fails this comparison and is caught by the next line,
    // together with infinity.
    if (value <= 0.99) return "0";
    if (!std::isfinite(value)) return "NaN";
    // Below the minimum the number is written out: 1500 with a minimum of 10000 stays "1500", and
    // SuffixOnly leaves its letter off by the same test.
    if (value < modifiedMinimum) return std::to_string(WholePart<int64_t>(value));
    Reduced reduced = Reduce(value, precision);
    std::string text = Decimals(reduced.Value, reduced.Thousands > 0 ? precision : 0);
    // Drops exactly two zero decimals: "1.00" becomes "1", but "1.0" stays. It must come before
    // the point is translated, as it looks for a dot.
    if (text.ends_with(".00")) text.resize(text.size() - 3);
    return WithDecimalPoint(text);
}

std::string NumberFormat::SuffixOnly(double value, int modifiedMinimum, int precision) {
    if (std::isinf(value) && value > 0) return "NaN";
    // Written as a negation so that NaN, which fails every comparison, ends here too.
    if (!(value > 0) || value < modifiedMinimum) return "";
    return Magnitude(Reduce(value, precision).Thousands);
}

std::string NumberFormat::SuffixColoredSized(double value, const Color& color, int size) {
    return SuffixColoredSized(value, ColorHelper::ColorToHex(color), size);
}

std::string NumberFormat::SuffixColoredSized(double value, std::string_view hexColor, int size) {
    // A minimum of -1 lies below every positive value, so none of them is kept from being
    // shortened.
    return PrefixValue(value, 2, -1) + " <color=\"" + std::string(hexColor) +
           "\"><size=" + std::to_string(size) + ">" + SuffixOnly(value, -1) + "</size></color>";
}

std::string NumberFormat::Plain(double value) { return WithDecimalPoint(GeneralText(value, 7)); }

std::string NumberFormat::Percent(double percent) {
    return Plain(percent) + Language::Lookup("percent-sign", "%");
}

// Gives NaN for a text that doesn't begin with a digit, signs included. Spaces are dropped,
// capitals lowered and a comma read as the decimal point, so "1,5 K" becomes "1.5k".
double NumberFormat::Parse(std::string_view text) {
    auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
    std::string number;
    for (char c : text)
        if (!std::isspace(static_cast<unsigned char>(c))) number += c == ',' ? '.' : char(std::tolower(c));
    if (number.empty() || !isDigit(number[0])) return std::nan("");

    size_t digits = number.size();
    while (!isDigit(number[digits - 1])) --digits;
    std::string suffix = number.substr(digits);
    double amount = ParseNumber<double>(number.substr(0, digits)).value_or(0);
    if (suffix.empty()) return amount;
    // A finite double reaches at most 102 thousands, so the loop covers every suffix written
    // above. "3ab" matches at 7 and gives 3 times 1000 to the 7th; an unknown suffix leaves the
    // number unscaled.
    for (int thousands = 1; thousands <= 102; ++thousands) {
        std::string magnitude = Magnitude(thousands);
        // The single letters are capitals, while the text was lowered.
        if (thousands <= 5) magnitude[0] = char(std::tolower(magnitude[0]));
        if (magnitude == suffix) return amount * std::pow(1000, thousands);
    }
    return amount;
}
