#pragma once

#include "engine/object/object.h"

// Eyes that shut for a moment every now and then.
class Blinking : public Component {
public:
    void Update();

private:
    double nextChange = 0;
    bool isShut = false;
};
