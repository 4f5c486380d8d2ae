#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/draw/packer.h"
#include "engine/draw/texture.h"
#include "engine/text/font.h"

// A letter drawn at one size, as a part of a texture.
struct Glyph {
    Texture* Page = nullptr;  // null when there is nothing to see, as for a space
    Box Texels;               // from the lower left to the upper right corner
    Box Place;                // around the pen, in pixels, y upwards
};

// Letters are drawn once for each size that is on the screen. They lie on the interface's own page, so that a
// button and its text need only one call; when that is full they go to pages of their own.
class Glyphs {
public:
    // For the size in pixels; an outline gives the letter's silhouette, widened by so many pixels.
    const Glyph& Get(const Font& font, char32_t letter, int size, int outline);
    // To be called between frames: begins anew when too many sizes have gathered.
    void Tidy();

private:
    struct Key {
        const Font* Face;
        char32_t Letter;
        int16_t Size, Outline;
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        size_t operator()(const Key& key) const;
    };
    struct Page {
        Texture* Picture;
        int Start;  // the first free row
        int Version;
        Packer Room;
    };

    Glyph Make(const Key& key);
    Glyph Put(SDL_Surface& picture);
    void AddPage(Texture& texture, int start);
    void Clear();

    std::unordered_map<Key, Glyph, Hash> glyphs;
    std::vector<Page> pages;
    std::vector<std::unique_ptr<Texture>> ownPages;
};

Glyphs& glyphs();
