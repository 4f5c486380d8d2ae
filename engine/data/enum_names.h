#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/data/numbers.h"
#include "engine/data/text.h"

// The names of an enumeration's members as they stand in the code, for members from -1 to 126.

// An enumeration that can hold any number of its type, as every "enum class" can.
template <class T>
concept FixedEnum = std::is_enum_v<T> && requires {
    T{0};
};

namespace enum_names {

inline constexpr int First = -1, Count = 128;

// The compiler writes out the values here: "Colour::Red" where one has a name, "(Colour)7" where it has none.
template <class Enum, Enum... Values>
constexpr std::string_view Signature() {
    return __PRETTY_FUNCTION__;
}

template <class Enum, int... Indices>
std::array<std::string_view, Count> Split(std::integer_sequence<int, Indices...>) {
    std::string_view text = Signature<Enum, static_cast<Enum>(First + Indices)...>();
    text.remove_prefix(text.find("Values = ") + std::size("Values = "));
    std::array<std::string_view, Count> names;
    for (auto& name : names) {
        std::string_view value = text.substr(0, text.find_first_of(",}>"));
        text.remove_prefix(value.size() + 1);
        if (size_t last = value.find_last_of(":)"); last != value.npos && value[last] == ':')
            name = value.substr(last + 1);
    }
    return names;
}

template <class Enum>
const std::array<std::string_view, Count>& All() {
    static const auto names = Split<Enum>(std::make_integer_sequence<int, Count>());
    return names;
}

}  // namespace enum_names

// The member's name; a value without one gives its number.
template <FixedEnum Enum>
std::string EnumName(Enum value) {
    auto number = static_cast<std::underlying_type_t<Enum>>(value);
    int64_t index = static_cast<int64_t>(number) - enum_names::First;
    if (index >= 0 && index < enum_names::Count) {
        if (std::string_view name = enum_names::All<Enum>()[index]; !name.empty()) return std::string(name);
    }
    return std::to_string(number);
}

enum class LetterCase { Exact, Any };

// The member of that name or number, or nothing.
template <FixedEnum Enum>
std::optional<Enum> ParseEnum(std::string_view text, LetterCase letterCase = LetterCase::Exact) {
    if (text.empty()) return {};
    const auto& names = enum_names::All<Enum>();
    for (int i = 0; i < enum_names::Count; ++i) {
        if (names[i] == text || (letterCase == LetterCase::Any && EqualInAnyCase(names[i], text))) {
            return static_cast<Enum>(enum_names::First + i);
        }
    }
    auto number = ParseNumber<std::underlying_type_t<Enum>>(text);
    return number ? std::optional(static_cast<Enum>(*number)) : std::nullopt;
}
