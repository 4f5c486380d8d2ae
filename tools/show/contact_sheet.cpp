/*
 * Pastes picture files onto one white sheet in memory and writes it as a PNG; a failure to create,
 * read or write throws.
 */
#include "tools/show/contact_sheet.h"

#include <SDL_image.h>

#include <stdexcept>

ContactSheet::ContactSheet(int width, int height)
    : sheet(SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24), SDL_FreeSurface) {
    if (!sheet) throw std::runtime_error(SDL_GetError());
    SDL_FillRect(sheet.get(), nullptr, SDL_MapRGB(sheet->format, 255, 255, 255));
}

void ContactSheet::Add(const std::string& pictureFile, int x, int y) {
    Surface picture(IMG_Load(pictureFile.c_str()), SDL_FreeSurface);
    if (!picture) throw std::runtime_error("can't read " + pictureFile);
    // Only the corner counts for the blit: the picture keeps its size and is cut off at the
    // sheet's edge.
    SDL_Rect place{x, y};
    SDL_BlitSurface(picture.get(), nullptr, sheet.get(), &place);
}

void ContactSheet::Save(const std::string& file) const {
    if (IMG_SavePNG(sheet.get(), file.c_str()) != 0) throw std::runtime_error("can't write " + file);
}
