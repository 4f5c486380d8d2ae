/*
 * Finds the enabled touch box under a place in the world, or null when there is none.
 */
#include "game/location/touch_box.h"

Ref<TouchBox> TouchBox::At(Vec2 worldPosition) {
    TouchBox* nearest = nullptr;
    auto isNearer = [](const TouchBox& one, const TouchBox& other) {
        Vec3 a = one.object().Position(), b = other.object().Position();
        // The smaller z wins, then the smaller y: at equal z, a box at y 80 beats one at 120.
        return a.z != b.z ? a.z < b.z : a.y < b.y;
    };
    for (TouchBox* box : all)
        if (box->WorldBox().Contains(worldPosition) && (!nearest || isNearer(*box, *nearest))) nearest = box;
    return nearest;
}
