/*
 * Turns the bytes of a picture file into a sprite, once for each name. The size in the file's head
 * decides whether it is decoded; the result is halved until it is small enough, then goes into a
 * texture that is kept beside its sprite. A name that is already known gives its sprite without a
 * look at the content, while a failure isn't remembered and is tried anew.
 */
#include "engine/draw/pictures.h"

#include <SDL.h>
#include <SDL_image.h>

#include <memory>
#include <unordered_map>

#include "engine/draw/texture.h"
#include "engine/log.h"

namespace {

constexpr int largestSide = 4096;  // of what is decoded at all
constexpr int keptSide = 512;      // of what is kept

uint32_t Number(std::string_view bytes, size_t at, size_t count) {
    uint32_t number = 0;
    for (size_t i = at; i < at + count; ++i) number = number << 8 | uint8_t(bytes[i]);
    return number;
}

// Sizes are read before anything is decoded: a small file can claim a picture that no memory holds.
Vec2 SizeOfPng(std::string_view content) {
    // Number checks no bounds; 24 bytes just reach the end of the height.
    if (!content.starts_with("\x89PNG\r\n\x1a\n") || content.size() < 24) return {};
    return {float(Number(content, 16, 4)), float(Number(content, 20, 4))};
}

// A JPEG file is a row of segments; the one that begins its frame tells its size.
Vec2 SizeOfJpeg(std::string_view content) {
    if (!content.starts_with("\xff\xd8")) return {};
    // A segment's length counts its own two bytes but not the marker: length 16 at place 2 leads
    // to place 20.
    for (size_t at = 2; at + 9 < content.size(); at += 2 + Number(content, at + 2, 2)) {
        uint32_t marker = Number(content, at, 2);
        // The three left out lie in the same range but begin no frame.
        bool frame =
            marker >= 0xffc0 && marker <= 0xffcf && marker != 0xffc4 && marker != 0xffc8 && marker != 0xffcc;
        // The height is stored before the width.
        if (frame) return {float(Number(content, at + 7, 2)), float(Number(content, at + 5, 2))};
        if (marker < 0xff00) break;
    }
    return {};
}

// Frees what it is given, so the caller must go on with the result. A picture of 3000 by 200
// passes 1500 by 100 and 750 by 50 and ends at 375 by 25.
SDL_Surface* Halved(SDL_Surface* picture) {
    SDL_Surface* half = SDL_CreateRGBSurfaceWithFormat(
        0, std::max(picture->w / 2, 1), std::max(picture->h / 2, 1), 32, SDL_PIXELFORMAT_RGBA32);
    SDL_SoftStretchLinear(picture, nullptr, half, nullptr);
    SDL_FreeSurface(picture);
    return half;
}

SDL_Surface* Decode(std::string_view content) {
    Vec2 png = SizeOfPng(content), size = png.x > 0 ? png : SizeOfJpeg(content);
    // A size of 0 also means that neither format was recognised.
    if (!(size.x > 0 && size.y > 0 && size.x <= largestSide && size.y <= largestSide)) return nullptr;
    SDL_RWops* stream = SDL_RWFromConstMem(content.data(), int(content.size()));
    // The 1 has the stream closed even when loading fails.
    SDL_Surface* loaded = IMG_LoadTyped_RW(stream, 1, png.x > 0 ? "PNG" : "JPG");
    if (!loaded) return nullptr;
    SDL_Surface* picture = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(loaded);
    while (picture && std::max(picture->w, picture->h) > keptSide) picture = Halved(picture);
    return picture;
}

struct Kept {
    Sprite Look;
    std::unique_ptr<Texture> Page;
};

}  // namespace

Ptr<const Sprite> SpriteFromFile(const std::string& name, std::string_view content) {
    // Never destroyed, so the sprites outlive all other statics. The map's elements don't move
    // when it grows, which keeps the returned pointers good.
    static auto& all = *new std::unordered_map<std::string, Kept>;
    if (auto known = all.find(name); known != all.end()) return &known->second.Look;
    SDL_Surface* picture = Decode(content);
    if (!picture) {
        LogWarning("SpriteFromFile: this is no picture");
        return nullptr;
    }
    Kept& kept = all[name];
    // From here the texture owns the picture and frees it.
    kept.Page = std::make_unique<Texture>(picture);
    Vec2 size = kept.Page->Size();
    kept.Look = {.Name = name,
                 .Size = size,
                 .Drawn = {{}, size},
                 .Page = kept.Page.get(),
                 .Texels = {{0, size.y}, {size.x, 0}}};
    return &kept.Look;
}
