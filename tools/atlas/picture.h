#pragma once

#include <cstdint>
#include <vector>

struct SDL_Surface;

struct Pixel {
    std::uint8_t R = 0, G = 0, B = 0, A = 0;
};

// A rectangle of pixels, counted from the upper left corner.
struct PixelBox {
    int X = 0, Y = 0, Width = 0, Height = 0;
};

// A picture in memory: straight alpha, rows from top to bottom.
class Picture {
public:
    Picture() = default;
    Picture(int width, int height) : width(width), height(height), pixels(std::size_t(width) * height) {}

    explicit Picture(const SDL_Surface& surface);  // of 32 bits: red, green, blue, alpha

    int Width() const { return width; }
    int Height() const { return height; }
    Pixel& At(int x, int y) { return pixels[std::size_t(y) * width + x]; }
    const Pixel& At(int x, int y) const { return pixels[std::size_t(y) * width + x]; }
    const Pixel* Data() const { return pixels.data(); }

    // The picture at half its size, each pixel the mean of four.
    Picture Halved() const;

    // The smallest box that holds everything visible, with one clear pixel around it where there is one.
    PixelBox VisibleBox() const;

    // Copies a part of another picture to a place in this one. The border of the part is repeated `bleed`
    // pixels outwards, so that its edge stays clean when it is drawn between pixels.
    void Place(const Picture& from, PixelBox part, int x, int y, int bleed);

    // Lays another picture over this one.
    void Overlay(const Picture& top, int x, int y);

    // Gives clear pixels the colour of the nearest visible ones, so that no dark rim shows when the picture
    // is scaled.
    void SpreadColours(int steps);

private:
    int width = 0, height = 0;
    std::vector<Pixel> pixels;
};
