#pragma once

#include "engine/object/object.h"
#include "engine/ui/scroll_view.h"

// Places and sizes of interface elements, seen from elsewhere.
class OrvantisUIExtensions {
public:
    // The middle of an element in the world.
    static Vec3 GetWorldPositionFromRectTransform(const Object& element);
    // Where something in the world shows on the canvas of an element, from the canvas's middle.
    static Vec2 GetAnchorPositionFromWorld(const Object& inWorld, const Object& element);
    static void CenterToItem(ScrollView& view, const Object& item);
    // Lets an element fill its parent from the left, up to a part of its width.
    static void SetProgress(const Object& element, float percentage);
    // The box around an element, in the space of another object.
    static Box TransformBoundsTo(const Object& element, const Object& target);
};
