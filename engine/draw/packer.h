#pragma once

#include <optional>
#include <utility>
#include <vector>

// Finds room for rectangles on a page. It remembers only the skyline, the upper edge of what lies there
// already, and puts each new rectangle where it reaches least far.
class Packer {
public:
    Packer(int width, int height);

    // The upper left corner of the room found, or nothing when the page is full.
    std::optional<std::pair<int, int>> Add(int width, int height);
    int UsedHeight() const;

private:
    struct Step {
        int X, Y, Width;
    };

    int RestingHeight(std::size_t first, int width) const;

    int pageWidth, pageHeight;
    std::vector<Step> skyline;
};
