/*
 * Turns outlines into a grid of free and blocked cells. From takes the bounds of the areas, then
 * Fill paints each shape row by row between pairs of crossings. Obstacles outside the bounds are
 * cut off by the clamp.
 */
#include "engine/nav/nav_ground.h"

#include <algorithm>
#include <cmath>

namespace {

// Along one row of cells: where the outline crosses the line through their centres, from left to right.
void Crossings(const NavShape& shape, float y, std::vector<float>& crossings) {
    crossings.clear();
    for (size_t i = 0; i < shape.size(); i++) {
        Vec2 a = shape[i], b = shape[(i + 1) % shape.size()];
        // An end exactly on the line counts as below it, so a corner shared by two edges isn't
        // counted twice and the crossings of a closed outline come in pairs.
        if ((a.y <= y) != (b.y <= y)) crossings.push_back(a.x + (b.x - a.x) * (y - a.y) / (b.y - a.y));
    }
    std::sort(crossings.begin(), crossings.end());
}

void Fill(NavGround& ground, const NavShape& shape, uint8_t isFree) {
    std::vector<float> crossings;
    for (int row = 0; row < ground.Height; row++) {
        Crossings(shape, ground.Min.y + (float(row) + 0.5f) * NavGround::CellSize, crossings);
        // The first cell whose centre lies beyond x.
        auto cellAfter = [&](float x) {
            // With Min.x at 0, an x of 12 gives cell 1, whose centre is 15, and an x of 17 gives
            // cell 2.
            return std::clamp(int(std::floor((x - ground.Min.x) / NavGround::CellSize + 0.5f)), 0,
                              ground.Width);
        };
        uint8_t* cells = &ground.IsFree[size_t(row) * ground.Width];
        for (size_t i = 0; i + 1 < crossings.size(); i += 2)
            std::fill(cells + cellAfter(crossings[i]), cells + cellAfter(crossings[i + 1]), isFree);
    }
}

}  // namespace

NavGround NavGround::From(const std::vector<NavShape>& areas, const std::vector<NavShape>& obstacles) {
    NavGround ground;
    Vec2 min(INFINITY, INFINITY), max(-INFINITY, -INFINITY);
    for (const NavShape& area : areas) {
        for (Vec2 corner : area) {
            min = {std::min(min.x, corner.x), std::min(min.y, corner.y)};
            max = {std::max(max.x, corner.x), std::max(max.y, corner.y)};
        }
    }
    // Without areas the bounds are still infinite, and the ground stays empty.
    if (!(max.x > min.x && max.y > min.y)) return ground;
    ground.Min = {std::floor(min.x / CellSize) * CellSize, std::floor(min.y / CellSize) * CellSize};
    ground.Width = int(std::ceil((max.x - ground.Min.x) / CellSize));
    ground.Height = int(std::ceil((max.y - ground.Min.y) / CellSize));
    ground.IsFree.resize(size_t(ground.Width) * ground.Height);
    for (const NavShape& area : areas) Fill(ground, area, true);
    // Obstacles come last, so they win wherever they overlap an area.
    for (const NavShape& obstacle : obstacles) Fill(ground, obstacle, false);
    return ground;
}
