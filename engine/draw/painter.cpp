/*
 * Turns sprites and pieces into patches and strokes in SDL's pixels. Begin sets the mapping from
 * the world; Limit then adjusts alpha, clip and nudge for what follows. Upright cells become
 * patches clipped in pixels, turned ones pieces clipped in the world.
 */
#include "engine/draw/painter.h"

#include <algorithm>
#include <utility>

#include "engine/draw/atlases.h"
#include "engine/draw/graphics.h"
#include "engine/draw/screen.h"
#include "engine/draw/texture.h"

namespace {

constexpr float mostTexels = 2.5f;  // of a row or column on one pixel
constexpr float large = 64 * 64;    // pixels; for fewer, more triangles or calls cost more than they save

Uint8 Byte(float part) { return Uint8(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); }

bool IsUpright(const Matrix& place) { return place.b == 0 && place.c == 0; }

}  // namespace

void Painter::Begin(const View& view) {
    Vec2 perUnit = view.PixelsPerUnit();
    scale = {perUnit.x, -perUnit.y};
    // The view counts pixels upwards from the bottom, SDL downwards from the top: on a screen 1080
    // high, 0 becomes 1080.
    Vec2 corner{view.Pixels.Min.x, screen().Size().y - view.Pixels.Min.y};
    start = corner - view.World.Min * scale;
    coarse = atlases().quality() == Quality::Low;
    Limit(1, view.World);
}

void Painter::Limit(float nextAlpha, const Box& nextClip, Vec2 nudge) {
    alpha = nextAlpha;
    clip = nextClip;
    shift = start + nudge * scale;
    // Has to follow the new shift, which ToPixel uses.
    clipPixels = ToPixels(clip);
}

const Sprite& Painter::Fitting(const Sprite& sprite, const Matrix& place, float stretch) const {
    if (!sprite.Smaller) return sprite;
    float texels = sprite.TexelsPerUnit / mostTexels, pixels = scale.x * stretch;
    // Compares squares, since the determinant is a scale of area. At scale 1, 100 texels a unit
    // give 40 after the division: with 30 pixels a unit 1600 exceeds 900 and the smaller edition
    // is taken, with 50 it isn't.
    bool small = texels * texels > pixels * pixels * std::abs(place.a * place.d - place.b * place.c);
    return coarse || small ? *sprite.Smaller : sprite;
}

void Painter::Draw(const Sprite& sprite, const Matrix& place, const Cell& cell, Color tint) {
    if (!IsUpright(place)) return Draw(*sprite.Page, place, cell, tint);
    Patch patch = Upright(*sprite.Page, place, cell, tint);
    if (patch.Area() < large) return Add(patch);
    // Plain white needs no texture: the tint alone fills it, and it may count as solid.
    if (sprite.Name == "white") {
        patch.Page = nullptr;
        patch.Opaque = Hides(patch);
        return Add(patch);
    }
    const Shape* shape = atlases().ShapeOf(sprite);
    if (shape && cell.Texels.Min != cell.Texels.Max)
        AddShaped(patch, *shape);
    else
        Add(patch);
}

void Painter::Draw(Texture& from, const Matrix& place, const Cell& cell, Color tint) {
    if (IsUpright(place))
        Add(Upright(from, place, cell, tint));
    else
        Draw(from, place, Piece(cell.Place, cell.Texels, tint));
}

void Painter::Draw(Texture& from, const Matrix& place, const Piece& piece) {
    Piece inWorld = piece;
    for (Corner& corner : inWorld.Corners()) corner.Place = place.Apply(corner.Place);
    if (!std::ranges::all_of(inWorld.Corners(), [&](const Corner& c) { return clip.Contains(c.Place); }))
        inWorld.CutTo(clip);
    corners.clear();
    for (const auto& [point, texel, tint] : inWorld.Corners()) {
        Vec2 pixel = ToPixel(point);
        corners.push_back({{pixel.x, pixel.y}, Shown(tint), {texel.x, texel.y}});
    }
    if (corners.size() >= 3) strokes.Add(from, corners);
}

Box Painter::ToPixels(const Box& box) const {
    return {ToPixel({box.Min.x, box.Max.y}), ToPixel({box.Max.x, box.Min.y})};
}

Patch Painter::Upright(Texture& from, const Matrix& place, const Cell& cell, Color tint) const {
    Box pixels{ToPixel(place.Apply(cell.Place.Min)), ToPixel(place.Apply(cell.Place.Max))};
    return Patch::Between(&from, pixels, cell.Texels, Shown(tint));
}

// The solid part comes last, and so takes its place out of the bands too.
void Painter::AddShaped(const Patch& patch, const Shape& shape) {
    for (const Box& band : shape.Bands) Add(patch.Showing(band));
    if (!shape.Solid) return;
    Patch solid = patch.Showing(*shape.Solid);
    solid.Opaque = Hides(solid);
    if (solid.Opaque) Add(solid);
}

bool Painter::Hides(const Patch& solid) const {
    // On a sheet nothing counts as opaque, because the sheet may be faded as a whole and then what
    // lies behind must show through.
    return solid.Tint.a == 255 && !onSheet && solid.Area() >= large;
}

SDL_Color Painter::Shown(Color tint) const {
    return {Byte(tint.r), Byte(tint.g), Byte(tint.b), Byte(tint.a * alpha)};
}

bool Painter::BeginSheet(const Box& area) {
    if (!graphics().IsOpen()) return false;
    strokes.BeginSheet(ToPixels(area));
    onSheet = true;
    // Full strength on the sheet, or the fade would count twice. Only one alpha is kept, so sheets
    // can't be nested.
    alphaBelow = std::exchange(alpha, 1);
    return true;
}

void Painter::EndSheet(float strength) {
    onSheet = false;
    alpha = alphaBelow;
    strokes.EndSheet(alpha * strength);
}
