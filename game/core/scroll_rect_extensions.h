#pragma once

#include "engine/object/rect.h"
#include "engine/ui/scroll_view.h"

// Brings things of a long list into its window.
class ScrollRectExtensions {
public:
    // A distance in the window as a part of the way that can be scrolled; 0 where everything is in sight.
    static float NormalizeScrollDistance(const ScrollView& view, Axis axis, float distance);
    // The vertical position that has an element in the middle, as far as the ends allow.
    static float NormalizedYForElement(const ScrollView& view, const Object& element);
    static void ScrollToCeneter(ScrollView& view, const Object& element);
};
