#include "engine/draw/painter.h"

#include "engine/draw/atlases.h"
#include "engine/draw/graphics.h"
#include "engine/draw/screen.h"
#include "engine/draw/texture.h"

namespace {

constexpr float mostTexels = 2.5f;  // of a row or column on one pixel

Uint8 Byte(float part) { return Uint8(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); }

}  // namespace

void Painter::Begin(const View& view) {
    Vec2 perUnit = view.PixelsPerUnit();
    scale = {perUnit.x, -perUnit.y};
    Vec2 corner{view.Pixels.Min.x, screen().Size().y - view.Pixels.Min.y};
    start = corner - view.World.Min * scale;
    coarse = atlases().quality() == Quality::Low;
    Limit(1, view.World);
}

void Painter::Limit(float nextAlpha, const Box& nextClip, Vec2 nudge) {
    alpha = nextAlpha;
    clip = nextClip;
    shift = start + nudge * scale;
}

const Sprite& Painter::Fitting(const Sprite& sprite, const Matrix& place, float stretch) const {
    if (!sprite.Smaller) return sprite;
    float texels = sprite.TexelsPerUnit / mostTexels, pixels = scale.x * stretch;
    bool small = texels * texels > pixels * pixels * std::abs(place.a * place.d - place.b * place.c);
    return coarse || small ? *sprite.Smaller : sprite;
}

void Painter::Draw(Texture& from, const Matrix& place, const Cell& cell, Color tint) {
    const Box& box = cell.Place;
    Vec2 lowerLeft = place.Apply(box.Min), upperRight = place.Apply(box.Max);
    Vec2 lowerRight = place.Apply(Vec2{box.Max.x, box.Min.y}),
         upperLeft = place.Apply(Vec2{box.Min.x, box.Max.y});
    if (!clip.Contains(lowerLeft) || !clip.Contains(upperRight) || !clip.Contains(lowerRight) ||
        !clip.Contains(upperLeft)) {
        return Draw(from, place, Piece(box, cell.Texels, tint));
    }
    Use(from);
    SDL_Color shown = Shown(tint);
    const Box& texels = cell.Texels;
    AddCorner(lowerLeft, texels.Min, shown);
    AddCorner(lowerRight, {texels.Max.x, texels.Min.y}, shown);
    AddCorner(upperRight, texels.Max, shown);
    AddCorner(upperLeft, {texels.Min.x, texels.Max.y}, shown);
    AddFan(4);
}

void Painter::Draw(Texture& from, const Matrix& place, const Piece& piece) {
    Piece inWorld = piece;
    for (Corner& corner : inWorld.Corners()) corner.Place = place.Apply(corner.Place);
    inWorld.CutTo(clip);
    if (inWorld.Corners().size() < 3) return;
    Use(from);
    for (const Corner& corner : inWorld.Corners()) AddCorner(corner.Place, corner.Texel, Shown(corner.Tint));
    AddFan(int(inWorld.Corners().size()));
}

void Painter::Use(Texture& next) {
    if (texture == &next) return;
    Flush();
    texture = &next;
    texelSize = {1 / next.Size().x, 1 / next.Size().y};
}

void Painter::AddCorner(Vec2 point, Vec2 texel, SDL_Color tint) {
    Vec2 pixel = point * scale + shift, part = texel * texelSize;
    corners.push_back({{pixel.x, pixel.y}, tint, {part.x, part.y}});
}

// Triangles of the corners added last, around their first.
void Painter::AddFan(int count) {
    int first = int(corners.size()) - count;
    for (int i = 2; i < count; ++i) indices.insert(indices.end(), {first, first + i - 1, first + i});
}

SDL_Color Painter::Shown(Color tint) const {
    return {Byte(tint.r), Byte(tint.g), Byte(tint.b), Byte(tint.a * alpha)};
}

void Painter::Flush() {
    if (!indices.empty() && graphics().IsOpen()) graphics().Triangles(texture->Get(), corners, indices);
    corners.clear();
    indices.clear();
    texture = nullptr;
}

bool Painter::BeginSheet(const Box& area) {
    if (!graphics().IsOpen()) return false;
    Flush();
    Vec2 upperLeft = Vec2{area.Min.x, area.Max.y} * scale + shift;
    Vec2 lowerRight = Vec2{area.Max.x, area.Min.y} * scale + shift;
    graphics().BeginSheet({upperLeft, lowerRight});
    alphaBelow = std::exchange(alpha, 1);
    return true;
}

void Painter::EndSheet(float strength) {
    Flush();
    alpha = alphaBelow;
    graphics().EndSheet(alpha * strength);
}
