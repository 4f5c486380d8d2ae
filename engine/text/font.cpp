#include "engine/text/font.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <string>
#include <vector>

namespace {

constexpr int measure = 1000;   // pixels a letter is measured at
constexpr float space = 0.25f;  // wider than the typeface's own, which outlines would close

// The second one doesn't part words: "Ready !" stays on one line.
bool IsSpace(char32_t letter) { return letter == ' ' || letter == U'\u00a0'; }

Uint32& PixelAt(const SDL_Surface& picture, int x, int y) {
    return static_cast<Uint32*>(picture.pixels)[y * picture.pitch / 4 + x];
}

// How much of a pixel a letter covers, from 0 to 255.
int CoverAt(const SDL_Surface& letter, int x, int y) {
    bool isInside = x >= 0 && y >= 0 && x < letter.w && y < letter.h;
    return isInside ? int(PixelAt(letter, x, y) >> 24) : 0;
}

bool IsOnEdge(const SDL_Surface& letter, int x, int y) {
    return std::min({CoverAt(letter, x - 1, y), CoverAt(letter, x + 1, y), CoverAt(letter, x, y - 1),
                     CoverAt(letter, x, y + 1)}) < 255;
}

// A round brush goes along the letter's edge. The library's own outline leaves pinholes where it meets
// itself, as in an "o".
SDL_Surface* Widened(const SDL_Surface& letter, int radius) {
    int side = 2 * radius + 1;
    std::vector<int> brush;  // what each of its pixels adds to the cover of the one in its middle
    for (int y = -radius; y <= radius; ++y)
        for (int x = -radius; x <= radius; ++x) brush.push_back(int(255 * (radius - std::hypot(x, y))));

    SDL_Surface* wide = SDL_CreateRGBSurfaceWithFormat(0, letter.w + 2 * radius, letter.h + 2 * radius, 32,
                                                       SDL_PIXELFORMAT_ARGB8888);
    constexpr Uint32 clearWhite = 0xffffff;
    SDL_FillRect(wide, nullptr, clearWhite);
    auto paint = [&](int x, int y, int cover) {
        Uint32& pixel = PixelAt(*wide, x, y);
        pixel = std::max(pixel, Uint32(std::clamp(cover, 0, 255)) << 24 | clearWhite);
    };
    for (int y = 0; y < letter.h; ++y) {
        for (int x = 0; x < letter.w; ++x) {
            int cover = CoverAt(letter, x, y);
            if (cover == 0) continue;
            paint(x + radius, y + radius, 255);
            if (!IsOnEdge(letter, x, y)) continue;
            for (int row = 0; row < side; ++row)
                for (int column = 0; column < side; ++column)
                    paint(x + column, y + row, cover + brush[size_t(row * side + column)]);
        }
    }
    return wide;
}

}  // namespace

TTF_Font* Font::Open(int size) const {
    if (!TTF_WasInit()) TTF_Init();
    TTF_Font* font = TTF_OpenFont(("/usr/share/fonts/opentype/dosis/" + std::string(file)).c_str(), size);
    if (!font) throw std::runtime_error(TTF_GetError());
    TTF_SetFontHinting(font, TTF_HINTING_NONE);
    return font;
}

float Font::Advance(char32_t letter) const {
    if (IsSpace(letter)) return space;
    auto [entry, isNew] = advances.try_emplace(letter);
    if (isNew) {
        if (!measured) measured = Open(measure);
        int advance = 0;
        TTF_GlyphMetrics32(measured, letter, nullptr, nullptr, nullptr, nullptr, &advance);
        entry->second = float(advance) / measure;
    }
    return entry->second;
}

float Font::Kerning(char32_t left, char32_t right) const {
    if (IsSpace(left) || IsSpace(right)) return 0;
    auto [entry, isNew] = kernings.try_emplace(uint64_t(left) << 32 | right);
    if (isNew) {
        if (!measured) measured = Open(measure);
        entry->second = float(TTF_GetFontKerningSizeGlyphs32(measured, left, right)) / measure;
    }
    return entry->second;
}

SDL_Surface* Font::Draw(char32_t letter, int size, int outline, int& penX, int& penY) const {
    if (!drawn) drawn = Open(size);
    TTF_SetFontSize(drawn, size);
    int left = 0;
    TTF_GlyphMetrics32(drawn, letter, &left, nullptr, nullptr, nullptr, nullptr);
    penX = outline + std::max(0, -left);
    penY = outline + TTF_FontAscent(drawn);
    SDL_Surface* plain = TTF_RenderGlyph32_Blended(drawn, letter, {255, 255, 255, 255});
    if (!plain || outline == 0) return plain;
    SDL_Surface* wide = Widened(*plain, outline);
    SDL_FreeSurface(plain);
    return wide;
}
