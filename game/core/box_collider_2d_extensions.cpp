/*
 * Picks random points in a collider's box and turns points around a pivot, one axis after another.
 */
#include "game/core/box_collider_2d_extensions.h"

#include "engine/data/random.h"
#include "game/core/box_collider.h"

namespace {

void Turn(float& a, float& b, float degrees) {
    float angle = degrees * 3.14159265f / 180, sine = std::sin(angle), cosine = std::cos(angle);
    // Kept aside because the next line still needs the old a. Turning (1, 0) by 90 degrees gives
    // (0, 1).
    float turned = a * cosine - b * sine;
    b = a * sine + b * cosine;
    a = turned;
}

}  // namespace

Vec3 BoxCollider2DExtensions::RandomPointInside(const BoxCollider& collider) {
    Vec2 half = collider.Size / 2;
    float x = GlobalRandom().Real(-half.x, half.x), y = GlobalRandom().Real(-half.y, half.y);
    // The point is chosen in the object's own space and then transformed, so it follows the
    // object's place in the world.
    return collider.object().World().Apply(Vec3(collider.Offset + Vec2{x, y}));
}

Vec3 BoxCollider2DExtensions::RotatePointAroundPivot(Vec3 point, Vec3 pivot, Vec3 angles) {
    Vec3 arm = point - pivot;
    Turn(arm.x, arm.y, angles.z);
    Turn(arm.y, arm.z, angles.x);
    Turn(arm.z, arm.x, angles.y);
    return pivot + arm;
}
