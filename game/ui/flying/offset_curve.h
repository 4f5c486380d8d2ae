/*
 * Turns a time into a sideways shift, by scaling a curve's value and putting it on one axis.
 */
#pragma once

#include "engine/motion/curve.h"
#include "engine/object/object.h"

enum class OffsetAxis { X, Y, Z, NONE };

// How far something leaves its straight way along one axis, over time.
struct OffsetCurve {
    Curve curve;
    OffsetAxis offsetAxis = OffsetAxis::NONE;
    float offsetValue = 0;

    // A curve value of 0.5 with offsetValue 50 on Y gives {0, 25}. Z and NONE give no shift.
    Vec2 GetOffset(float time) const {
        float offset = curve.Evaluate(time) * offsetValue;
        return {offsetAxis == OffsetAxis::X ? offset : 0, offsetAxis == OffsetAxis::Y ? offset : 0};
    }

    static void Layout(Describe<OffsetCurve> d) {
        d.Field("Curve", &OffsetCurve::curve)
            .Field("Axis", &OffsetCurve::offsetAxis)
            .Field("Value", &OffsetCurve::offsetValue);
    }
};
