#pragma once

#include "engine/object/object.h"

// Fits a popup's frame to the screen. The frame is as high as its layout says, or as it stretches, but no
// higher than MaxHeight, and it gives way to what must stay clear above and below it. Where that leaves too
// little room, it first gets lower, down to MinHeight, and is then drawn smaller as a whole, so that nothing
// in it runs into anything else.
class PopupFrameMaxHeight : public Component {
public:
    static void Layout(Describe<PopupFrameMaxHeight> d);

    float MaxHeight = 600;
    float MinHeight = 0;  // for frames whose content scrolls; with 0 a frame keeps its shape
    float ClearAbove = 0, ClearBelow = 0;

    void EnforceMaxHeight();

    void Wake();
    void OnEnable() { EnforceMaxHeight(); }
    void LateUpdate();

private:
    Vec2 startingMin, startingMax;
    float fittingScale = 1;
};
