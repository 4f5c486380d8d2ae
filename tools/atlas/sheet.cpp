/*
 * Paints a checkerboard of equal cells, one for each drawing of an atlas, and lays the drawing and
 * its name over its cell. The drawings are rasterised in parallel into a list of their own, and
 * one plain loop then puts them on the sheet. SDL_ttf has to be running and the font open before
 * the first caption.
 */
#include "tools/atlas/sheet.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <stdexcept>

#include "tools/atlas/parallel.h"

namespace {

constexpr int columns = 8, cellWidth = 170, cellHeight = 180, captionHeight = 20, margin = 8;
constexpr Pixel light = {190, 180, 200, 255}, dark = {176, 166, 188, 255};

Picture Caption(TTF_Font* font, const std::string& text) {
    SDL_Surface* drawn = TTF_RenderUTF8_Blended(font, text.c_str(), {43, 27, 61, 255});
    // Picture wants bytes in the order red, green, blue, alpha, so the text is converted first.
    SDL_Surface* surface = SDL_ConvertSurfaceFormat(drawn, SDL_PIXELFORMAT_RGBA32, 0);
    Picture caption(*surface);
    SDL_FreeSurface(surface);
    SDL_FreeSurface(drawn);
    return caption;
}

}  // namespace

Picture ContactSheet(const Atlas& atlas) {
    if (TTF_Init() != 0) throw std::runtime_error(TTF_GetError());
    TTF_Font* font = TTF_OpenFont("/usr/share/fonts/opentype/dosis/Dosis-SemiBold.otf", 14);
    if (!font) throw std::runtime_error(TTF_GetError());

    const std::vector<Drawing>& drawings = atlas.Drawings();
    // Rounds up, so that 17 drawings get (17 + 7) / 8 = 3 rows.
    int rows = (int(drawings.size()) + columns - 1) / columns;
    Picture sheet(columns * cellWidth, rows * cellHeight);
    for (int y = 0; y < sheet.Height(); ++y) {
        for (int x = 0; x < sheet.Width(); ++x)
            sheet.At(x, y) = (x / cellWidth + y / cellHeight) % 2 ? dark : light;
    }
    std::vector<Picture> pictures(drawings.size());
    // Each call writes only its own element of a list that already has its full size, so no lock
    // is needed.
    InParallel(drawings.size(), [&](std::size_t i) {
        // A drawing has 154 by 144 pixels of room. One of 77 by 72 would fit at twice its size,
        // but stops at 1.5.
        double room = std::min((cellWidth - 2 * margin) / drawings[i].Width(),
                               (cellHeight - captionHeight - 2 * margin) / drawings[i].Height());
        pictures[i] = drawings[i].Rasterise(std::min(room, 1.5));
    });
    for (int i = 0; i < int(drawings.size()); ++i) {
        int x = i % columns * cellWidth, y = i / columns * cellHeight;
        sheet.Overlay(pictures[i], x + (cellWidth - pictures[i].Width()) / 2,
                      y + (cellHeight - captionHeight - pictures[i].Height()) / 2);
        Picture caption = Caption(font, drawings[i].Name());
        sheet.Overlay(caption, x + (cellWidth - caption.Width()) / 2, y + cellHeight - captionHeight);
    }
    TTF_CloseFont(font);
    TTF_Quit();
    return sheet;
}
