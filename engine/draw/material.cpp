/*
 * Holds the fixed table of materials and makes grey sprites. GreyCopy reads a sprite's pixels back
 * through a render target, turns them grey in memory and puts them on a page of their own; later
 * calls with the same sprite get that copy.
 */
#include "engine/draw/material.h"

#include <SDL.h>

#include <memory>
#include <unordered_map>

#include "engine/draw/graphics.h"
#include "engine/draw/sprite.h"
#include "engine/draw/texture.h"

namespace {

constexpr Color ink = Color::Hex(0x2b1b3d);

constexpr Material materials[] = {
    {.Name = "Greyscale", .Grey = true},
    {.Name = "Outline", .Outline = 0.17f, .OutlineColor = ink},
    {.Name = "Modifier-Regular SDF Material", .Outline = 0.2f, .OutlineColor = ink},
};

struct GreySprite {
    Sprite Copy;
    std::unique_ptr<Texture> Page;
};

// The pixels that a sprite shows, read back from the graphics card.
SDL_Surface* PixelsOf(const Sprite& sprite) {
    const Box& texels = sprite.Texels;
    // Texels count y downwards while Min is the sprite's lower left, so Min.y is the larger: from
    // (10, 50) to (40, 30) comes a part at (10, 30) of 30 by 20.
    SDL_Rect part{int(texels.Min.x), int(texels.Max.y), int(texels.Size().x), int(-texels.Size().y)};
    SDL_Renderer* renderer = graphics().Renderer();
    SDL_Texture* source = sprite.Page->Get();
    SDL_Texture* target =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, part.w, part.h);
    SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormat(0, part.w, part.h, 32, SDL_PIXELFORMAT_RGBA32);
    SDL_SetRenderTarget(renderer, target);
    SDL_SetTextureBlendMode(source, SDL_BLENDMODE_NONE);
    SDL_RenderCopy(renderer, source, &part, nullptr);
    SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, pixels->pixels, pixels->pitch);
    SDL_SetRenderTarget(renderer, nullptr);
    SDL_DestroyTexture(target);
    return pixels;
}

void TakeColours(SDL_Surface& picture) {
    for (int y = 0; y < picture.h; ++y) {
        auto* pixel = static_cast<Uint8*>(picture.pixels) + y * picture.pitch;
        // The weights add up to 256, so white stays 255; the fourth byte, alpha, is left as it is.
        for (int x = 0; x < picture.w; ++x, pixel += 4)
            pixel[0] = pixel[1] = pixel[2] = Uint8((pixel[0] * 77 + pixel[1] * 151 + pixel[2] * 28) >> 8);
    }
}

}  // namespace

Ptr<const Material> FindMaterial(std::string_view name) {
    for (const Material& material : materials)
        if (material.Name == name) return &material;
    return nullptr;
}

bool ReadText(std::string_view name, const Material*& material) {
    material = FindMaterial(name);
    // An empty name is valid and means no material; an unknown one fails.
    return material || name.empty();
}

const Sprite& GreyCopy(const Sprite& sprite) {
    if (!graphics().IsOpen()) return sprite;
    static auto& copies = *new std::unordered_map<const Sprite*, GreySprite>;
    // The key is the sprite's address. References into the map survive its growth, so copies
    // handed out earlier stay valid.
    auto [entry, isNew] = copies.try_emplace(&sprite);
    GreySprite& grey = entry->second;
    if (isNew) {
        SDL_Surface* pixels = PixelsOf(sprite);
        TakeColours(*pixels);
        grey.Page = std::make_unique<Texture>(pixels);
        grey.Copy = sprite;
        grey.Copy.Page = grey.Page.get();
        grey.Copy.Texels = {{0, grey.Page->Size().y}, {grey.Page->Size().x, 0}};
    }
    return grey.Copy;
}
