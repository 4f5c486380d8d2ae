/*
 * Colours as four floats, with tinting by multiplication and blending part by part; no operation
 * here clamps its result.
 */
#pragma once

#include <cstdint>

// A colour of four parts between 0 and 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    // 0xRRGGBB, opaque.
    static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
        // The shift comes before the mask: 0xFF8000 gives 255, 128 and 0, so 1, about 0.502 and 0.
        return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, alpha};
    }

    friend constexpr bool operator==(const Color&, const Color&) = default;
    friend constexpr Color operator*(Color a, Color b) {
        return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
    }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};

// A t outside 0 to 1 goes on past the two colours.
constexpr Color Lerp(Color a, Color b, float t) {
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}
