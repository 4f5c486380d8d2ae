/*
 * Cuts an area into cells, each pairing a rectangle to fill with the texels for it. Stretching
 * gives one cell and is also the step that tiling repeats; slicing works out four edges on each
 * axis, once for places and once for texels, and pairs them.
 */
#include "engine/draw/cells.h"

#include <algorithm>
#include <array>

namespace {

// Four edges along one axis: the outer ones and those of the borders.
using Edges = std::array<float, 4>;

Edges Inset(float min, float max, float low, float high) { return {min, min + low, max - high, max}; }

// Borders of 30 and 30 in a width of 40 shrink by 2/3 to 20 each, which leaves no middle.
Edges PlaceEdges(float min, float max, float low, float high) {
    float shrink = low + high > 0 ? std::min(1.f, (max - min) / (low + high)) : 1;
    return Inset(min, max, low * shrink, high * shrink);
}

}  // namespace

Cell StretchedCell(const Sprite& sprite, Box area) {
    Vec2 size = area.Size(), scale{size.x / sprite.Size.x, size.y / sprite.Size.y};
    return {{area.Min + sprite.Drawn.Min * scale, area.Min + sprite.Drawn.Max * scale}, sprite.Texels};
}

void AddSlicedCells(const Sprite& sprite, Box area, std::vector<Cell>& cells) {
    const auto& [left, top, right, bottom] = sprite.Borders;
    const Box& texels = sprite.Texels;
    Vec2 perUnit{texels.Size().x / sprite.Size.x, texels.Size().y / sprite.Size.y};
    Edges x = PlaceEdges(area.Min.x, area.Max.x, left, right),
          y = PlaceEdges(area.Min.y, area.Max.y, bottom, top);
    // The texel edges take the borders unshrunk, so a small area still shows whole borders, only
    // smaller.
    Edges u = Inset(texels.Min.x, texels.Max.x, left * perUnit.x, right * perUnit.x);
    Edges v = Inset(texels.Min.y, texels.Max.y, bottom * perUnit.y, top * perUnit.y);
    for (size_t j = 0; j < 3; ++j)
        for (size_t i = 0; i < 3; ++i)
            if (x[i + 1] > x[i] && y[j + 1] > y[j])
                cells.push_back({{{x[i], y[j]}, {x[i + 1], y[j + 1]}}, {{u[i], v[j]}, {u[i + 1], v[j + 1]}}});
}

void AddTiledCells(const Sprite& sprite, Box area, std::vector<Cell>& cells) {
    for (float y = area.Min.y; y < area.Max.y; y += sprite.Size.y) {
        for (float x = area.Min.x; x < area.Max.x; x += sprite.Size.x) {
            Cell cell = StretchedCell(sprite, {{x, y}, Vec2{x, y} + sprite.Size});
            // A width of 250 with a sprite of 100 keeps 50 of the third tile, and so half of its
            // texels.
            Box kept = cell.Place.Common(area);
            Vec2 size = cell.Place.Size(), left = kept.Size();
            if (left.x <= 0 || left.y <= 0) continue;
            Vec2 part{left.x / size.x, left.y / size.y};
            cells.push_back({kept, {cell.Texels.Min, cell.Texels.Min + cell.Texels.Size() * part}});
        }
    }
}
