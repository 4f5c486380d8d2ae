/*
 * Works out how high a popup's frame may be, where it lies and how far it is shrunk. Wake keeps
 * the layout's offsets, and each pass starts from those, not from its own last result. LateUpdate
 * repeats the fit in each frame and then multiplies the scale in.
 */
#include "game/ui/popups/popup_frame_max_height.h"

#include "game/ui/popups/popup_base.h"

void PopupFrameMaxHeight::Layout(Describe<PopupFrameMaxHeight> d) {
    using P = PopupFrameMaxHeight;
    d.Field("MaxHeight", &P::MaxHeight)
        .Field("MinHeight", &P::MinHeight)
        .Field("ClearAbove", &P::ClearAbove)
        .Field("ClearBelow", &P::ClearBelow);
}

void PopupFrameMaxHeight::Wake() {
    startingMin = object().rect().OffsetMin();
    startingMax = object().rect().OffsetMax();
}

// Heights count from the lower edge of the screen.
void PopupFrameMaxHeight::EnforceMaxHeight() {
    Rect& rect = object().rect();
    float screen = object().Parent()->rect().Size().y;
    float room = screen - ClearAbove - ClearBelow;
    float lowAnchor = screen * rect.AnchorMin().y, highAnchor = screen * rect.AnchorMax().y;
    float low = lowAnchor + startingMin.y, high = highAnchor + startingMax.y;
    float height = std::min(high - low, MaxHeight);
    // Keeps the last place and scale, and guards the division below.
    if (room <= 0 || height <= 0) return;

    // With room for 800 and a height of 900, a MinHeight of 600 gives 800 at scale 1; a MinHeight
    // of 0 keeps 900 and draws it at 800 / 900, about 0.89.
    if (MinHeight > 0) height = std::min(height, std::max(room, MinHeight));
    float seen = std::min(height, room);
    fittingScale = seen / height;
    float middle =
        std::min(std::max((low + high) / 2, ClearBelow + seen / 2), screen - ClearAbove - seen / 2);
    rect.SetOffsets({startingMin.x, middle - height / 2 - lowAnchor},
                    {startingMax.x, middle + height / 2 - highAnchor});
}

// The entrance writes the frame's scale anew in each of its frames, before this.
void PopupFrameMaxHeight::LateUpdate() {
    EnforceMaxHeight();
    Ref<PopupBase> popup = GetAbove<PopupBase>();
    // Outside the entrance the scale may still be the last result from here, and reading it back
    // would shrink the frame again in each frame.
    float grown = popup && popup->IsShowAnimationPlaying() ? object().LocalScale().x : 1;
    object().SetLocalScale(grown * fittingScale);
}
