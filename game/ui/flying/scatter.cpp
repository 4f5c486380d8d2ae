/*
 * Picks a random point in a disc from an angle and a distance.
 */
#include "game/ui/flying/scatter.h"

#include "engine/data/random.h"

Vec2 PointInDisc(float radius) {
    // The root spreads the points evenly: the inner half of the radius holds a quarter of the
    // area, and the root of 0.25 is 0.5.
    float angle = GlobalRandom().Real(0.f, 6.2831853f), distance = std::sqrt(GlobalRandom().Real(0.f, 1.f));
    return Vec2{std::cos(angle), std::sin(angle)} * (distance * radius);
}
