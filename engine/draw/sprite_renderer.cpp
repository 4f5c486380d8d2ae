/*
 * Places a sprite in the world and splits it into the cells that the painter draws. LocalBox gives
 * the extent before flipping; WorldBox and Draw each apply the flips themselves, about the pivot,
 * and must agree.
 */
#include "engine/draw/sprite_renderer.h"

#include "engine/draw/painter.h"

Box SpriteRenderer::LocalBox() const {
    if (!shown) return {};
    if (!Size) return shown->Area();
    // The pivot scales with the size: 1 of 4 units becomes 2 of 8.
    Vec2 pivot = shown->Pivot * Vec2{Size->x / shown->Size.x, Size->y / shown->Size.y};
    return {-pivot, *Size - pivot};
}

Box SpriteRenderer::WorldBox() const {
    Box box = LocalBox();
    // Negating swaps the ends, so -1 to 3 becomes -3 to 1.
    if (FlipX) box = {{-box.Max.x, box.Min.y}, {-box.Min.x, box.Max.y}};
    if (FlipY) box = {{box.Min.x, -box.Max.y}, {box.Max.x, -box.Min.y}};
    return object().World().Around(box);
}

void SpriteRenderer::Draw(Painter& painter) const {
    Matrix place = object().World();
    if (FlipX) place.a = -place.a, place.b = -place.b;
    if (FlipY) place.c = -place.c, place.d = -place.d;
    bool stretched = Size && !Tiled && !shown->Borders.Any();
    const Sprite& sprite = painter.Fitting(*shown, place, stretched ? Size->y / shown->Size.y : 1);
    if (!Size) return painter.Draw(sprite, place, StretchedCell(sprite, sprite.Area()), color());
    // The list belongs to the painter and may still hold another sprite's cells.
    painter.Cells.clear();
    if (Tiled)
        AddTiledCells(sprite, LocalBox(), painter.Cells);
    else if (sprite.Borders.Any())
        AddSlicedCells(sprite, LocalBox(), painter.Cells);
    else
        painter.Cells.push_back(StretchedCell(sprite, LocalBox()));
    for (const Cell& cell : painter.Cells) painter.Draw(sprite, place, cell, color());
}
