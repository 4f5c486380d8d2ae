/*
 * Clips a convex polygon by walking its edges and building a new one from the corners on the kept
 * side and the points where edges cross the line. Place, texel and tint are blended alike, so the
 * picture doesn't shift.
 */
#include "engine/draw/piece.h"

Piece::Piece(Box place, Box texels, Color tint)
    : corners{{{place.Min, texels.Min, tint},
               {{place.Max.x, place.Min.y}, {texels.Max.x, texels.Min.y}, tint},
               {place.Max, texels.Max, tint},
               {{place.Min.x, place.Max.y}, {texels.Min.x, texels.Max.y}, tint}}},
      count(4) {}

void Piece::Cut(Vec2 point, Vec2 direction) {
    auto side = [&](Vec2 p) { return direction.x * (p.y - point.y) - direction.y * (p.x - point.x); };
    Piece kept;
    for (int i = 0; i < count; ++i) {
        const Corner &from = corners[size_t(i)], &to = corners[size_t((i + 1) % count)];
        float a = side(from.Place), b = side(to.Place);
        if (a >= 0) kept.Add(from);
        if ((a < 0) == (b < 0)) continue;
        // With a = 3 and b = -1 the crossing lies at 0.75 of the edge.
        float t = a / (a - b);
        kept.Add({Lerp(from.Place, to.Place, t), Lerp(from.Texel, to.Texel, t), Lerp(from.Tint, to.Tint, t)});
    }
    *this = kept;
}

void Piece::Add(const Corner& corner) {
    if (count < int(corners.size())) corners[size_t(count++)] = corner;
}

// The directions run so that the box is on the left of each: above its bottom, below its top, then
// right and left of its sides.
void Piece::CutTo(const Box& box) {
    Cut(box.Min, {1, 0});
    Cut(box.Max, {-1, 0});
    Cut(box.Min, {0, -1});
    Cut(box.Max, {0, 1});
}
