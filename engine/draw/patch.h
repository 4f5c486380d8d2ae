#pragma once

#include <SDL_pixels.h>

#include <array>

#include "engine/math/box.h"

class Texture;

// An upright rectangle of the screen, in SDL's pixels, and what it shows. The texels are those at its two
// corners, so they run backwards in a mirror image.
struct Patch {
    Texture* Page = nullptr;  // without one it shows its tint alone
    Box Pixels, Texels;
    SDL_Color Tint{};
    bool Opaque = false;

    // Between two corners that may be any opposite ones.
    static Patch Between(Texture* page, Box pixels, Box texels, SDL_Color tint);

    // The part of it within a box of the screen, and the part that shows these texels. Either may be empty.
    Patch Within(const Box& pixels) const;
    Patch Showing(const Box& texels) const;
    float Area() const;
};

// What is left of a box around a hole in it; some of the four may be empty.
std::array<Box, 4> AroundHole(const Box& all, const Box& hole);
