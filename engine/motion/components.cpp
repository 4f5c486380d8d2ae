/*
 * Makes the three motion components known to the engine in one call.
 */
#include "engine/motion/components.h"

#include "engine/motion/animator.h"
#include "engine/motion/bezier_curve.h"
#include "engine/motion/clip_player.h"

void RegisterMotionComponents() { RegisterComponents<BezierCurve, Animator, ClipPlayer>(); }
