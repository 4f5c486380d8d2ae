#pragma once

#include "engine/motion/bezier_path.h"
#include "engine/object/object.h"

// A path that lies in the scene, such as the lane of the drive-through. It is drawn around its object's place
// and scales with it.
class BezierCurve : public Component {
public:
    static void Layout(Describe<BezierCurve> d) { d.Field("Points", &BezierCurve::Path); }

    BezierPath Path;

    float Length() const { return Path.Length() * std::abs(object().WorldScale().x); }
    // The place in the world at a share of the length, 0 to 1.
    Vec2 PointAt(float fraction) const { return object().World().Apply(Path.PointAt(fraction)); }
};
