#pragma once

#include "engine/object/object.h"

// Something new in the shop grows out of nothing; then people walk round it.
void Appear(Object& object);
