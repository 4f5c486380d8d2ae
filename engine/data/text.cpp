/*
 * Helpers that replace, trim and compare texts byte by byte, whatever the locale.
 */
#include "engine/data/text.h"

#include <algorithm>

std::string Replaced(std::string text, std::string_view from, std::string_view to) {
    // The search goes on behind the inserted text, so a `to` that contains `from` isn't replaced
    // again.
    for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
    return text;
}

std::string Trimmed(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n";
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    // When only blanks were there, size() - 1 wraps to the same value as npos, and nothing more is
    // removed.
    text.remove_suffix(text.size() - 1 - text.find_last_not_of(blanks));
    return std::string(text);
}

bool EqualInAnyCase(std::string_view a, std::string_view b) {
    auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? c + ('a' - 'A') : c; };
    return std::ranges::equal(a, b, {}, lower, lower);
}
