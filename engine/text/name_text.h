#pragma once

#include <string>
#include <string_view>

// Names and codes come from outside and may be of any length: where they show, they lose their end beyond
// this many letters.
constexpr int longestName = 40;

// The text, or its first letters and "…".
std::string Shortened(std::string_view text, int letters = longestName);
// The same, made safe to stand inside a rich text.
std::string ShortenedWithoutTags(std::string_view text, int letters = longestName);
