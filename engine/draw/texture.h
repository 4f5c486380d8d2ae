#pragma once

#include <cstdint>
#include <future>
#include <string>

#include "engine/math/box.h"

struct SDL_Surface;
struct SDL_Texture;

// A picture on the graphics card that sprites are parts of. It is loaded when it is first drawn.
class Texture {
public:
    // From a file; it may be given more room than the file's picture takes.
    Texture(std::string file, Vec2 size) : file(std::move(file)), size(size) {}
    // From a picture in memory, which the texture keeps.
    explicit Texture(SDL_Surface* picture);
    // An empty one.
    explicit Texture(Vec2 size) : size(size) {}
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    Vec2 Size() const { return size; }
    // What was put into it is lost.
    void Resize(Vec2 size);
    SDL_Texture* Get();
    // Begins to read its file on another thread, so that Get needn't wait for it.
    void Prepare();
    // Whether that is done and the picture can go to the graphics card.
    bool Prepared() const;
    // Puts a picture into it, its upper left corner at that pixel.
    void Put(const SDL_Surface& picture, int x, int y);
    // Another number each time that its content is made anew, and what was put into it is lost.
    int Version() const { return version; }
    // Gives back the memory until it is drawn again.
    void Unload();
    // What it takes on the graphics card now.
    size_t Bytes() const { return Ready() ? size_t(size.x * size.y) * 4 : 0; }

    // Whether the latest picture of the world has needed it.
    bool IsSeen() const { return neededFor == pictures; }
    static void BeginPicture() { ++pictures; }

private:
    bool Ready() const;

    std::string file;
    SDL_Surface* picture = nullptr;
    std::future<SDL_Surface*> loading;
    Vec2 size;
    SDL_Texture* made = nullptr;
    int madeFor = 0;  // the graphics that it was made for
    int version = 0;
    int64_t neededFor = -1;  // the last picture that it was
    static inline int64_t pictures = 0;
};
