#include "engine/draw/graphics.h"

#include <SDL.h>
#include <SDL_image.h>

#include "engine/draw/screen.h"
#include "engine/log.h"

Graphics& graphics() {
    static Graphics graphics;
    return graphics;
}

bool Graphics::OpenWindow(const std::string& title, int width, int height) {
    return Open(title, width, height, SDL_WINDOW_RESIZABLE);
}

bool Graphics::OpenOffScreen(int width, int height) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    return Open("", width, height, 0);
}

bool Graphics::Open(const std::string& title, int width, int height, unsigned flags) {
    Close();
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) {
        window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width,
                                  height, flags);
        if (window) renderer = SDL_CreateRenderer(window, -1, flags ? SDL_RENDERER_PRESENTVSYNC : 0);
    }
    if (!renderer) {
        LogError("Graphics.Open: " + std::string(SDL_GetError()));
        Close();
        return false;
    }
    ++opening;
    FollowWindow();
    return true;
}

void Graphics::Close() {
    if (renderer) SDL_DestroyRenderer(std::exchange(renderer, nullptr));
    if (window) SDL_DestroyWindow(std::exchange(window, nullptr));
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Graphics::FollowWindow() {
    int width, height;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    if (width > 0 && height > 0) screen().SetSize({float(width), float(height)});
}

void Graphics::Clear(Color background) {
    FollowWindow();
    auto byte = [](float part) { return Uint8(std::lround(std::clamp(part, 0.f, 1.f) * 255)); };
    SDL_SetRenderDrawColor(renderer, byte(background.r), byte(background.g), byte(background.b), 255);
    SDL_RenderClear(renderer);
}

void Graphics::Triangles(SDL_Texture* texture, std::span<const SDL_Vertex> corners,
                         std::span<const int> indices) {
    SDL_RenderGeometry(renderer, texture, corners.data(), int(corners.size()), indices.data(),
                       int(indices.size()));
}

void Graphics::Show() { SDL_RenderPresent(renderer); }

bool Graphics::Save(const std::string& file) {
    int width, height;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24);
    bool saved = picture &&
                 SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGB24, picture->pixels,
                                      picture->pitch) == 0 &&
                 IMG_SavePNG(picture, file.c_str()) == 0;
    if (!saved) LogError("Graphics.Save: " + std::string(SDL_GetError()));
    SDL_FreeSurface(picture);
    return saved;
}
