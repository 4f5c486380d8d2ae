#pragma once

#include "engine/math/box.h"

// Where something lies: turned, scaled and moved in the plane, at a depth.
// A local point p lands at (a*p.x + c*p.y + x, b*p.x + d*p.y + y).
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1;
    float x = 0, y = 0, z = 0;

    constexpr Vec2 Apply(Vec2 p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
    constexpr Vec3 Apply(Vec3 p) const { return {Apply(p.XY()), z + p.z}; }
    constexpr Vec2 ApplyDirection(Vec2 p) const { return {a * p.x + c * p.y, b * p.x + d * p.y}; }
    // The upright box around where a box lands.
    Box Around(const Box& box) const {
        Vec2 half = box.Size() / 2;
        Vec2 reach{std::abs(a * half.x) + std::abs(c * half.y), std::abs(b * half.x) + std::abs(d * half.y)};
        Vec2 centre = Apply(box.Centre());
        return {centre - reach, centre + reach};
    }

    friend constexpr Matrix operator*(const Matrix& m, const Matrix& n) {
        Vec2 move = m.Apply(Vec2{n.x, n.y});
        return {m.a * n.a + m.c * n.b,
                m.b * n.a + m.d * n.b,
                m.a * n.c + m.c * n.d,
                m.b * n.c + m.d * n.d,
                move.x,
                move.y,
                m.z + n.z};
    }

    // The way back; something scaled to nothing has none and keeps every point at its origin.
    constexpr Matrix Inverse() const {
        float det = a * d - b * c;
        if (det == 0) return {0, 0, 0, 0, 0, 0, -z};
        float k = 1 / det;
        return {d * k, -b * k, -c * k, a * k, (c * y - d * x) * k, (b * x - a * y) * k, -z};
    }
};
