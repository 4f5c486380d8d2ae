/*
 * Shows a tooltip's tip on the side that TipPosition names and sets the tooltip at the matching
 * offset from the anchor.
 */
#include "game/location/tooltip_anchor.h"

#include "engine/data/enum_names.h"
#include "game/ui/transform_toggle.h"

namespace {

constexpr float BehindStations = 1;

}  // namespace

void TooltipAnchor::RefreshToggle(TransformToggle& toggle) const { toggle.Show(EnumName(TipPosition)); }

void TooltipAnchor::Place(Object& tooltip, const Offsets& offsets) const {
    Vec2 offset = TipPosition == TooltipTipPosition::BottomLeft    ? offsets.BottomLeft
                  : TipPosition == TooltipTipPosition::BottomRight ? offsets.BottomRight
                  : TipPosition == TooltipTipPosition::TopMiddle   ? offsets.TopMiddle
                                                                   : offsets.BottomMiddle;
    // Only x and y follow the anchor: one at (100, 200) and an offset of {0, 350} give (100, 550),
    // whatever the anchor's own z.
    tooltip.SetPosition(Vec3{object().Position().XY() + offset, BehindStations});
}
