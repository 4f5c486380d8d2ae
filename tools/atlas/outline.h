#pragma once

#include <vector>

#include "tools/atlas/picture.h"

// What spares the game work when it draws a part of a picture. Both keep a pixel's distance from what is
// otherwise, since a pixel of the screen is mixed from neighbours.

// A few boxes, one below the other, that hold everything visible and leave out the clear sides.
std::vector<PixelBox> Bands(const Picture& picture, PixelBox part);

// The largest box that lets nothing shine through; it may be empty.
PixelBox SolidBox(const Picture& picture, PixelBox part);
