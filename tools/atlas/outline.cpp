/*
 * Finds the boxes of a sprite that the index lists. A pixel counts as clear or opaque only when
 * its neighbours are so too, which leaves a margin of one pixel. Bands cuts the part into strips
 * and joins them where splitting saves little; SolidBox goes down row by row and looks for the
 * largest opaque box that ends at each.
 */
#include "tools/atlas/outline.h"

#include <algorithm>

namespace {

constexpr int mostBands = 12, lowestBand = 24;
constexpr int worthABand = 1500;  // pixels that it must save

int Area(PixelBox box) { return box.Width * box.Height; }

// Whether a pixel and its neighbours within the part all have this alpha.
bool AllAround(const Picture& picture, PixelBox part, int x, int y, int alpha) {
    // Neighbours outside the part don't count, so an opaque picture is solid right up to its edge.
    for (int ny = std::max(y - 1, part.Y); ny < std::min(y + 2, part.Y + part.Height); ++ny)
        for (int nx = std::max(x - 1, part.X); nx < std::min(x + 2, part.X + part.Width); ++nx)
            if (picture.At(nx, ny).A != alpha) return false;
    return true;
}

PixelBox Band(const Picture& picture, PixelBox part, int top, int bottom) {
    auto clear = [&](int x) {
        for (int y = top; y < bottom; ++y)
            if (!AllAround(picture, part, x, y, 0)) return false;
        return true;
    };
    // A wholly clear strip ends with a width of 0, which Bands skips.
    int left = part.X, right = part.X + part.Width;
    while (left < right && clear(left)) ++left;
    while (left < right && clear(right - 1)) --right;
    return {left, top, right - left, bottom - top};
}

PixelBox Joined(PixelBox upper, PixelBox lower) {
    int left = std::min(upper.X, lower.X), right = std::max(upper.X + upper.Width, lower.X + lower.Width);
    return {left, upper.Y, right - left, lower.Y + lower.Height - upper.Y};
}

// 100 by 50 above 40 by 50, flush left, would join to 10000 pixels against 7000: 3000 saved, so
// they stay apart.
bool WorthTwo(PixelBox upper, PixelBox lower) {
    return Area(Joined(upper, lower)) - Area(upper) - Area(lower) >= worthABand;
}

// The largest box within columns of these heights, which stand side by side on a line.
PixelBox LargestIn(const std::vector<int>& heights, int left, int line) {
    PixelBox largest;
    std::vector<int> rising;
    // One step past the last column empties the stack. With heights 2, 3, 1 the third column
    // closes the 3 as 1 by 3 and the 2 as 2 by 2, which wins with 4.
    for (int x = 0; x <= int(heights.size()); ++x) {
        while (!rising.empty() && (x == int(heights.size()) || heights[rising.back()] >= heights[x])) {
            int height = heights[rising.back()];
            rising.pop_back();
            // The box reaches left to just after the nearest lower column.
            int from = rising.empty() ? 0 : rising.back() + 1;
            largest = std::ranges::max(largest, {left + from, line - height, x - from, height}, {}, Area);
        }
        rising.push_back(x);
    }
    return largest;
}

}  // namespace

std::vector<PixelBox> Bands(const Picture& picture, PixelBox part) {
    std::vector<PixelBox> bands;
    // At least 24 high and at most 12 strips: a height of 600 gives 51, a height of 100 gives 24.
    int step = std::max(lowestBand, part.Height / mostBands + 1), end = part.Y + part.Height;
    for (int top = part.Y; top < end; top += step) {
        PixelBox band = Band(picture, part, top, std::min(top + step, end));
        if (band.Width == 0) continue;
        if (bands.empty() || WorthTwo(bands.back(), band))
            bands.push_back(band);
        else
            bands.back() = Joined(bands.back(), band);
    }
    return bands;
}

PixelBox SolidBox(const Picture& picture, PixelBox part) {
    PixelBox largest;
    std::vector<int> heights(part.Width);
    for (int y = part.Y; y < part.Y + part.Height; ++y) {
        // Each height counts the solid pixels upwards from this row; a pixel that isn't solid sets
        // it back to 0.
        for (int x = 0; x < part.Width; ++x)
            heights[x] = AllAround(picture, part, part.X + x, y, 255) ? heights[x] + 1 : 0;
        largest = std::ranges::max(largest, LargestIn(heights, part.X, y + 1), {}, Area);
    }
    return largest;
}
