#pragma once

#include "engine/math/box.h"
#include "engine/object/object.h"

// A box of the scene: how long a counter is, how far the view can be dragged, where a finger meets something.
class BoxCollider : public Component {
public:
    static void Layout(Describe<BoxCollider> d) {
        d.Field("Size", &BoxCollider::Size).Field("Offset", &BoxCollider::Offset);
    }

    Vec2 Size{100, 100};
    Vec2 Offset;  // of its middle from the object's place

    Box WorldBox() const { return object().World().Around(Box::Around(Offset, Size)); }
};
