#pragma once

#include <string>

// Lengths of time, given in seconds, as players read them.
class OrvantisTimespanExtensions {
public:
    // "2d 5h", with at most so many parts; days always count. Under a second "0.5s", nothing for zero.
    static std::string ToReadableString(double seconds, int maxParts);
    // The same in words of the player's language: "2 days 5 hours".
    static std::string ToReadableStringLong(double seconds, int maxParts);
    // Whole hours in words.
    static std::string ToReadableHoursLong(double seconds);
    // Minutes in words, rounded up; from an hour on every part.
    static std::string ToReadableMinutesLong(double seconds);
    // As a clock shows it: "53:03:07", "04:30", "30s", nothing for zero.
    static std::string ToDigitalString(double seconds);

    static std::string TimeToString(int value);
    // With two digits at least.
    static std::string TimeToDigitalString(int value);
};
