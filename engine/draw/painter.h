#pragma once

#include <vector>

#include "engine/draw/cells.h"
#include "engine/draw/piece.h"
#include "engine/draw/strokes.h"
#include "engine/draw/view.h"
#include "engine/math/matrix.h"

struct Shape;

// Turns what is drawn into strokes on the screen. Filling pixels is what takes the time, so of a large,
// upright sprite it leaves out the clear sides, and lets the solid part hide what lies behind. Kept from
// frame to frame, so that it needs no new memory.
class Painter {
public:
    void Begin(const View& view);
    void End() { strokes.Finish(); }

    float PixelsPerUnit() const { return scale.x; }

    // For all that follows: drawn that strongly, only inside a box of the world, and that far beside its
    // place.
    void Limit(float alpha, const Box& clip, Vec2 nudge = {});

    // The edition of a sprite to be drawn at that place, so many times its own size: small pictures would be
    // ragged otherwise.
    const Sprite& Fitting(const Sprite& sprite, const Matrix& place, float stretch = 1) const;

    void Draw(const Sprite& sprite, const Matrix& place, const Cell& cell, Color tint);
    void Draw(Texture& texture, const Matrix& place, const Cell& cell, Color tint);
    // A piece in the space of its place.
    void Draw(Texture& texture, const Matrix& place, const Piece& piece);

    // Draws something as one: where its parts cover each other, those below don't shine through when it
    // fades. `draw` uses full colours.
    template <class F>
    void DrawAsOne(const Box& area, float strength, F&& draw) {
        bool sheet = strength * alpha < 1 && BeginSheet(area);
        draw();
        if (sheet) EndSheet(strength);
    }

    // For drawables to lay out what they show; empty it first.
    std::vector<Cell> Cells;

private:
    Vec2 ToPixel(Vec2 point) const { return point * scale + shift; }
    Box ToPixels(const Box& box) const;
    Patch Upright(Texture& texture, const Matrix& place, const Cell& cell, Color tint) const;
    void Add(const Patch& patch) { strokes.Add(patch.Within(clipPixels)); }
    void AddShaped(const Patch& patch, const Shape& shape);
    bool Hides(const Patch& solid) const;
    SDL_Color Shown(Color tint) const;
    bool BeginSheet(const Box& area);
    void EndSheet(float strength);

    Strokes strokes;
    Vec2 scale, start, shift;  // from the world to SDL's pixels, whose y points down
    float alpha = 1, alphaBelow = 1;
    Box clip, clipPixels;
    bool coarse = false, onSheet = false;
    std::vector<SDL_Vertex> corners;
};
