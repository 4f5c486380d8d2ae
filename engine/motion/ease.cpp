/*
 * Maps the share of time that is over to the share of the way that is done. Ease::At follows a
 * curve if it has one and otherwise picks a formula by type; Out and InOut make the mirrored and
 * the two-sided shape from a function that gives the In shape. ReadText builds either kind of ease
 * from a text.
 */
#include "engine/motion/ease.h"

#include "engine/object/read_text.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr float Pi = std::numbers::pi_v<float>;
constexpr float DefaultPeriod = 0.3f;  // of the whole movement

float InSine(float t) { return 1 - std::cos(t * Pi / 2); }
float InQuad(float t) { return t * t; }
float InCubic(float t) { return t * t * t; }
// Dips below 0 before it sets off: at 0.5 it is 0.25 * (1.35079 - 1.70158), about -0.088.
float InBack(float t) { return t * t * (2.70158f * t - 1.70158f); }

// Four arcs of a ball that drops onto 1.
float OutBounce(float t) {
    constexpr float Strength = 7.5625f, Step = 1 / 2.75f;
    if (t < Step) return Strength * t * t;
    struct Arc {
        float End, Middle, Height;
    };
    // The arcs meet at 1: half a Step from its middle, the first of these two adds 7.5625 * 0.25 /
    // 7.5625 = 0.25 to its height of 0.75.
    for (Arc arc : {Arc{2 * Step, 1.5f * Step, 0.75f}, Arc{2.5f * Step, 2.25f * Step, 0.9375f}})
        if (t < arc.End) return Strength * (t - arc.Middle) * (t - arc.Middle) + arc.Height;
    t -= 2.625f * Step;
    return Strength * t * t + 0.984375f;
}
float InBounce(float t) { return 1 - OutBounce(1 - t); }

// A spring let go at 0 that comes to rest at 1; one swing takes the part `period` of the movement.
float OutElastic(float t, float amplitude, float period) {
    // asin takes nothing above 1, so the amplitude can't go below 1. The shift makes the spring
    // start at 0.
    amplitude = std::max(amplitude, 1.0f);
    float shift = std::asin(1 / amplitude);
    return 1 + amplitude * std::exp2(-10 * t) * std::sin(t * 2 * Pi / period - shift);
}

template <class In>
float Out(In in, float t) {
    return 1 - in(1 - t);
}

template <class In>
float InOut(In in, float t) {
    // With InQuad, 0.75 gives 1 - 0.5 * 0.5 / 2 = 0.875.
    return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}

}  // namespace

// Copies of the ease share one curve; a null pointer sends At on to the type.
Ease::Ease(const Curve& curve)
    : type(EaseType::Linear), curve(curve.IsEmpty() ? nullptr : std::make_shared<const Curve>(curve)) {}

float Ease::At(float t, float seconds) const {
    // Comes before the checks of the ends, since a curve may begin or end elsewhere than at 0 and
    // 1.
    if (curve) return curve->Evaluate(t * curve->LastTime());
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    // A period of 0.5 seconds in a movement of 2 is a quarter of it.
    float swing = period > 0 && seconds > 0 ? period / seconds : DefaultPeriod;
    auto inElastic = [&](float x) { return 1 - OutElastic(1 - x, amplitude, swing); };
    switch (type) {
        case EaseType::Linear:
            return t;
        case EaseType::InSine:
            return InSine(t);
        case EaseType::OutSine:
            return Out(InSine, t);
        case EaseType::InOutSine:
            return (1 - std::cos(Pi * t)) / 2;
        case EaseType::InQuad:
            return InQuad(t);
        case EaseType::OutQuad:
            return Out(InQuad, t);
        case EaseType::InOutQuad:
            return InOut(InQuad, t);
        case EaseType::InCubic:
            return InCubic(t);
        case EaseType::OutCubic:
            return Out(InCubic, t);
        case EaseType::InOutCubic:
            return InOut(InCubic, t);
        case EaseType::InBack:
            return InBack(t);
        case EaseType::OutBack:
            return Out(InBack, t);
        case EaseType::InOutBack:
            return InOut(InBack, t);
        case EaseType::InBounce:
            return InBounce(t);
        case EaseType::OutBounce:
            return OutBounce(t);
        case EaseType::InOutBounce:
            return InOut(InBounce, t);
        case EaseType::InElastic:
            return inElastic(t);
        case EaseType::OutElastic:
            return OutElastic(t, amplitude, swing);
        case EaseType::InOutElastic:
            return InOut(inElastic, t);
    }
    return t;
}

bool ReadText(std::string_view text, Ease& ease) {
    if (Curve curve; ReadText(text, curve)) {
        ease = Ease(curve);
        return true;
    }
    size_t blank = std::min(text.find(' '), text.size());
    EaseType type;
    Vec2 swing(1, 0);  // amplitude and period
    if (!ReadText(text.substr(0, blank), type)) return false;
    if (blank < text.size() && !ReadText(text.substr(blank + 1), swing)) return false;
    // Assigned last, so a text that can't be read leaves `ease` as it was.
    ease = Ease(type, swing.x, swing.y);
    return true;
}
