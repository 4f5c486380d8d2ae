#pragma once

#include "engine/math/vec.h"

class BoxCollider;

// Points inside boxes, and turned ones.
class BoxCollider2DExtensions {
public:
    static Vec3 RandomPointInside(const BoxCollider& collider);
    // The angles are in degrees and turn around the axes z, x and y, in that order.
    static Vec3 RotatePointAroundPivot(Vec3 point, Vec3 pivot, Vec3 angles);
};
