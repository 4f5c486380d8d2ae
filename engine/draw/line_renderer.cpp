/*
 * Draws a line as one blunted strip for each pair of neighbouring points. The strips overlap at
 * the joins, so they are drawn in full colour as one, and the line's alpha is applied to the
 * result.
 */
#include "engine/draw/line_renderer.h"

#include "engine/draw/painter.h"
#include "engine/draw/sprite.h"

namespace {

Vec2 LeftOf(Vec2 direction) { return {-direction.y, direction.x}; }

// From one point to the next. It reaches beyond both with blunted corners, so that joins look round.
Piece Segment(Vec2 from, Vec2 to, float radius, Vec2 texel, Color tint) {
    float length = Distance(from, to);
    Piece piece({{-radius, -radius}, {length + radius, radius}}, {texel, texel}, tint);
    // Each cut touches the circle around its end at a diagonal, which leaves half an octagon
    // there.
    for (Vec2 corner : {Vec2{-1, -1}, Vec2{-1, 1}, Vec2{1, 1}, Vec2{1, -1}}) {
        Vec2 end{corner.x < 0 ? 0 : length, 0}, outwards = corner.Normalized();
        piece.Cut(end + outwards * radius, LeftOf(outwards));
    }
    // Two equal points have no direction; any will do, and a dot remains.
    Vec2 along = length > 0 ? (to - from) / length : Vec2{1, 0};
    for (Corner& corner : piece.Corners())
        corner.Place = from + along * corner.Place.x + LeftOf(along) * corner.Place.y;
    return piece;
}

}  // namespace

Box LineRenderer::WorldBox() const {
    Box box;
    if (!Points.empty()) box = {Points.front(), Points.front()};
    for (Vec2 point : Points) box = box.Including(point);
    return object().World().Around(Box::Around(box.Centre(), box.Size() + Vec2{Width, Width}));
}

void LineRenderer::Draw(Painter& painter) const {
    const Sprite& white = *FindSprite("white");
    Color solid = color().WithAlpha(1);
    painter.DrawAsOne(WorldBox(), Alpha(), [&] {
        for (size_t i = 1; i < Points.size(); ++i)
            painter.Draw(*white.Page, object().World(),
                         Segment(Points[i - 1], Points[i], Width / 2, white.Texels.Centre(), solid));
    });
}
