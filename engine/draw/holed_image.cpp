#include "engine/draw/holed_image.h"

#include "engine/draw/painter.h"

void HoledImage::Draw(Painter& painter) const {
    const Matrix& place = object().World();
    Box all = object().rect().LocalBox(), hole;
    if (Hole && Hole->ActiveInTree()) hole = place.Inverse().Around(Hole->rect().WorldBox()).Common(all);
    if (hole.Min.x >= hole.Max.x || hole.Min.y >= hole.Max.y) hole = {all.Max, all.Max};
    Vec2 middle = sprite()->Texels.Centre();
    Box around[] = {
        {all.Min, {all.Max.x, hole.Min.y}},                   // below
        {{all.Min.x, hole.Max.y}, all.Max},                   // above
        {{all.Min.x, hole.Min.y}, {hole.Min.x, hole.Max.y}},  // on the left
        {{hole.Max.x, hole.Min.y}, {all.Max.x, hole.Max.y}},  // on the right
    };
    for (const Box& part : around)
        if (part.Min.x < part.Max.x && part.Min.y < part.Max.y)
            painter.Draw(*sprite()->Page, place, Cell{part, {middle, middle}}, color());
}
