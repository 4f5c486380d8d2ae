// Whether a finger gets at an element of the interface.
#pragma once

#include "engine/object/object.h"

// Of its middle.
Vec2 PixelOf(const Object& element);

// Moves each list that hides a part of it, until it lies in the middle or the list ends.
void ScrollIntoView(const Object& element);

// What keeps a tap on its middle from it, in words; empty when nothing does.
std::string WhyOutOfReach(const Object& element);

// Clicks it twice on the same spot, as happens to whoever is used to a desktop.
void DoubleClick(Object& element);
void DoubleClickAt(Vec2 pixel, double pause = 0.14);
