#pragma once

#include "engine/draw/image.h"

// Fades all sprites and texts on and below its object, the hidden ones too. Their colours stay.
class SpriteGroupAlpha : public Component {
public:
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha);

    void Start() { SetAlpha(1); }

private:
    float _alpha = 1;
};

// Drains the colour from a picture inside a mask, by laying its grey copy over it. The copy is the picture's
// child, so the mask above cuts off both.
class UsingRectMask : public Component {
public:
    static void Layout(Describe<UsingRectMask> d) {
        d.Field("Image", &UsingRectMask::image).Field("GrayAmount", &UsingRectMask::grayAmount);
    }
    Ref<Image> image;
    float grayAmount = 1;

    void Update();

private:
    Image& GreyImage();
};
