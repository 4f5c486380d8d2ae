#include "engine/text/font.h"

#include <SDL_ttf.h>

#include <stdexcept>

namespace {

constexpr int measure = 1000;  // pixels a letter is measured at

}  // namespace

TTF_Font* Font::Open(int size) const {
    if (!TTF_WasInit()) TTF_Init();
    TTF_Font* font = TTF_OpenFont(("/usr/share/fonts/opentype/dosis/" + std::string(file)).c_str(), size);
    if (!font) throw std::runtime_error(TTF_GetError());
    TTF_SetFontHinting(font, TTF_HINTING_NONE);
    return font;
}

float Font::Advance(char32_t letter) const {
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
    TTF_SetFontOutline(drawn, 0);
    int left = 0;
    TTF_GlyphMetrics32(drawn, letter, &left, nullptr, nullptr, nullptr, nullptr);
    penX = outline + std::max(0, -left);
    penY = outline + TTF_FontAscent(drawn);
    TTF_SetFontOutline(drawn, outline);
    return TTF_RenderGlyph32_Blended(drawn, letter, {255, 255, 255, 255});
}
