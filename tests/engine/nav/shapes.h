/*
 * Builds an upright rectangle as four corners, anticlockwise from (left, bottom).
 */
#pragma once

#include "engine/nav/nav_ground.h"

inline NavShape Rectangle(float left, float bottom, float right, float top) {
    return {{left, bottom}, {right, bottom}, {right, top}, {left, top}};
}
