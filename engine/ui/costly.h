#pragma once

#include "engine/object/object.h"

// Stands beside a button that spends or closes something. A press counts only when the player has seen for a
// moment what lies under his finger: one on a button that has only just appeared there, come free, moved
// there, been pressed or begun to stand for something else was meant for what was there before, and the
// button ignores it.
class Costly : public Component {
public:
    static void Layout(Describe<Costly>) {}

    // Whether a finger that lands there now means this button.
    bool IsSettled(Vec2 pixel) const;
    // A finger has landed on it. The second click of two never counts.
    void Land(Vec2 pixel);
    // Whether the last one meant something else.
    bool IsHasty() const { return hasty; }
    // What it buys. With another thing it counts as another button, which has only just appeared.
    void StandFor(const void* thing);

    void OnEnable();
    void OnDisable();

    // What the player sees as a frame begins, while any of them is there.
    static void LookAround();

private:
    double since = -1;  // when it was pressed or changed, in the time of Looks
    const void* bought = nullptr;
    bool hasty = false;
};
