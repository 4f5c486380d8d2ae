/*
 * Arithmetic of upright rectangles, each method giving a new value or an answer and leaving the
 * box as it was. Nothing puts the corners in order: the tests expect Min to be no greater than
 * Max.
 */
#pragma once

#include "engine/math/vec.h"

// An upright rectangle between two corners.
struct Box {
    Vec2 Min, Max;

    static constexpr Box Around(Vec2 centre, Vec2 size) { return {centre - size / 2, centre + size / 2}; }

    friend constexpr bool operator==(const Box&, const Box&) = default;
    constexpr Vec2 Size() const { return Max - Min; }
    constexpr Vec2 Centre() const { return (Min + Max) / 2; }
    constexpr bool Contains(Vec2 p) const {
        return p.x >= Min.x && p.x <= Max.x && p.y >= Min.y && p.y <= Max.y;
    }
    // Strict, unlike Contains: boxes from 0 to 10 and from 10 to 20 only touch and don't overlap,
    // as 10 < 10 is false.
    constexpr bool Overlaps(const Box& other) const {
        return Min.x < other.Max.x && other.Min.x < Max.x && Min.y < other.Max.y && other.Min.y < Max.y;
    }
    constexpr Box Grown(float by) const { return {Min - Vec2{by, by}, Max + Vec2{by, by}}; }
    constexpr Box Including(Vec2 p) const {
        return {{p.x < Min.x ? p.x : Min.x, p.y < Min.y ? p.y : Min.y},
                {p.x > Max.x ? p.x : Max.x, p.y > Max.y ? p.y : Max.y}};
    }
    // Boxes that lie apart give a Min beyond Max: 0 to 1 and 3 to 4 give 3 to 1.
    constexpr Box Common(const Box& other) const {
        return {{Min.x > other.Min.x ? Min.x : other.Min.x, Min.y > other.Min.y ? Min.y : other.Min.y},
                {Max.x < other.Max.x ? Max.x : other.Max.x, Max.y < other.Max.y ? Max.y : other.Max.y}};
    }
};
