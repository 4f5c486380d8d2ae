#pragma once

#include "engine/math/color.h"

#include <string>
#include <string_view>

// Colours as "#RRGGBB" and back, lighter and darker.
class ColorHelper {
public:
    static std::string ColorToHex(const Color& color);
    // The "#" may be missing; anything but six hexadecimal digits behind it is an error.
    static Color HexToColor(std::string_view text);
    static std::string GetHex(int number) { return std::string(1, digits[number]); }
    static int HexToInt(std::string_view text);

    static Color Lighten(const Color& color, float amount);
    static Color Darken(const Color& color, float amount);

private:
    static constexpr std::string_view digits = "0123456789ABCDEF";
};
