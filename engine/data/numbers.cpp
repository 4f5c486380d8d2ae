/*
 * Turns numbers into text with std::to_chars, which knows no locale. Float and double share one
 * template, and NaN and the infinities are spelled out before any digits are made.
 */
#include "engine/data/numbers.h"

namespace {

// Numbers of everyday size are written out, others with an exponent, as people and other programs write them.
template <class Real>
void AppendShortest(std::string& text, Real value) {
    if (std::isnan(value)) {
        text += "NaN";
    } else if (std::isinf(value)) {
        text += value > 0 ? "Infinity" : "-Infinity";
    } else {
        Real size = std::abs(value);
        // The limits are rounded to the type itself, so 0.0001f still counts as everyday. 1e15 is
        // the first to get an exponent, as "1e+15".
        bool everyday = size == 0 || (size >= Real(1e-4) && size < Real(1e15));
        char buffer[40];
        auto format = everyday ? std::chars_format::fixed : std::chars_format::scientific;
        text.append(buffer, std::to_chars(buffer, std::end(buffer), value, format).ptr);
    }
}

}  // namespace

void AppendNumber(std::string& text, double value) { AppendShortest(text, value); }
// Needs its own overload: widened to double, 0.1f would come out as "0.10000000149011612".
void AppendNumber(std::string& text, float value) { AppendShortest(text, value); }

std::string NumberText(double value) {
    std::string text;
    AppendNumber(text, value);
    return text;
}

std::string NumberText(float value) {
    std::string text;
    AppendNumber(text, value);
    return text;
}

std::string GeneralText(double value, int digits) {
    if (!std::isfinite(value)) return NumberText(value);
    char buffer[40];
    return {buffer, std::to_chars(buffer, std::end(buffer), value, std::chars_format::general, digits).ptr};
}
