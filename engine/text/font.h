#pragma once

#include <string_view>
#include <unordered_map>

#include "engine/object/ref.h"

struct SDL_Surface;
typedef struct _TTF_Font TTF_Font;

// A typeface. Its measures are parts of the font size, so that a text is laid out the same at every size.
class Font {
public:
    // From one baseline to the next, and from the top of a line to its baseline: capitals stand in the
    // middle.
    static constexpr float LineHeight = 1.2f, Baseline = 0.965f, CapitalMiddle = 0.365f;

    Font(std::string_view name, std::string_view file) : Name(name), file(file) {}

    const std::string_view Name;

    // How far the next letter stands, before and after both letters are known.
    float Advance(char32_t letter) const;
    float Kerning(char32_t left, char32_t right) const;

    // A letter in white, or its silhouette widened by an outline; where its pen starts on the baseline is
    // told in pixels from the upper left corner.
    SDL_Surface* Draw(char32_t letter, int size, int outline, int& penX, int& penY) const;

private:
    TTF_Font* Open(int size) const;

    std::string_view file;
    mutable TTF_Font* measured = nullptr;
    mutable TTF_Font* drawn = nullptr;
    mutable std::unordered_map<char32_t, float> advances;
    mutable std::unordered_map<uint64_t, float> kernings;
};

// By its exact name; nothing when there is none.
Ptr<const Font> FindFont(std::string_view name);
bool ReadText(std::string_view name, const Font*& font);
