/*
 * Draws a sprite into an element's rectangle. Draw settles the box, then the sprite's edition and
 * colour, splits the picture into cells, and cuts the cells when the fill is below 1. The cuts are
 * measured on the whole area, so a sliced image fills as one picture.
 */
#include "engine/draw/image.h"

#include "engine/draw/painter.h"

namespace {

constexpr float turn = 6.2831853f;

// The part of an angle's turn, clockwise from the top.
Vec2 Hand(float part) { return {std::sin(part * turn), std::cos(part * turn)}; }

}  // namespace

void Image::SetSprite(const Sprite* sprite) {
    if (shown == sprite) return;
    shown = sprite;
    object().MarkForArranging();
}

// A NaN fails the comparison and so becomes 0 as well.
void Image::SetFill(float part) { fill = part > 0 ? std::min(part, 1.f) : 0; }

Vec2 Image::PreferredSize(float) const { return shown ? shown->Size : Vec2{}; }

Box Image::WorldBox() const { return object().rect().WorldBox(); }

// The whole rectangle, or as much of its middle as keeps the sprite's shape.
Box Image::DrawnBox() const {
    Box box = object().rect().LocalBox();
    if (Stretch || shown->Borders.Any()) return box;
    Vec2 room = box.Size();
    // The tighter side decides: a sprite of 100 by 50 in a room of 200 by 200 gets min(2, 4) = 2
    // and is drawn 200 by 100.
    float scale = std::min(room.x / shown->Size.x, room.y / shown->Size.y);
    return Box::Around(box.Centre(), shown->Size * scale);
}

void Image::Draw(Painter& painter) const {
    const Matrix& place = object().World();
    Box area = DrawnBox();
    float stretch = shown->Borders.Any() ? 1 : area.Size().y / shown->Size.y;
    const Sprite& fitting = painter.Fitting(*shown, place, stretch);
    const Sprite& sprite = look && look->Grey ? GreyCopy(fitting) : fitting;
    // The list belongs to the painter and may still hold what another drawable left there.
    painter.Cells.clear();
    if (sprite.Borders.Any() && !Stretch)
        AddSlicedCells(sprite, area, painter.Cells);
    else
        painter.Cells.push_back(StretchedCell(sprite, area));

    for (const Cell& cell : painter.Cells) {
        if (!(fill < 1)) {
            painter.Draw(sprite, place, cell, color());
        } else if (Method == FillMethod::Horizontal) {
            Piece piece(cell.Place, cell.Texels, color());
            piece.Cut({Lerp(area.Min.x, area.Max.x, fill), 0}, {0, 1});
            painter.Draw(*sprite.Page, place, piece);
        } else {
            DrawSector(painter, *sprite.Page, area.Centre(), cell);
        }
    }
}

// The sector in two halves, which are convex.
void Image::DrawSector(Painter& painter, Texture& page, Vec2 centre, const Cell& cell) const {
    // At a fill of 0.75 the halves run from 0 to 0.5 and from 0.5 to 0.75; at 0.25 the second
    // would end before it starts and is skipped.
    for (float start : {0.f, 0.5f}) {
        float end = std::min(fill, start + 0.5f);
        if (end <= start) continue;
        Piece piece(cell.Place, cell.Texels, color());
        piece.Cut(centre, -Hand(start));
        piece.Cut(centre, Hand(end));
        painter.Draw(page, object().World(), piece);
    }
}
