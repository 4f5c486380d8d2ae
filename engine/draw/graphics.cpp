/*
 * Wraps one SDL window and its renderer. Open starts anew by closing what was there; after that a
 * frame runs from Clear through Triangles to Show. BeginSheet and EndSheet enclose drawing that is
 * to fade as a whole, by way of a texture as large as the screen. DrawApart sends the same calls
 * to a texture of its own, and for that time both the screen's size and the target that EndSheet
 * returns to are those of the texture.
 */
#include "engine/draw/graphics.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/draw/screen.h"
#include "engine/log.h"
#include "engine/memory.h"

namespace {

// Clamped first, as a value outside 0 to 1 wouldn't fit a byte; 0.5 becomes 128.
Uint8 Byte(float part) { return Uint8(std::lround(std::clamp(part, 0.f, 1.f) * 255)); }

// Half the cross product of two sides, made positive so that the winding doesn't matter: (0,0),
// (10,0), (0,10) gives 50.
float Area(std::span<const SDL_Vertex> corners, std::span<const int> triangle) {
    auto corner = [&](size_t i) { return corners[size_t(triangle[i])].position; };
    SDL_FPoint a = corner(0), b = corner(1), c = corner(2);
    return std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) / 2;
}

}  // namespace

// Never destroyed, so code that runs during exit can still reach it.
Graphics& graphics() {
    static Graphics& graphics = *new Graphics;
    return graphics;
}

bool Graphics::OpenWindow(const std::string& title, int width, int height) {
    return Open(title, width, height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
}

bool Graphics::OpenOffScreen(int width, int height) {
    // SDL picks its driver when video starts, so this has to come before Open.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (!Open("", width, height, 0)) return false;
    // The driver stays for the run: unloaded with its last window, it would lose the memory that it holds.
    [[maybe_unused]] static const int kept = SDL_GL_LoadLibrary(nullptr);
    return true;
}

bool Graphics::Open(const std::string& title, int width, int height, unsigned flags) {
    Close();
    GiveLargeBlocksBackAtOnce();
    // The left button arrives as a finger. The mouse's own events leave out a press when the release before
    // it went to another window.
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "1");
    // A click that brings the window to the front is a click all the same.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    // These hints come before the renderer and its textures are created, because SDL reads them
    // then.
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) {
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // a flat picture has no use for one
        window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width,
                                  height, flags);
        if (window) renderer = SDL_CreateRenderer(window, -1, flags ? SDL_RENDERER_PRESENTVSYNC : 0);
    }
    // A failure of any step above leaves the renderer null, so this one test covers them all.
    if (!renderer) {
        LogError("Graphics.Open: " + std::string(SDL_GetError()));
        Close();
        return false;
    }
    ++opening;
    FollowWindow();
    return true;
}

// The renderer goes before the window it draws to. Both pointers are emptied, so closing twice
// does nothing more.
void Graphics::Close() {
    sheet = nullptr;  // which goes with its renderer
    if (renderer) SDL_DestroyRenderer(std::exchange(renderer, nullptr));
    if (window) SDL_DestroyWindow(std::exchange(window, nullptr));
}

void Graphics::BringToFront() {
    if (SDL_GetWindowFlags(window) & SDL_WINDOW_MINIMIZED) SDL_RestoreWindow(window);
    SDL_RaiseWindow(window);
}

// With a render target set, SDL reports the size of that texture, which DrawApart relies on. A
// size of zero is passed over, so that the aspect never divides by it.
void Graphics::FollowWindow() {
    int width, height;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    if (width > 0 && height > 0) screen().SetSize({float(width), float(height)});
}

void Graphics::Clear(Color background) {
    FollowWindow();
    SDL_SetRenderDrawColor(renderer, Byte(background.r), Byte(background.g), Byte(background.b), 255);
    SDL_RenderClear(renderer);
    filled = 0;
}

