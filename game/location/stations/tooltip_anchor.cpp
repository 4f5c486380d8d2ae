/*
 * Puts a tooltip beside its anchor, shows its tip on the right side and brings it into view. Place
 * comes before Open, since Open reveals the box around the spot where the root then lies.
 */
#include "game/location/stations/tooltip_anchor.h"

#include "engine/data/enum_names.h"
#include "engine/draw/camera.h"
#include "engine/motion/tween.h"
#include "engine/sound/sounds.h"
#include "game/location/draggable_camera.h"
#include "game/ui/transform_toggle.h"

void TooltipAnchor::RefreshToggle(TransformToggle& toggle) const { toggle.Show(EnumName(TipPosition)); }

void TooltipAnchor::Place(Object& tooltip, const Offsets& offsets) const {
    // An anchor at (100, 200) with BottomLeft and the offset {350, 150} puts the tooltip at (450,
    // 350).
    Vec2 offset = TipPosition == TooltipTipPosition::BottomLeft    ? offsets.BottomLeft
                  : TipPosition == TooltipTipPosition::BottomRight ? offsets.BottomRight
                  : TipPosition == TooltipTipPosition::TopMiddle   ? offsets.TopMiddle
                                                                   : offsets.BottomMiddle;
    tooltip.SetPosition(Vec3{object().Position().XY() + offset, 1});
}

void TooltipAnchor::Open(Object& root) {
    root.SetActive(true);
    if (auto view = MainCamera()->Get<DraggableCamera>())
        view->Reveal(Box::Around(root.Position().XY(), root.rect().Size()));
    PopIn(root, 0.2f);
    sounds().Play("Tooltip-Open");
}
