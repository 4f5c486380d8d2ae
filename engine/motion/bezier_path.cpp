/*
 * Measures a chain of cubic curves once, when it is built, so that places can be found by
 * distance. The constructor walks the curve in short steps and notes the distance at each; PointAt
 * searches these marks and At computes the point.
 */
#include "engine/motion/bezier_path.h"

#include "engine/object/read_text.h"

#include <algorithm>

BezierPath::BezierPath(std::vector<Vec2> all) : points(std::move(all)) {
    constexpr int MarksAPiece = 64;
    // Pieces share their ends: 7 points make 2 pieces and 128 steps, 5 points make 1 piece, and
    // fewer than 4 make none.
    int count = points.empty() ? 0 : int(points.size() - 1) / 3 * MarksAPiece;
    if (count == 0) return;
    marks.reserve(count + 1);
    marks.push_back({0, 0});
    Vec2 last = points.front();
    for (int i = 1; i <= count; i++) {
        float place = float(i) / MarksAPiece;
        Vec2 point = At(place);
        marks.push_back({marks.back().Distance + Distance(last, point), place});
        last = point;
    }
}

Vec2 BezierPath::PointAt(float fraction) const {
    // Too few points for a piece: the path stays at its first point, or at zero without one.
    if (marks.empty()) return points.empty() ? Vec2() : points.front();
    float distance = std::clamp(fraction, 0.0f, 1.0f) * Length();
    // The first and last marks are left out of the search, so there is a mark on either side even
    // at fractions 0 and 1.
    auto after = std::upper_bound(marks.begin() + 1, marks.end() - 1, distance,
                                  [](float d, const Mark& mark) { return d < mark.Distance; });
    const Mark &a = *(after - 1), &b = *after;
    // Marks at the same distance, as when points coincide, would divide by zero.
    float share = b.Distance > a.Distance ? (distance - a.Distance) / (b.Distance - a.Distance) : 0;
    return At(Lerp(a.Place, b.Place, share));
}

Vec2 BezierPath::At(float place) const {
    // The very end belongs to the last piece: with 2 pieces, place 2 is piece 1 at t = 1.
    int piece = std::min(int(place), int(points.size() - 1) / 3 - 1);
    const Vec2* p = &points[piece * 3];
    float t = place - float(piece), s = 1 - t;
    return p[0] * (s * s * s) + p[1] * (3 * s * s * t) + p[2] * (3 * s * t * t) + p[3] * (t * t * t);
}

bool ReadText(std::string_view text, BezierPath& path) {
    std::vector<Vec2> points;
    for (std::string_view point : Split(text, ','))
        if (!ReadText(point, points.emplace_back())) return false;
    // Set only once every point has been read, so a failure leaves the path as it was.
    path = BezierPath(std::move(points));
    return true;
}
