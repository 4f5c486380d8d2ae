#pragma once

#include <SDL_render.h>

#include <vector>

#include "engine/draw/cells.h"
#include "engine/draw/piece.h"
#include "engine/draw/view.h"
#include "engine/math/matrix.h"

// Turns what is drawn into triangles on the screen, one call to the graphics for each run of neighbours that
// share a texture. Kept from frame to frame, so that it needs no new memory.
class Painter {
public:
    void Begin(const View& view);
    void End() { Flush(); }

    float PixelsPerUnit() const { return scale.x; }

    // For all that follows: drawn that strongly, only inside a box of the world, and that far beside its
    // place.
    void Limit(float alpha, const Box& clip, Vec2 nudge = {});

    // The edition of a sprite to be drawn at that place, so many times its own size: small pictures would be
    // ragged otherwise.
    const Sprite& Fitting(const Sprite& sprite, const Matrix& place, float stretch = 1) const;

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
    void Use(Texture& texture);
    void AddCorner(Vec2 point, Vec2 texel, SDL_Color tint);
    void AddFan(int count);
    SDL_Color Shown(Color tint) const;
    void Flush();
    bool BeginSheet(const Box& area);
    void EndSheet(float strength);

    Texture* texture = nullptr;
    Vec2 texelSize;
    Vec2 scale, start, shift;  // from the world to SDL's pixels, whose y points down
    float alpha = 1, alphaBelow = 1;
    Box clip;
    bool coarse = false;
    std::vector<SDL_Vertex> corners;
    std::vector<int> indices;
};
