#pragma once

#include "engine/object/object.h"

// Draws its object towards a point, fast at first and ever more gently, and lets go shortly before.
class SpringPosition : public Component {
public:
    // A spring that is at work already only gets the new target.
    static SpringPosition& Begin(Object& object, Vec2 target, float strength);
    // The part of the remaining way that a spring covers in a frame.
    static float Lerp(float strength, float seconds);

    std::function<void()> onFinished;

    void Update();

private:
    Vec2 target;
    float strength = 10;
    float threshold = 0;  // the squared distance at which it lets go; 0 until it is known
};
