/*
 * Works on pictures pixel by pixel. Colours aren't multiplied by alpha, so Halved and Overlay
 * weight them by it when they mix pixels. Halved finishes a drawing's rasterising; VisibleBox,
 * SpreadColours and Place then serve the atlas, in that order.
 */
#include "tools/atlas/picture.h"

#include <SDL_surface.h>

#include <algorithm>
#include <cstring>

Picture::Picture(const SDL_Surface& surface) : Picture(surface.w, surface.h) {
    // Row by row, because a surface's rows may be longer in memory than its width.
    for (int y = 0; y < height; ++y) {
        std::memcpy(&At(0, y), static_cast<const char*>(surface.pixels) + y * surface.pitch,
                    width * sizeof(Pixel));
    }
}

Picture Picture::Halved() const {
    Picture half(width / 2, height / 2);
    for (int y = 0; y < half.height; ++y) {
        for (int x = 0; x < half.width; ++x) {
            // Weighted by alpha, a clear neighbour's colour doesn't count: one pixel of red 200
            // and alpha 255 beside three clear ones gives red 200 and alpha 64.
            int r = 0, g = 0, b = 0, a = 0;
            for (int i = 0; i < 4; ++i) {
                const Pixel& p = At(2 * x + i % 2, 2 * y + i / 2);
                r += p.R * p.A, g += p.G * p.A, b += p.B * p.A, a += p.A;
            }
            if (a == 0) continue;
            auto mean = [a](int sum) { return std::uint8_t((sum + a / 2) / a); };
            half.At(x, y) = {mean(r), mean(g), mean(b), std::uint8_t((a + 2) / 4)};
        }
    }
    return half;
}

PixelBox Picture::VisibleBox() const {
    int left = width, top = height, right = 0, bottom = 0;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            if (At(x, y).A == 0) continue;
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = std::max(bottom, y + 1);
        }
    }
    // A wholly clear picture still gets one pixel, since Place needs a part that isn't empty to
    // clamp into.
    if (right <= left) return {0, 0, std::min(width, 1), std::min(height, 1)};
    // Keeps one more pixel on each side where the picture has one, so that the edge can fade out
    // when it is filtered.
    left = std::max(left - 1, 0), top = std::max(top - 1, 0);
    right = std::min(right + 1, width), bottom = std::min(bottom + 1, height);
    return {left, top, right - left, bottom - top};
}

// Copies the part and repeats its edge pixels outwards by the bleed. Nothing is clipped, so that
// margin must lie inside this picture; Pack leaves room for it.
void Picture::Place(const Picture& from, PixelBox part, int x, int y, int bleed) {
    for (int dy = -bleed; dy < part.Height + bleed; ++dy) {
        for (int dx = -bleed; dx < part.Width + bleed; ++dx) {
            At(x + dx, y + dy) = from.At(part.X + std::clamp(dx, 0, part.Width - 1),
                                         part.Y + std::clamp(dy, 0, part.Height - 1));
        }
    }
}

void Picture::Overlay(const Picture& top, int x, int y) {
    for (int dy = 0; dy < top.height; ++dy) {
        for (int dx = 0; dx < top.width; ++dx) {
            if (x + dx < 0 || y + dy < 0 || x + dx >= width || y + dy >= height) continue;
            const Pixel& over = top.At(dx, dy);
            Pixel& under = At(x + dx, y + dy);
            // The rest is what still shows of the pixel below: alpha 128 over 255 leaves 127, and
            // a colour of 200 over 100 then mixes to 150.
            int rest = under.A * (255 - over.A) / 255, alpha = over.A + rest;
            if (alpha == 0) continue;
            auto mix = [&](int o, int u) { return std::uint8_t((o * over.A + u * rest) / alpha); };
            under = {mix(over.R, under.R), mix(over.G, under.G), mix(over.B, under.B), std::uint8_t(alpha)};
        }
    }
}

void Picture::SpreadColours(int steps) {
    std::vector<char> known(pixels.size());
    for (std::size_t i = 0; i < pixels.size(); ++i) known[i] = pixels[i].A > 0;
    for (int step = 0; step < steps; ++step) {
        // Reading from a copy lets the colours move just one pixel a step, whatever the direction
        // of the scan.
        std::vector<char> before = known;
        for (int y = 0; y < height; ++y) {
            for (int x = 0; x < width; ++x) {
                if (before[std::size_t(y) * width + x]) continue;
                int r = 0, g = 0, b = 0, n = 0;
                for (int ny = std::max(y - 1, 0); ny <= std::min(y + 1, height - 1); ++ny) {
                    for (int nx = std::max(x - 1, 0); nx <= std::min(x + 1, width - 1); ++nx) {
                        if (!before[std::size_t(ny) * width + nx]) continue;
                        const Pixel& p = At(nx, ny);
                        r += p.R, g += p.G, b += p.B, ++n;
                    }
                }
                if (n == 0) continue;
                At(x, y) = {std::uint8_t(r / n), std::uint8_t(g / n), std::uint8_t(b / n), 0};
                known[std::size_t(y) * width + x] = true;
            }
        }
    }
}
