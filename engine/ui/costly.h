#pragma once

#include "engine/object/object.h"

// Stands beside a button that spends or closes something, and is watched all the time that it shows. A press
// counts only when the player has seen for a moment what lies there: one on a button that has only just
// appeared, come free, moved there or begun to stand for something else was meant for what was there before.
class Costly : public Component {
public:
    static void Layout(Describe<Costly>) {}

    // Whether a finger that lands there now means this button.
    bool IsSettled(Vec2 pixel) const;
    // What it buys. With another thing it counts as another button, which has only just appeared.
    void StandFor(const void* thing);

    void OnEnable() { ++shown; }
    void OnDisable() { --shown; }
    static bool AnyShown() { return shown > 0; }

private:
    static inline int shown = 0;

    double since = -1;  // when it began to stand for that, in the time of Looks
    const void* bought = nullptr;
};
