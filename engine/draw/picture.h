#pragma once

#include <memory>
#include <string_view>

#include "engine/draw/sprite.h"
#include "engine/draw/texture.h"

// A picture that has come from outside while the game runs, as a sprite of its own.
class Picture {
public:
    static constexpr int LongestSide = 2048;

    // From the bytes of a PNG or JPEG file, made smaller where its longer side has more pixels than are
    // shown. Null for anything else, and for one that is cut off, too large or too laborious: that is known
    // before any memory or time is spent on it.
    static std::unique_ptr<Picture> Decode(std::string_view file, int shownPixels = LongestSide);

    explicit Picture(SDL_Surface* pixels);

    const Sprite& sprite() const { return whole; }

private:
    Texture texture;
    Sprite whole;
};
