/*
 * Gathers a frame's strokes and draws them in order at Finish, leaving out what opaque patches
 * further in front hide. Patches are cut around those covers, then they and the figures are turned
 * into triangles. Triangles collect in one run until the page, the opacity or a sheet changes, and
 * EndRun sends them off.
 */
#include "engine/draw/strokes.h"

#include <algorithm>

#include "engine/draw/graphics.h"
#include "engine/draw/texture.h"

namespace {

constexpr float worthACut = 32 * 32;  // pixels; fewer cost less than the triangles around them

}  // namespace

void Strokes::Add(const Patch& patch) {
    if (patch.Area() <= 0) return;
    strokes.push_back(patch);
    if (patch.Opaque) covers.push_back(patch.Pixels);
}

void Strokes::Add(Texture& page, std::span<const SDL_Vertex> figure) {
    // Holds an index, not a pointer, because the corners move when their vector grows.
    strokes.push_back(Figure{&page, figureCorners.size(), figure.size()});
    figureCorners.insert(figureCorners.end(), figure.begin(), figure.end());
}

void Strokes::Finish() {
    for (const auto& stroke : strokes) std::visit([this](const auto& one) { Draw(one); }, stroke);
    // The last run has no successor that would end it.
    EndRun();
    strokes.clear();
    figureCorners.clear();
    covers.clear();
    coversDrawn = 0;
}

void Strokes::Draw(const Patch& patch) {
    // Covers are in the order of the opaque strokes, so counting this one first leaves just those
    // in front of it and keeps it from hiding itself.
    if (patch.Opaque) ++coversDrawn;
    DrawUncovered(patch, std::span(covers).subspan(coversDrawn));
}

void Strokes::Draw(const Figure& figure) {
    AddToRun(figure.Page, false, std::span(figureCorners).subspan(figure.First, figure.Count));
}

void Strokes::Draw(const SheetBegin& sheet) {
    // What was gathered before must be drawn before the sheet changes.
    EndRun();
    graphics().BeginSheet(sheet.Pixels);
}

void Strokes::Draw(const SheetEnd& sheet) {
    EndRun();
    graphics().EndSheet(sheet.Alpha);
}

void Strokes::DrawUncovered(const Patch& patch, std::span<const Box> above) {
    if (patch.Area() <= 0) return;
    const auto& [page, pixels, texels, tint, opaque] = patch;
    for (size_t i = 0; i < above.size(); ++i) {
        if (!above[i].Overlaps(pixels)) continue;
        Patch hidden = patch.Within(above[i]);
        // A hidden part of 20 by 20 pixels, 400, isn't worth a cut in a large patch, but a patch
        // of just that size is dropped whole.
        if (hidden.Area() < std::min(worthACut, patch.Area())) continue;
        // Covers up to i missed the patch or hid too little, so the parts need only the later
        // ones. A patch wholly hidden gives four empty parts, and nothing is drawn.
        for (const Box& part : AroundHole(pixels, hidden.Pixels))
            DrawUncovered(patch.Within(part), above.subspan(i + 1));
        return;
    }
    SDL_Vertex corners[] = {{{pixels.Min.x, pixels.Max.y}, tint, {texels.Min.x, texels.Max.y}},
                            {{pixels.Max.x, pixels.Max.y}, tint, {texels.Max.x, texels.Max.y}},
                            {{pixels.Max.x, pixels.Min.y}, tint, {texels.Max.x, texels.Min.y}},
                            {{pixels.Min.x, pixels.Min.y}, tint, {texels.Min.x, texels.Min.y}}};
    AddToRun(page, opaque, corners);
}

void Strokes::AddToRun(Texture* page, bool opaque, std::span<const SDL_Vertex> figure) {
    if (page != run.Page || opaque != run.Opaque) EndRun();
    run.Page = page;
    run.Opaque = opaque;
    // Indices count from the start of the run, which may already hold other figures.
    int first = int(run.Corners.size());
    Vec2 size = page ? page->Size() : Vec2{1, 1};
    for (const auto& [place, tint, texel] : figure)
        run.Corners.push_back({place, tint, {texel.x / size.x, texel.y / size.y}});
    // A fan around the first corner: four corners give 0, 1, 2 and 0, 2, 3.
    for (int i = 2; i < int(figure.size()); ++i)
        for (int corner : {0, i - 1, i}) run.Indices.push_back(first + corner);
}

void Strokes::EndRun() {
    if (!run.Indices.empty() && graphics().IsOpen())
        graphics().Triangles(run.Page ? run.Page->Get() : nullptr, run.Opaque, run.Corners, run.Indices);
    run.Corners.clear();
    run.Indices.clear();
}
