/*
 * Measures in real time how long ago the latest touch of an object began.
 */
#include "game/core/touchable_object.h"

#include "engine/object/world.h"

void TouchableObject::TouchStarted(const Touch&) { TimeTouchStarted = world().Frame().RealNow; }

float TouchableObject::TimeSinceTouchStarted() const {
    return float(world().Frame().RealNow - TimeTouchStarted);
}
