#pragma once

#include "engine/math/vec.h"

#include <string_view>
#include <vector>

// A smooth line through the shop, such as a drive-through lane or a queue: cubic Bezier pieces joined end to
// end. Places on it are asked for by their share of its length, so that equal steps are equal distances.
class BezierPath {
public:
    BezierPath() = default;
    // The start, then for each piece its two control points and its end. Points left over at the end are
    // ignored.
    explicit BezierPath(std::vector<Vec2> points);

    float Length() const { return marks.empty() ? 0 : marks.back().Distance; }
    // From the start (0) to the end (1).
    Vec2 PointAt(float fraction) const;

private:
    // How far along the path a place lies; its whole part counts the pieces before it.
    struct Mark {
        float Distance, Place;
    };
    Vec2 At(float place) const;

    std::vector<Vec2> points;
    std::vector<Mark> marks;
};

// Points as layouts write them, "0 0, 0 100, 100 200, 200 200". False when the text is not that.
bool ReadText(std::string_view text, BezierPath& path);
