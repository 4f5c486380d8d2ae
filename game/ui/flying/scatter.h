#pragma once

#include "engine/math/vec.h"

// Any point around 0 0, each as likely as the others.
Vec2 PointInDisc(float radius);
