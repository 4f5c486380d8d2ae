#pragma once

#include "engine/object/object.h"

// What the player has seen under each point of the screen for the last moment. The bare shop is not looked
// at.
class Looks {
public:
    static constexpr double Moment = 0.3;  // seconds
    // Runs while somebody can look. A long frame counts as a short one: after it, clicks are heard late.
    static double Now();

    // As a frame begins.
    static void Take();
    // Instead of a look, while there is nothing to look at.
    static void ForgetOld();

    // Whether a finger that lands there now has seen this button there all the time.
    static bool Show(const Object& button, Vec2 pixel);
    // Whether it has seen at least the screen that the element belongs to: none that has just opened there,
    // or come free.
    static bool ShowScreenOf(const Object& element, Vec2 pixel);
};
