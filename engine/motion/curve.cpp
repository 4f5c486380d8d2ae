#include "engine/motion/curve.h"

#include <algorithm>
#include <cctype>
#include <charconv>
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
    return before * after > 0 ? 2 * before * after / (before + after) : 0;
}

// One key's numbers, separated by blanks; nothing when something else stands between them.
std::optional<std::vector<float>> Numbers(std::string_view text) {
    std::vector<float> numbers;
    const char* at = text.data();
    const char* end = at + text.size();
    while (true) {
        at = std::find_if(at, end, [](char c) { return !std::isspace(static_cast<unsigned char>(c)); });
        if (at == end) return numbers;
        float number = 0;
        auto [next, error] = std::from_chars(at, end, number);
        if (error != std::errc() || !std::isfinite(number)) return std::nullopt;
        numbers.push_back(number);
        at = next;
    }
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
    auto next = std::upper_bound(knots.begin(), knots.end(), time,
                                 [](float t, const Knot& knot) { return t < knot.Time; });
    if (next == knots.begin()) return knots.front().Value;
    if (next == knots.end()) return knots.back().Value;

    const Knot &a = *(next - 1), &b = *next;
    float seconds = b.Time - a.Time;
    float t = (time - a.Time) / seconds, t2 = t * t, t3 = t2 * t;
    return a.Value * (2 * t3 - 3 * t2 + 1) + b.Value * (3 * t2 - 2 * t3) +
           seconds * (a.SlopeOut * (t3 - 2 * t2 + t) + b.SlopeIn * (t3 - t2));
}

bool ReadText(std::string_view text, Curve& curve) {
    std::vector<Curve::Key> keys;
    while (!text.empty()) {
        size_t comma = std::min(text.find(','), text.size());
        auto numbers = Numbers(text.substr(0, comma));
        if (!numbers || numbers->size() < 2 || numbers->size() > 4) return false;
        Curve::Key key{numbers->at(0), numbers->at(1)};
        if (numbers->size() > 2) {
            key.SlopeIn = numbers->at(2);
            key.SlopeOut = numbers->back();
        }
        keys.push_back(key);
        text.remove_prefix(std::min(comma + 1, text.size()));
    }
    curve = Curve(std::move(keys));
    return true;
}
