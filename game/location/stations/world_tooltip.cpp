#include "game/location/stations/world_tooltip.h"

#include "game/ui/transform_toggle.h"

void WorldTooltip::Layout(Describe<WorldTooltip> d) {
    d.Field("TipPositionToggle", &WorldTooltip::tipPositionToggle);
}

void WorldTooltip::Hide() {
    if (!TutorialIgnoreHide) Root()->SetActive(false);
}

void WorldTooltip::MoveTo(const TooltipAnchor& anchor, const TooltipAnchor::Offsets& offsets) {
    anchor.RefreshToggle(*tipPositionToggle);
    anchor.Place(object(), offsets);
}
