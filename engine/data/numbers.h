#pragma once

#include <charconv>
#include <cmath>
#include <concepts>
#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

// Numbers and their texts, the same in every language and locale.

// The shortest text that reads back as the same number: 2.0 gives "2", 0.1f gives "0.1".
std::string NumberText(double value);
std::string NumberText(float value);
void AppendNumber(std::string& text, double value);
void AppendNumber(std::string& text, float value);

// The text with at most so many significant digits, for numbers that people read: 0.1 + 0.2 gives "0.3".
std::string GeneralText(double value, int digits = 15);

// The whole part as a whole number. What lies outside the type's range gives the nearest end, "not a number"
// gives 0.
template <std::integral Whole = int>
Whole WholePart(double value) {
    using Limits = std::numeric_limits<Whole>;
    if (std::isnan(value)) return 0;
    if (value <= static_cast<double>(Limits::min())) return Limits::min();
    if (value >= static_cast<double>(Limits::max())) return Limits::max();
    return static_cast<Whole>(value);
}

// The number that the whole text stands for, or nothing. Blanks around it don't matter. What is too small for
// the type reads as 0; what is too large is no number. Some programs write whole numbers as "3.0" or "1.8E9".
template <class Number>
std::optional<Number> ParseNumber(std::string_view text) {
    auto isBlank = [](char c) { return c == ' ' || (c >= '\t' && c <= '\r'); };
    while (!text.empty() && isBlank(text.front())) text.remove_prefix(1);
    while (!text.empty() && isBlank(text.back())) text.remove_suffix(1);
    const char* end = text.data() + text.size();

    Number number{};
    auto result = std::from_chars(text.data(), end, number);
    if constexpr (std::floating_point<Number>) {
        if (result.ec == std::errc::result_out_of_range) {
            long double wide = 1;
            result = std::from_chars(text.data(), end, wide);
            if (std::abs(wide) >= 1) return {};
            number = static_cast<Number>(wide);
        }
    }
    if (result.ec != std::errc()) return {};
    if (result.ptr == end) return number;
    if constexpr (std::integral<Number>) {
        constexpr double largestExact = 1e15;
        auto real = ParseNumber<double>(text);
        if (real && std::abs(*real) < largestExact && WholePart<Number>(*real) == *real)
            return WholePart<Number>(*real);
    }
    return {};
}

// To the nearest whole number, halves to the even one: 2.5 gives 2, 3.5 gives 4.
inline double RoundHalfToEven(double value) { return std::nearbyint(value); }
inline float RoundHalfToEven(float value) { return std::nearbyint(value); }

// RoundHalfToEven as a whole number, with the range kept in the same way.
template <std::integral Whole = int>
Whole RoundToWhole(double value) {
    return WholePart<Whole>(RoundHalfToEven(value));
}
