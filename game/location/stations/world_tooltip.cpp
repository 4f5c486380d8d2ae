/*
 * Opens, moves and closes a tooltip by way of its root child. MoveTo shifts the whole object and
 * comes before Show, which reveals the root where it lies. Show notes the time from which Looks
 * judges whether a tap may close it.
 */
#include "game/location/stations/world_tooltip.h"

#include "engine/ui/looks.h"
#include "game/ui/transform_toggle.h"

void WorldTooltip::Layout(Describe<WorldTooltip> d) {
    d.Field("TipPositionToggle", &WorldTooltip::tipPositionToggle);
}

bool WorldTooltip::IsOfThisHand() const { return IsShowing() && Looks::IsHandOlderThan(shown); }

bool WorldTooltip::MayClose() const { return Looks::MayClose(shown); }

bool WorldTooltip::ClosesBesideIt() const { return !IsOfThisHand() && Looks::HaveShown(shown); }

void WorldTooltip::Show() {
    TooltipAnchor::Open(*Root());
    shown = Looks::Now();
}

void WorldTooltip::Hide() {
    // With TutorialIgnoreHide the root stays active, so IsShowing can still be true after Hide.
    if (!TutorialIgnoreHide) Root()->SetActive(false);
}

void WorldTooltip::MoveTo(const TooltipAnchor& anchor, const TooltipAnchor::Offsets& offsets) {
    anchor.RefreshToggle(*tipPositionToggle);
    anchor.Place(object(), offsets);
}
