/*
 * Makes a texture on the graphics card when Get first needs it, and again after Unload or when the
 * graphics were opened anew. The content comes from the kept picture or the file, which Prepare
 * can read ahead on another thread; what else was Put into it doesn't come back.
 */
#include "engine/draw/texture.h"

#include <SDL.h>
#include <SDL_image.h>

#include <chrono>

#include "engine/draw/graphics.h"
#include "engine/log.h"

namespace {

SDL_Surface* Load(const std::string& file) {
    SDL_Surface* loaded = IMG_Load(file.c_str());
    if (!loaded) LogError("Texture.Load: " + std::string(IMG_GetError()));
    if (!loaded || loaded->format->format == SDL_PIXELFORMAT_RGBA32) return loaded;
    SDL_Surface* converted = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(loaded);
    return converted;
}

}  // namespace

Texture::Texture(SDL_Surface* picture) : picture(picture), size{float(picture->w), float(picture->h)} {}

Texture::~Texture() {
    Unload();
    SDL_FreeSurface(picture);
}

void Texture::Prepare() {
    if (!graphics().IsOpen() || Ready() || loading.valid() || file.empty()) return;
    IMG_Init(IMG_INIT_PNG);
    // The thread gets its own copy of the name and never touches the texture.
    loading = std::async(std::launch::async, [file = file] { return Load(file); });
}

bool Texture::Prepared() const {
    return loading.valid() && loading.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

bool Texture::Ready() const { return made && madeFor == graphics().Opening(); }

void Texture::Unload() {
    // Waits for the thread if it is still reading, then frees what it read.
    if (loading.valid()) SDL_FreeSurface(loading.get());
    // A handle from an earlier opening of the graphics isn't destroyed here, only forgotten.
    if (Ready() && graphics().IsOpen()) SDL_DestroyTexture(made);
    made = nullptr;
    version = 0;
}

void Texture::Resize(Vec2 next) {
    Unload();
    size = next;
}

SDL_Texture* Texture::Get() {
    neededFor = pictures;
    if (Ready()) return made;
    made = SDL_CreateTexture(graphics().Renderer(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                             int(size.x), int(size.y));
    // Must be set before Put, which calls Get again and would otherwise make textures without end.
    madeFor = graphics().Opening();
    static int versions = 0;
    version = ++versions;
    if (picture) Put(*picture, 0, 0);
    if (file.empty()) return made;
    // Taking the result empties the future, so a later remake reads the file again.
    if (SDL_Surface* loaded = loading.valid() ? loading.get() : Load(file)) {
        Put(*loaded, 0, 0);
        SDL_FreeSurface(loaded);
    }
    return made;
}

void Texture::Put(const SDL_Surface& part, int x, int y) {
    SDL_Rect place{x, y, part.w, part.h};
    SDL_UpdateTexture(Get(), &place, part.pixels, part.pitch);
}
