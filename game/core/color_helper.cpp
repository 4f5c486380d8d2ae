/*
 * Converts colours to hexadecimal text and back, and blends them towards a lighter or darker one.
 * Transparency is not written to the text.
 */
#include "game/core/color_helper.h"

#include "engine/data/numbers.h"

#include <charconv>
#include <stdexcept>

std::string ColorHelper::ColorToHex(const Color& color) {
    std::string text = "#";
    for (float part : {color.r, color.g, color.b}) {
        int value = RoundToWhole(part * 255.f);
        // The upper four bits give the first digit: 0.2 becomes 51, which is "33". The mask keeps
        // the index within the sixteen digits.
        text += digits[value >> 4 & 15];
        text += digits[value & 15];
    }
    return text;
}

Color ColorHelper::HexToColor(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    text = text.substr(0, 6);
    uint32_t rgb = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), rgb, 16);
    // Parsing stops at the first character that is no digit, so "12G456" and the short "FFF" both
    // end before the sixth place and throw.
    if (error != std::errc() || end != text.data() + 6)
        throw std::invalid_argument("no colour: " + std::string(text));
    return Color::Hex(rgb);
}

int ColorHelper::HexToInt(std::string_view text) {
    // Takes one capital digit: "A" gives 10, while "a" or a longer text gives 0.
    auto place = text.size() == 1 ? digits.find(text) : digits.npos;
    return place == digits.npos ? 0 : int(place);
}

Color ColorHelper::Lighten(const Color& color, float amount) { return Lerp(color, Color{}, amount); }
Color ColorHelper::Darken(const Color& color, float amount) { return Lerp(color, Color{0, 0, 0, 1}, amount); }
