#pragma once

#include <array>
#include <span>

#include "engine/math/box.h"
#include "engine/math/color.h"

// A corner of a piece: where it lies, which point of the texture it shows, and its colour.
struct Corner {
    Vec2 Place, Texel;
    Color Tint;
};

// A convex part of a picture with up to twelve corners, which can be cut along straight lines.
class Piece {
public:
    Piece() = default;
    // A rectangle; the texels are those of its lower left and upper right corners.
    Piece(Box place, Box texels, Color tint);

    std::span<const Corner> Corners() const { return {corners.data(), size_t(count)}; }
    std::span<Corner> Corners() { return {corners.data(), size_t(count)}; }

    // Keeps what lies on the left of the line through a point, looking along its direction.
    void Cut(Vec2 point, Vec2 direction);
    void CutTo(const Box& box);

private:
    void Add(const Corner& corner);

    std::array<Corner, 12> corners;
    int count = 0;
};
