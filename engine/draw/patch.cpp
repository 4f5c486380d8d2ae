/*
 * Maps and cuts rectangles that show part of a texture. Between puts the pixels in rising order,
 * which Within needs to cut them and carry the texels along; Showing turns texels into a screen
 * box and leaves the cut to Within.
 */
#include "engine/draw/patch.h"

#include <cmath>
#include <utility>

namespace {

// The point that lies in `to` as this one does in `from`. Edges map exactly, so that neighbours leave no gap.
Vec2 Map(Vec2 point, const Box& from, const Box& to) {
    Vec2 way = point - from.Min, size = from.Size();
    return {std::lerp(to.Min.x, to.Max.x, way.x / size.x), std::lerp(to.Min.y, to.Max.y, way.y / size.y)};
}

}  // namespace

Patch Patch::Between(Texture* page, Box pixels, Box texels, SDL_Color tint) {
    // Pixels from 30 to 10 that show texels 0 to 8 become 10 to 30 showing 8 to 0, the same image.
    if (pixels.Min.x > pixels.Max.x)
        std::swap(pixels.Min.x, pixels.Max.x), std::swap(texels.Min.x, texels.Max.x);
    if (pixels.Min.y > pixels.Max.y)
        std::swap(pixels.Min.y, pixels.Max.y), std::swap(texels.Min.y, texels.Max.y);
    return {page, pixels, texels, tint};
}

Patch Patch::Within(const Box& pixels) const {
    Patch part = *this;
    part.Pixels = Pixels.Common(pixels);
    // The area test keeps Map from dividing by a width or height of 0; an empty part keeps its old
    // texels.
    if (part.Pixels != Pixels && part.Area() > 0)
        part.Texels = {Map(part.Pixels.Min, Pixels, Texels), Map(part.Pixels.Max, Pixels, Texels)};
    return part;
}

Patch Patch::Showing(const Box& texels) const {
    Vec2 corner = Map(texels.Min, Texels, Pixels);
    return Within(Box{corner, corner}.Including(Map(texels.Max, Texels, Pixels)));
}

float Patch::Area() const {
    Vec2 size = Pixels.Size();
    return size.x > 0 && size.y > 0 ? size.x * size.y : 0;
}

std::array<Box, 4> AroundHole(const Box& all, const Box& hole) {
    // Two strips take the full width, the other two only the hole's height, so none overlap.
    return {{{all.Min, {all.Max.x, hole.Min.y}},
             {{all.Min.x, hole.Max.y}, all.Max},
             {{all.Min.x, hole.Min.y}, {hole.Min.x, hole.Max.y}},
             {{hole.Max.x, hole.Min.y}, {all.Max.x, hole.Max.y}}}};
}
