#pragma once

#include <algorithm>
#include <string_view>

// How much of a text, from its start, stands in a JSON text as it is: printable ASCII but quotes and
// backslashes.
inline size_t PlainLength(std::string_view text) {
    auto isPlain = [](char c) { return c >= ' ' && c <= '~' && c != '"' && c != '\\'; };
    return std::find_if_not(text.begin(), text.end(), isPlain) - text.begin();
}
