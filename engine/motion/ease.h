#pragma once

#include "engine/motion/curve.h"

#include <cstdint>
#include <memory>

enum class EaseType : uint8_t {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
    InElastic,
    OutElastic,
    InOutElastic,
};

// How a movement spreads over its time. Write `EaseType::OutBounce`, `Ease(EaseType::OutElastic, 1, 0.5f)` or
// a curve where an ease is wanted; without one, movements set off fast and settle softly.
class Ease {
public:
    Ease(EaseType type = EaseType::OutQuad) : type(type) {}
    // An elastic ease of its own strength (1 or more) and length of one swing in seconds.
    Ease(EaseType type, float amplitude, float period) : type(type), amplitude(amplitude), period(period) {}
    // The whole curve, from time 0 to its last key, spread over the movement. An empty curve is linear.
    Ease(const Curve& curve);

    // How far the movement has come (0 start, 1 end, beyond while it swings) when `fraction` of its `seconds`
    // are over.
    float At(float fraction, float seconds = 1) const;

private:
    EaseType type = EaseType::Linear;
    float amplitude = 1;
    float period = 0;
    std::shared_ptr<const Curve> curve;
};

// An ease as layouts write it: "OutBounce", "OutElastic 1 0.5", or the keys of a curve. False when the text
// is neither.
bool ReadText(std::string_view text, Ease& ease);
