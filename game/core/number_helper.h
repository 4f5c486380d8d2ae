#pragma once

#include "engine/math/vec.h"

#include <span>
#include <string>
#include <vector>

// Numbers in words, in scientific form and as distances, and a few ways to round them.
class NumberHelper {
public:
    // Zero to eleven in words, others in digits.
    static std::string NumberToWord(int number);
    // 1234.5 with three significant figures gives "1.23E03".
    static std::string FormatNumberScientific(double number, int significantFigures);
    // With the unit that suits it: "1.5 Kilometers".
    static std::string FormatDistance(double distanceInMeters);

    static double RoundToSignificantDigits(double number, int digits);
    static float RoundToSignificantDigits(float number, int digits);
    static Vec2 RoundToSignificantDigits(Vec2 vector, int digits);
    // Halves go to the even multiple.
    static int RoundToNearestMultiple(int number, int multiple);

    static double LerpDouble(double a, double b, double t) { return a + (b - a) * t; }
    // The size of the upright box around a rectangle turned by theta (radians).
    static Vec2 RotateVector(Vec2 size, float theta);
    static Vec2 HadamardProduct(Vec2 a, Vec2 b) { return a * b; }
    // `total` units thrown at random into so many parts.
    static std::vector<int> RandomPartition(int total, int parts);
    static std::string IntArrayToString(std::span<const int> numbers);
};
