#pragma once

#include "engine/object/object.h"
#include "engine/ui/pointer_event.h"

// The elements under a point of the screen that take touches, topmost first. What a mask hides is not among
// them, nor what an alpha group or a canvas lets touches through.
std::vector<Ref<Object>> HitAll(Vec2 pixel);

// An element that takes touches, and the upright box around the part of it that can be reached.
struct HitArea {
    Object* Element;
    Box Place;
};
// All of them inside a part of the world at this moment, topmost first.
std::vector<HitArea> HitAreas(const Box& part);

// Delivers an event to the handlers of one object, not to those above it. False when it has none.
bool SendPointerDown(Object& object, PointerEvent& event);
bool SendPointerUp(Object& object, PointerEvent& event);
bool SendPointerClick(Object& object, PointerEvent& event);

// Brings the touches of this frame, and the turns of the mouse wheel, to the interface; called by the engine
// before anything else moves. The top element's nearest handler hears of a landing and, at last, of the
// finger's lifting. It is clicked when the finger is still on it then and has dragged nothing.
void RunPointers();
