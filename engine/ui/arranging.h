#pragma once

#include "engine/object/object.h"

// What an element's content needs along an axis.
float NeededSize(const Object& element, Axis axis);

// The layout pass: gives every group, and all that fits its content, its sizes and places, where something
// has changed since the last one. The engine runs it after the late updates; whoever needs the new places
// earlier calls it.
void RebuildNow();
