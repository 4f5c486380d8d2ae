/*
 * Changes single bytes in place, so the text keeps its length.
 */
#include "game/core/capitals.h"

#include <cstdint>

std::string InCapitals(std::string text) {
    for (size_t i = 0; i < text.size(); ++i) {
        // In UTF-8 "é" is C3 A9; less 0x20 it becomes C3 89, "É".
        bool hasAccent = i > 0 && text[i - 1] == '\xC3' && uint8_t(text[i]) >= 0xA0;
        if (hasAccent || (text[i] >= 'a' && text[i] <= 'z')) text[i] = char(text[i] - ('a' - 'A'));
    }
    return text;
}
