/*
 * Small value types for places and directions, with the arithmetic that boxes, matrices and paths
 * build on. The compound operators go through the plain ones, so each rule is written once.
 */
#pragma once

#include <cmath>

// Points and directions of the one world: y points up, one unit is one interface unit.
struct Vec2 {
    float x = 0, y = 0;

    friend constexpr bool operator==(Vec2, Vec2) = default;
    friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vec2 operator-(Vec2 a) { return {-a.x, -a.y}; }
    friend constexpr Vec2 operator*(Vec2 a, float k) { return {a.x * k, a.y * k}; }
    friend constexpr Vec2 operator*(float k, Vec2 a) { return a * k; }
    // Part by part, not a dot product: (2, 3) * (4, 5) is (8, 15). This is how a scale that
    // differs in x and y is applied.
    friend constexpr Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    friend constexpr Vec2 operator/(Vec2 a, float k) { return {a.x / k, a.y / k}; }
    constexpr Vec2& operator+=(Vec2 b) { return *this = *this + b; }
    constexpr Vec2& operator-=(Vec2 b) { return *this = *this - b; }
    constexpr Vec2& operator*=(float k) { return *this = *this * k; }

    // Enough for comparing lengths, and it spares the square root.
    constexpr float SquaredLength() const { return x * x + y * y; }
    float Length() const { return std::sqrt(SquaredLength()); }
    Vec2 Normalized() const {
        float length = Length();
        // A vector without length has no direction and stays zero instead of being divided by
        // zero.
        return length > 0 ? *this / length : Vec2{};
    }
};

// A place in the world. z only decides what lies in front (nearer is lower) and what a touch meets first.
struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    // Not explicit: a Vec2 given where a Vec3 is expected becomes one at depth 0, so a depth that
    // matters must be passed along.
    constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
    constexpr Vec2 XY() const { return {x, y}; }

    friend constexpr bool operator==(Vec3, Vec3) = default;
    friend constexpr Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend constexpr Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend constexpr Vec3 operator*(Vec3 a, float k) { return {a.x * k, a.y * k, a.z * k}; }
    constexpr Vec3& operator+=(Vec3 b) { return *this = *this + b; }
    constexpr Vec3& operator-=(Vec3 b) { return *this = *this - b; }
};

// Not clamped: Lerp(10, 20, 1.5) is 25. At t = 1 rounding can leave the result slightly off b.
constexpr float Lerp(float a, float b, float t) { return a + (b - a) * t; }
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }

inline float Distance(Vec2 a, Vec2 b) { return (a - b).Length(); }