void Graphics::Triangles(SDL_Texture* texture, bool opaque, std::span<const SDL_Vertex> corners,
                         std::span<const int> indices) {
    // Counts pixels covered since Clear, overlaps each time anew. The indices have to come in
    // threes.
    for (size_t i = 0; i < indices.size(); i += 3) filled += Area(corners, indices.subspan(i, 3));
    SDL_BlendMode mode = opaque ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND;
    // SDL takes the blend mode from the texture, or from the renderer's drawing state if there is
    // none.
    if (texture)
        SDL_SetTextureBlendMode(texture, mode);
    else
        SDL_SetRenderDrawBlendMode(renderer, mode);
    SDL_RenderGeometry(renderer, texture, corners.data(), int(corners.size()), indices.data(),
                       int(indices.size()));
}

void Graphics::BeginSheet(const Box& pixels) {
    int width = 0, height = 0;
    if (sheet) SDL_QueryTexture(sheet, nullptr, nullptr, &width, &height);
    // The sheet is kept from frame to frame and made again only when the screen's size has
    // changed.
    if (Vec2{float(width), float(height)} != screen().Size()) {
        if (sheet) SDL_DestroyTexture(sheet);
        sheet = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET,
                                  int(screen().Size().x), int(screen().Size().y));
        // What is drawn on a clear ground comes out multiplied by its alpha.
        SDL_BlendMode multiplied = SDL_ComposeCustomBlendMode(
            SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
            SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
        // Without a graphics card there is only the usual way, which darkens the edges a little.
        sheetMultiplied = SDL_SetTextureBlendMode(sheet, multiplied) == 0;
        if (!sheetMultiplied) SDL_SetTextureBlendMode(sheet, SDL_BLENDMODE_BLEND);
    }
    SDL_SetRenderTarget(renderer, sheet);
    // Rounded outwards to whole pixels: 10.3 to 20.2 becomes 10 to 21, a width of 11.
    int left = int(std::floor(pixels.Min.x)), top = int(std::floor(pixels.Min.y));
    SDL_Rect wanted{left, top, int(std::ceil(pixels.Max.x)) - left, int(std::ceil(pixels.Max.y)) - top};
    SDL_Rect all{0, 0, int(screen().Size().x), int(screen().Size().y)};
    SDL_IntersectRect(&wanted, &all, &sheetArea);
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 0);
    // Without blending, the clear colour replaces what an earlier use left; blended, its alpha of
    // 0 would change nothing. Only sheetArea is wiped, and only that is copied back.
    SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_NONE);
    SDL_RenderFillRect(renderer, &sheetArea);
}

void Graphics::EndSheet(float alpha) {
    // Null stands for the window, so this returns to the texture of DrawApart or else to the
    // window.
    SDL_SetRenderTarget(renderer, apart);
    Uint8 part = Byte(alpha);
    // Colours already multiplied by alpha have to fade along with it. At 0.5 white drops to 128 in
    // colour and alpha alike; with alpha alone it would be added at full brightness.
    if (sheetMultiplied) SDL_SetTextureColorMod(sheet, part, part, part);
    SDL_SetTextureAlphaMod(sheet, part);
    SDL_RenderCopy(renderer, sheet, &sheetArea, &sheetArea);
}

void Graphics::Show() { SDL_RenderPresent(renderer); }

// Reading back one pixel makes the renderer carry out all queued drawing first.
void Graphics::Wait() {
    SDL_Rect corner{0, 0, 1, 1};
    Uint32 pixel;
    SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_ARGB8888, &pixel, sizeof pixel);
}

// Reads the current target, so it belongs before Show, after which SDL no longer vouches for the
// picture. The steps stop at the first that fails.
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

void Graphics::DrawApart(int width, int height, const std::function<void()>& draw) {
    apart = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
    if (!apart) return LogError("Graphics.DrawApart: " + std::string(SDL_GetError()));
    // A copy, since FollowWindow overwrites the shared screen with the texture's size and the
    // callback lays itself out by that.
    Screen real = screen();
    SDL_SetRenderTarget(renderer, apart);
    FollowWindow();
    draw();
    SDL_SetRenderTarget(renderer, nullptr);
    SDL_DestroyTexture(std::exchange(apart, nullptr));
    screen() = real;
}
