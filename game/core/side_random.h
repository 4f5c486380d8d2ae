#pragma once

#include "engine/data/random.h"

// The random numbers of shuffles and of a drop's amount, which no seeded draw of the game's own fixes.
inline Random& SideRandom() {
    static Random random;
    return random;
}
