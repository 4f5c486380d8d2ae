#pragma once

#include "engine/math/vec.h"

#include <cstdint>
#include <vector>

// The outline of a walkable area or of an obstacle: its corners, in either order.
using NavShape = std::vector<Vec2>;

// The floor of a shop in square cells, each of them free to walk on or not.
struct NavGround {
    static constexpr float CellSize = 10;

    // Free is what lies in an area and in no obstacle; a cell counts as where its centre lies.
    static NavGround From(const std::vector<NavShape>& areas, const std::vector<NavShape>& obstacles);

    bool operator==(const NavGround&) const = default;
    Vec2 Max() const { return Min + Vec2(float(Width), float(Height)) * CellSize; }

    Vec2 Min;
    int Width = 0, Height = 0;
    std::vector<uint8_t> IsFree;  // row by row, from the lowest
};
