/*
 * Places rectangles on a page by its skyline, a row of steps from left to right that together span
 * the page's width without gaps. Add tries the steps as left edges and takes the smallest resting
 * height, the leftmost among equals.
 */
#include "engine/draw/packer.h"

#include <algorithm>

Packer::Packer(int width, int height) : pageWidth(width), pageHeight(height), skyline{{0, 0, width}} {}

int Packer::RestingHeight(std::size_t first, int width) const {
    int y = 0;
    // Relies on the caller's check that the width fits the page; otherwise it would run past the
    // last step.
    for (std::size_t i = first; width > 0; ++i) {
        y = std::max(y, skyline[i].Y);
        width -= skyline[i].Width;
    }
    return y;
}

std::optional<std::pair<int, int>> Packer::Add(int width, int height) {
    std::size_t best = skyline.size();
    int bestY = pageHeight;
    for (std::size_t i = 0; i < skyline.size() && skyline[i].X + width <= pageWidth; ++i) {
        int y = RestingHeight(i, width);
        if (y + height <= pageHeight && y < bestY) best = i, bestY = y;
    }
    if (best == skyline.size()) return std::nullopt;

    int x = skyline[best].X;
    skyline.insert(skyline.begin() + best, {x, bestY + height, width});
    // Takes the covered width from the steps behind: a new 10 at x 0 over steps of 6 and 8 removes
    // the first and leaves the second 4 wide at x 10.
    for (std::size_t next = best + 1; next < skyline.size() && skyline[next].X < x + width;) {
        int covered = std::min(x + width - skyline[next].X, skyline[next].Width);
        skyline[next].X += covered, skyline[next].Width -= covered;
        if (skyline[next].Width == 0) skyline.erase(skyline.begin() + next);
    }
    return std::pair{x, bestY};
}

int Packer::UsedHeight() const {
    return std::max_element(skyline.begin(), skyline.end(), [](auto& a, auto& b) { return a.Y < b.Y; })->Y;
}
