#pragma once

#include "engine/draw/image.h"

// A plain sheet of one colour over everything but the rectangle of another element, to point at what lies
// there.
class HoledImage : public Image {
public:
    static void Layout(Describe<HoledImage> d) {
        Image::Layout(d);
        d.Field("Hole", &HoledImage::Hole);
    }

    Ref<Object> Hole;  // without it the sheet is whole

    void Draw(Painter& painter) const override;
};
