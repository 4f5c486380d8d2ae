/*
 * Covers an element's rectangle with plain cells laid around the part another element takes up,
 * which is first brought into this element's own space.
 */
#include "engine/draw/holed_image.h"

#include "engine/draw/painter.h"

void HoledImage::Draw(Painter& painter) const {
    const Matrix& place = object().World();
    Box all = object().rect().LocalBox(), hole;
    if (Hole && Hole->ActiveInTree()) hole = place.Inverse().Around(Hole->rect().WorldBox()).Common(all);
    // With no overlap the hole shrinks to a corner of the sheet.
    if (hole.Min.x >= hole.Max.x || hole.Min.y >= hole.Max.y) hole = {all.Max, all.Max};
    Vec2 middle = sprite()->Texels.Centre();
    for (const Box& part : AroundHole(all, hole))
        if (part.Min.x < part.Max.x && part.Min.y < part.Max.y)
            painter.Draw(*sprite(), place, Cell{part, {middle, middle}}, color());
}
