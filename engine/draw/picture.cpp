#include "engine/draw/picture.h"

#include <SDL.h>
#include <SDL_image.h>
#include <zlib.h>

#include <algorithm>
#include <array>
#include <cctype>
#include <utility>

namespace {

constexpr int mostScans = 100;  // a usual JPEG has ten at most, and each costs as much as a whole picture

// High byte first; what lies beyond the end counts as 0.
size_t NumberAt(std::string_view file, size_t place, size_t bytes) {
    size_t number = 0;
    for (size_t i = place; i < place + bytes; ++i)
        number = number * 256 + (i < file.size() ? uint8_t(file[i]) : 0);
    return number;
}

// A JPEG file is a row of segments, one of which begins the frame.
size_t LongerSideOfJpeg(std::string_view file) {
    for (size_t place = 2; NumberAt(file, place, 1) == 0xff; place += 2 + NumberAt(file, place + 2, 2)) {
        size_t kind = NumberAt(file, place + 1, 1);
        if (kind >= 0xc0 && kind <= 0xc2)
            return std::max(NumberAt(file, place + 5, 2), NumberAt(file, place + 7, 2));
        bool isTableOrNote = kind == 0xc4 || kind == 0xdb || kind == 0xdd || (kind >= 0xe0 && kind <= 0xfe);
        if (!isTableOrNote) break;
    }
    return 0;
}

size_t LongerSideOfPng(std::string_view file) {
    return file.find("IHDR") == 12 ? std::max(NumberAt(file, 16, 4), NumberAt(file, 20, 4)) : 0;
}

// Scans make a progressive JPEG clearer step by step. No pixel's data looks like the start of one.
std::string JpegOfFewScans(std::string_view file) {
    int scans = 0;
    for (size_t place = 0; (place = file.find("\xff\xda", place)) != file.npos; place += 2) ++scans;
    return scans <= mostScans ? std::string(file) : "";
}

// The decoder unpacks pixels to their end, however few the head promises.
bool UnpacksToOnePicture(std::string packed) {
    constexpr uLong mostBytes = 9 * Picture::LongestSide * Picture::LongestSide;  // eight a pixel, and some
    z_stream stream{};
    if (inflateInit(&stream) != Z_OK) return false;
    stream.next_in = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_in = uInt(packed.size());
    std::array<Bytef, 1 << 15> room;
    for (int state = Z_OK; state == Z_OK && stream.total_out <= mostBytes;) {
        stream.next_out = room.data();
        stream.avail_out = room.size();
        state = inflate(&stream, Z_NO_FLUSH);
    }
    inflateEnd(&stream);
    return stream.total_out <= mostBytes;
}

// A PNG is a row of chunks, each with twelve bytes besides its data. A capital begins the names of those that
// every decoder needs. Of the others only transparency is seen, once, and some hold packed texts, which may
// be huge when they are unpacked. The decoder never comes to an end with a file that has no end chunk.
std::string PngOfPixels(std::string_view file) {
    std::string needed(file.substr(0, 8)), pixels;
    bool isTransparent = false;
    for (size_t place = 8; place + 12 <= file.size();) {
        std::string_view chunk = file.substr(place, 12 + NumberAt(file, place, 4)), name = chunk.substr(4, 4);
        bool isSeen = name == "tRNS" ? !std::exchange(isTransparent, true) : std::isupper(uint8_t(name[0]));
        if (isSeen) needed += chunk;
        if (name == "IDAT") pixels += chunk.substr(8, chunk.size() - 12);
        if (name == "IEND") return UnpacksToOnePicture(std::move(pixels)) ? needed : "";
        place += chunk.size();
    }
    return "";
}

struct Format {
    std::string_view Start;
    size_t (*LongerSide)(std::string_view file);
    std::string (*Essence)(std::string_view file);  // what the decoder gets; nothing of an unsound file
    SDL_Surface* (*Load)(SDL_RWops* file);
};
constexpr Format formats[] = {{"\x89PNG", LongerSideOfPng, PngOfPixels, IMG_LoadPNG_RW},
                              {"\xff\xd8", LongerSideOfJpeg, JpegOfFewScans, IMG_LoadJPG_RW}};

// The head tells the size of a picture in one format only, so no other is tried.
SDL_Surface* Load(std::string_view file) {
    for (const Format& format : formats) {
        if (!file.starts_with(format.Start)) continue;
        size_t side = format.LongerSide(file);
        if (side == 0 || side > Picture::LongestSide) return nullptr;
        std::string essence = format.Essence(file);
        if (essence.empty()) return nullptr;
        SDL_RWops* reader = SDL_RWFromConstMem(essence.data(), int(essence.size()));
        SDL_Surface* pixels = format.Load(reader);
        SDL_RWclose(reader);
        return pixels;
    }
    return nullptr;
}

// Halved again and again, so that every pixel counts.
SDL_Surface* Shrink(SDL_Surface* pixels, int longestSide) {
    for (int side = std::max(pixels->w, pixels->h); side > longestSide;) {
        int next = std::max(side / 2, longestSide);
        auto shrunk = [&](int length) { return std::max(1, length * next / side); };
        SDL_Surface* smaller = SDL_CreateRGBSurfaceWithFormat(0, shrunk(pixels->w), shrunk(pixels->h), 32,
                                                              SDL_PIXELFORMAT_RGBA32);
        SDL_SoftStretchLinear(pixels, nullptr, smaller, nullptr);
        SDL_FreeSurface(pixels);
        pixels = smaller;
        side = next;
    }
    return pixels;
}

}  // namespace

std::unique_ptr<Picture> Picture::Decode(std::string_view file, int shownPixels) {
    SDL_Surface* loaded = Load(file);
    SDL_Surface* pixels = loaded ? SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    SDL_FreeSurface(loaded);
    return pixels ? std::make_unique<Picture>(Shrink(pixels, std::max(1, shownPixels))) : nullptr;
}

Picture::Picture(SDL_Surface* pixels) : texture(pixels) {
    Vec2 size = texture.Size();
    whole = {.Size = size, .Drawn = {{}, size}, .Page = &texture, .Texels = {{0, size.y}, {size.x, 0}}};
}
