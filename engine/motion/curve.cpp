/*
 * Turns keys into knots that each know their slopes, and reads the value between two knots off a
 * cubic Hermite curve. Sorting and finding slopes happen in the constructor, which leaves Evaluate
 * a binary search and one polynomial.
 */
#include "engine/motion/curve.h"

#include "engine/object/read_text.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

// The slope through a key that has none of its own. The harmonic mean keeps the curve between its neighbours.
float SmoothSlope(const std::vector<Curve::Key>& keys, size_t i) {
    if (i == 0 || i + 1 == keys.size()) return 0;
    auto slopeAfter = [&](size_t k) {
        float seconds = keys[k + 1].Time - keys[k].Time;
        return seconds > 0 ? (keys[k + 1].Value - keys[k].Value) / seconds : 0;
    };
    float before = slopeAfter(i - 1), after = slopeAfter(i);
    // Slopes 1 and 3 give 6 / 4 = 1.5. Opposite signs or a flat side give 0, which also keeps the
    // division from a zero sum.
    return before * after > 0 ? 2 * before * after / (before + after) : 0;
}

}  // namespace

Curve::Curve(std::vector<Key> keys) {
    std::stable_sort(keys.begin(), keys.end(), [](const Key& a, const Key& b) { return a.Time < b.Time; });
    knots.reserve(keys.size());
    for (size_t i = 0; i < keys.size(); i++) {
        const Key& key = keys[i];
        float smooth = SmoothSlope(keys, i);
        knots.push_back({key.Time, key.Value, key.SlopeIn.value_or(smooth), key.SlopeOut.value_or(smooth)});
    }
}

float Curve::Evaluate(float time) const {
    if (knots.empty()) return 0;
    // The next knot is strictly later than `time` and the one before it isn't, so `seconds` is
    // above 0 even where keys share a time.
    auto next = std::upper_bound(knots.begin(), knots.end(), time,
                                 [](float t, const Knot& knot) { return t < knot.Time; });
    if (next == knots.begin()) return knots.front().Value;
    if (next == knots.end()) return knots.back().Value;

    const Knot &a = *(next - 1), &b = *next;
    float seconds = b.Time - a.Time;
    float t = (time - a.Time) / seconds, t2 = t * t, t3 = t2 * t;
    // Slopes are per second while t runs from 0 to 1, hence the factor `seconds`.
    return a.Value * (2 * t3 - 3 * t2 + 1) + b.Value * (3 * t2 - 2 * t3) +
           seconds * (a.SlopeOut * (t3 - 2 * t2 + t) + b.SlopeIn * (t3 - t2));
}

bool ReadText(std::string_view text, Curve& curve) {
    std::vector<Curve::Key> keys;
    for (std::string_view part : Split(text, ',')) {
        std::array<float, 4> numbers;
        int count = ReadNumbers(part, numbers);
        if (count < 2) return false;
        Curve::Key key{numbers[0], numbers[1]};
        if (count > 2) {
            key.SlopeIn = numbers[2];
            // The last number read: "0 0 2" comes in and leaves with 2, "0 0 2 5" leaves with 5.
            key.SlopeOut = numbers[count - 1];
        }
        keys.push_back(key);
    }
    curve = Curve(std::move(keys));
    return true;
}
