#pragma once

#include "engine/object/object.h"

// Its object has only so many seconds to live.
class DestroyAfterDelay : public Component {
public:
    static void Layout(Describe<DestroyAfterDelay> d) { d.Field("Delay", &DestroyAfterDelay::Delay); }

    float Delay = 0;

    void Update();

private:
    float age = 0;
};
