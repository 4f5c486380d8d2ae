#pragma once

#include <SDL_render.h>

#include <span>
#include <variant>
#include <vector>

#include "engine/draw/patch.h"

// All that a frame paints, from back to front. It is held until the frame is complete, so that what an opaque
// patch hides is never drawn: ground under ground, a shop under a popup. The rest goes to the graphics as
// triangles, in one call for each run of neighbours that are drawn alike.
class Strokes {
public:
    void Add(const Patch& patch);
    // A convex figure; its corners name texels.
    void Add(Texture& page, std::span<const SDL_Vertex> figure);
    void BeginSheet(const Box& pixels) { strokes.push_back(SheetBegin{pixels}); }
    void EndSheet(float alpha) { strokes.push_back(SheetEnd{alpha}); }

    // Draws and forgets them.
    void Finish();

private:
    struct Figure {
        Texture* Page;
        size_t First, Count;
    };
    struct SheetBegin {
        Box Pixels;
    };
    struct SheetEnd {
        float Alpha;
    };

    void Draw(const Patch& patch);
    void Draw(const Figure& figure);
    void Draw(const SheetBegin& sheet);
    void Draw(const SheetEnd& sheet);
    void DrawUncovered(const Patch& patch, std::span<const Box> above);
    void AddToRun(Texture* page, bool opaque, std::span<const SDL_Vertex> figure);
    void EndRun();

    std::vector<std::variant<Patch, Figure, SheetBegin, SheetEnd>> strokes;
    std::vector<SDL_Vertex> figureCorners;
    std::vector<Box> covers;  // the opaque patches
    size_t coversDrawn = 0;

    struct {
        Texture* Page = nullptr;
        bool Opaque = false;
        std::vector<SDL_Vertex> Corners;
        std::vector<int> Indices;
    } run;
};
