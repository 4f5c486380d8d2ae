#pragma once

#include <SDL_surface.h>

#include <memory>
#include <string>

// One picture made of several, side by side.
class ContactSheet {
public:
    ContactSheet(int width, int height);

    // Its upper left corner goes to that pixel.
    void Add(const std::string& pictureFile, int x, int y);
    void Save(const std::string& file) const;

private:
    using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

    Surface sheet;
};
