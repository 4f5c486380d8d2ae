#pragma once

#include "engine/object/object.h"

// Draws its object towards a point, fast at first and ever more gently, and lets go shortly before.
class SpringPosition : public Component {
public:
    // Nearer than this counts as there: the last steps would be lost in rounding, and it would never end.
    static constexpr float Close = 0.01f;

    // A spring that is at work already only gets the new target.
    static SpringPosition& Begin(Object& object, Vec2 target, float strength);
    // The part of the remaining way that a spring covers in a frame.
    static float Lerp(float strength, float seconds);

    Vec2 Target() const { return target; }

    std::function<void()> onFinished;

    void Update();

private:
    Vec2 target;
    float strength = 10;
    float threshold = 0;  // the squared distance at which it lets go; 0 until it is known
};
