#pragma once

#include <array>
#include <filesystem>
#include <string>

#include "tools/atlas/picture.h"

// One SVG file, the source of one sprite. Its size is its viewBox; what a picture can't show, the attributes
// of its root say:
//   data-pivot="x y"                    the point it turns around, in its own coordinates (else its middle)
//   data-border="left top right bottom" what keeps its size when the sprite is stretched
//   data-units="n"                      how many of its units make one world unit (else what its folder says)
class Drawing {
public:
    // Throws std::runtime_error when the file can't be read or uses what the rasteriser would silently leave
    // out.
    Drawing(const std::filesystem::path& file, double folderUnits);

    const std::string& Name() const { return name; }
    double Width() const { return width; }
    double Height() const { return height; }
    double Units() const { return units; }
    std::array<double, 2> Pivot() const { return pivot; }    // from the upper left corner
    std::array<double, 4> Border() const { return border; }  // left, top, right, bottom
    bool HasBorder() const { return border != std::array<double, 4>{}; }

    Picture Rasterise(double pixelsPerUnit) const;

private:
    std::string name, text;
    double width = 0, height = 0, units = 1;
    std::array<double, 2> pivot{};
    std::array<double, 4> border{};
};
