#pragma once

// The one source of time, safe to read from any thread. It follows the device's clocks until someone steps
// it: then it stands still between steps, and a test plays hours of the game in a second. What waits or times
// out reads this clock, so that it does so in game time too.
class Clock {
public:
    // Seconds since the app started; since the call of `StartStepped` while stepped.
    static double RealSeconds();
    // The device's date: seconds since 1970 in UTC.
    static double UnixSeconds();

    static bool IsStepped();
    static void StartStepped(double unixSeconds);
    static void Advance(double seconds);
    // Back to the device's clocks.
    static void FollowDevice();
};
