#pragma once

#include "engine/object/object.h"

// Makes its element as large as its content: the children of its group, its text or its picture.
class SizeFitter : public Component {
public:
    static void Layout(Describe<SizeFitter> d) {
        d.Field("Width", &SizeFitter::Width).Field("Height", &SizeFitter::Height);
    }

    bool Width = false, Height = false;

    bool Fits(Axis axis) const { return Running() && (axis == Axis::X ? Width : Height); }

    void Wake() { object().AddRect(); }
    void OnEnable() { object().MarkForArranging(); }
};
