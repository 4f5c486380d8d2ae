#pragma once

#include "engine/object/object.h"

// Shows only what lies inside its object's rectangle: elements, sprites, texts and particles below it.
class RectMask : public Component {
public:
    void Wake() { object().AddRect(); }
};
