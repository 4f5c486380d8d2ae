#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8 everywhere. Bytes that are none read as this character, so that a damaged name stays a
// name.
inline constexpr char32_t ReplacementCharacter = 0xFFFD;

// Takes the first character off a text that isn't empty.
char32_t TakeCharacter(std::string_view& text);

void AppendCharacter(std::string& text, char32_t character);
