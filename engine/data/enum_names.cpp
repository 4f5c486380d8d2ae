/*
 * Compares two texts, folding only the letters A to Z.
 */
#include "engine/data/enum_names.h"

#include <algorithm>

bool enum_names::EqualInAnyCase(std::string_view a, std::string_view b) {
    auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? c + ('a' - 'A') : c; };
    return std::ranges::equal(a, b, {}, lower, lower);
}
