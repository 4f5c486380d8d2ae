#pragma once

#include <optional>
#include <string_view>
#include <vector>

// A value that changes over time, drawn through keys: how fast a flying icon travels, how a toast grows.
// Before the first key and after the last one it keeps their values.
//
// A key may say how steeply the curve comes in and leaves, in value per second. Keys without slopes are
// joined smoothly: flat at both ends and at every turning point, so that the curve never swings past a key.
class Curve {
public:
    struct Key {
        float Time = 0;
        float Value = 0;
        std::optional<float> SlopeIn = {};
        std::optional<float> SlopeOut = {};
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys);

    bool IsEmpty() const { return knots.empty(); }
    float LastTime() const { return knots.empty() ? 0 : knots.back().Time; }
    // 0 when there are no keys.
    float Evaluate(float time) const;

private:
    struct Knot {
        float Time, Value, SlopeIn, SlopeOut;
    };
    std::vector<Knot> knots;
};

// Keys as layouts write them, "0 0, 0.4 1.2, 1 1": time and value, then, if wanted, one slope for both sides
// or two for coming in and leaving. False when the text is not that.
bool ReadText(std::string_view text, Curve& curve);
