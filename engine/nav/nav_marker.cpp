/*
 * Turns a marker's box into four corners, in order round the outline.
 */
#include "engine/nav/nav_marker.h"

NavShape NavMarker::Shape() const {
    NavShape corners;
    for (Vec2 side : {Vec2(-0.5f, -0.5f), Vec2(0.5f, -0.5f), Vec2(0.5f, 0.5f), Vec2(-0.5f, 0.5f)})
        corners.push_back(object().World().Apply(Centre + side * Size));
    return corners;
}
