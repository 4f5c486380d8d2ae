#pragma once

#include "engine/object/object.h"

class TransformToggle;

// On which side of a tooltip its tip points at what it speaks of.
enum class TooltipTipPosition { BottomLeft, BottomRight, BottomMiddle, TopMiddle };

// Where a tooltip of a station or plot opens, and how it lies there.
class TooltipAnchor : public Component {
public:
    static void Layout(Describe<TooltipAnchor> d) { d.Field("TipPosition", &TooltipAnchor::TipPosition); }

    // For each tip position, how far the tooltip's middle lies from the anchor.
    struct Offsets {
        Vec2 BottomLeft, BottomRight, BottomMiddle, TopMiddle;
    };

    TooltipTipPosition TipPosition = TooltipTipPosition::BottomLeft;

    // Shows the tip on its side.
    void RefreshToggle(TransformToggle& toggle) const;
    void Place(Object& tooltip, const Offsets& offsets) const;
    // Lets all that shows of a placed tooltip pop in, and moves the view if the HUD would cover it.
    static void Open(Object& root);
};
