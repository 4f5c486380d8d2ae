#pragma once

#include "engine/math/box.h"
#include "engine/object/object.h"

struct HitArea;

// Stands beside a button that spends something. A finger must have been able to see what it presses: one that
// lands where the button has only just appeared, come free or moved to was meant for what was there before,
// and the button ignores it.
class Costly : public Component {
public:
    static void Layout(Describe<Costly>) {}

    // Whether a finger that lands now means this button.
    bool IsSettled() const;
    // A finger has landed on it.
    void Land() { hasty = !IsSettled(); }
    // Whether the last one meant something else.
    bool IsHasty() const { return hasty; }
    // What it buys. With another thing it counts as another button, which has only just appeared.
    void StandFor(const void* thing);

    void OnEnable();
    void OnDisable();

    // What the player sees of all of them as a frame begins.
    static void LookAtAll();

private:
    void Unsettle();
    void Look(const std::vector<HitArea>& areas);
    bool IsFree(const std::vector<HitArea>& areas) const;

    double since = 0;  // in real seconds since the start
    Vec2 place;        // where it was then, in pixels
    const void* bought = nullptr;
    bool hasty = false;
};
