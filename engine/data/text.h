#pragma once

#include <string>
#include <string_view>

// The text with every `from` in it replaced.
std::string Replaced(std::string text, std::string_view from, std::string_view to);

// The text without the blanks at its ends.
std::string Trimmed(std::string_view text);

// Whether two texts differ at most in the case of their letters from A to Z.
bool EqualInAnyCase(std::string_view a, std::string_view b);
