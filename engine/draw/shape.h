#pragma once

#include <optional>
#include <vector>

#include "engine/math/box.h"

// Where a sprite is worth drawing, and where it hides what lies behind it, in the texels of its page.
struct Shape {
    std::vector<Box> Bands;  // all that isn't clear lies in these
    std::optional<Box> Solid;
};
