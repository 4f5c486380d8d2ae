#pragma once

#include <charconv>
#include <span>

#include "engine/data/enum_names.h"
#include "engine/math/color.h"
#include "engine/math/vec.h"
#include "engine/prefix.h"

// The parts of a text without the blanks around them; empty ones are left out.
std::vector<std::string_view> Split(std::string_view text, char separator);

// Reads numbers with blanks between them. How many there are; 0 when something else stands there or there are
// more than asked for.
int ReadNumbers(std::string_view text, std::span<float> numbers);

// Texts of layouts as values; false when the text is none of that kind.

template <class M>
requires std::is_arithmetic_v<M>
bool ReadText(std::string_view text, M& value) {
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size();
}
template <class E>
requires std::is_enum_v<E>
bool ReadText(std::string_view text, E& value) {
    auto member = ParseEnum<E>(text);
    if (member) value = *member;
    return member.has_value();
}
template <class M>
bool ReadText(std::string_view text, std::optional<M>& value) {
    return ReadText(text, value.emplace());
}
bool ReadText(std::string_view text, bool& value);  // true or false
bool ReadText(std::string_view text, std::string& value);
bool ReadText(std::string_view text, std::string_view& value);
bool ReadText(std::string_view text, Vec2& value);   // x y
bool ReadText(std::string_view text, Vec3& value);   // x y, or x y z
bool ReadText(std::string_view text, Color& value);  // #RRGGBB or #RRGGBBAA
