#pragma once

#include "engine/math/box.h"

// Which part of the world is seen, and where on the screen. Pixels count from the lower left corner.
struct View {
    Box World, Pixels;

    Vec2 PixelsPerUnit() const {
        Vec2 world = World.Size(), pixels = Pixels.Size();
        return {pixels.x / world.x, pixels.y / world.y};
    }
    Vec2 ToWorld(Vec2 pixel) const {
        Vec2 scale = PixelsPerUnit(), at = pixel - Pixels.Min;
        return World.Min + Vec2{at.x / scale.x, at.y / scale.y};
    }
    Vec2 ToPixel(Vec2 point) const { return Pixels.Min + (point - World.Min) * PixelsPerUnit(); }
};
