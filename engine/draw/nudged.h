#pragma once

#include "engine/math/vec.h"

// A component that can draw what lies on and below its object a little beside its place, as a button does
// that is held down.
struct Nudged {
    virtual ~Nudged() = default;
    virtual Vec2 Nudge() const = 0;
};
