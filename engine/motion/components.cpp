#include "engine/motion/components.h"

#include "engine/motion/bezier_curve.h"

void RegisterMotionComponents() { RegisterComponents<BezierCurve>(); }
