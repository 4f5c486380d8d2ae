#pragma once

#include "engine/motion/curve.h"

// How long a curve goes on changing.
class AnimationCurveExtensions {
public:
    static float TimeAtLastFrame(const Curve& curve) { return curve.LastTime(); }
};
