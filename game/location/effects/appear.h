#pragma once

#include "engine/object/object.h"

// Something new in the shop grows out of nothing, with a burst around it; then people walk round it.
void Appear(Object& object);

// Something that was tapped shrinks and springs back.
void Squeeze(Object& object);
