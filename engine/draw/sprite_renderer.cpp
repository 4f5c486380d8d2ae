#include "engine/draw/sprite_renderer.h"

#include "engine/draw/painter.h"

Box SpriteRenderer::LocalBox() const {
    if (!shown) return {};
    if (!Size) return shown->Area();
    Vec2 pivot = shown->Pivot * Vec2{Size->x / shown->Size.x, Size->y / shown->Size.y};
    return {-pivot, *Size - pivot};
}

Box SpriteRenderer::WorldBox() const {
    Box box = LocalBox();
    if (FlipX) box = {{-box.Max.x, box.Min.y}, {-box.Min.x, box.Max.y}};
    if (FlipY) box = {{box.Min.x, -box.Max.y}, {box.Max.x, -box.Min.y}};
    return object().World().Around(box);
}

void SpriteRenderer::Draw(Painter& painter) const {
    Matrix place = object().World();
    if (FlipX) place.a = -place.a, place.b = -place.b;
    if (FlipY) place.c = -place.c, place.d = -place.d;
    if (!Size) return painter.Draw(*shown->Page, place, StretchedCell(*shown, shown->Area()), color());
    painter.Cells.clear();
    if (Tiled)
        AddTiledCells(*shown, LocalBox(), painter.Cells);
    else if (shown->Borders.Any())
        AddSlicedCells(*shown, LocalBox(), painter.Cells);
    else
        painter.Cells.push_back(StretchedCell(*shown, LocalBox()));
    for (const Cell& cell : painter.Cells) painter.Draw(*shown->Page, place, cell, color());
}
