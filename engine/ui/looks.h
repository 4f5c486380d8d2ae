#pragma once

#include "engine/object/object.h"

// What the player has seen under each point of the screen of late. A finger means what has lain there for a
// moment, and nothing that has come only since. The bare shop is looked at only while somebody touches it.
class Looks {
public:
    static constexpr double Moment = 0.3;  // seconds
    // Runs while somebody can look. A long frame counts as a short one: after it, clicks are heard late.
    static double Now();

    // What there is to see as a frame begins. Something costly is watched before a finger comes near it.
    static void LookAround(bool isAnythingCostly);

    // Tells of each finger as it lands.
    static void Landed(Vec2 pixel);
    // Whether the last finger belongs to a hand that taps on steadily where it tapped before that time, or
    // just then. It means what it has opened there.
    static bool IsHandOlderThan(double when);
    // Whether the last finger can mean to close what opened at that time: not as the second of a slow double
    // click, nor while the hand that has opened it taps on.
    static bool MayClose(double opened);
    // Whether the player has seen for a moment what came at that time. A hand that has tapped on since before
    // takes longer to stop.
    static bool HaveShown(double since);

    // Whether a finger that lands there now has seen the same screen there all the time, or the shop: nothing
    // that has just opened there, or come free. The second of a slow double click doesn't mean a screen that
    // its first hasn't found there. What opens in the shop itself is heard at once, though not by the hand
    // that has opened it.
    static bool AreSteadyAt(Vec2 pixel);
    // Whether it has seen this very button there.
    static bool Show(const Object& button, Vec2 pixel);
};
