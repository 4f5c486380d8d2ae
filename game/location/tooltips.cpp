/*
 * Hides the tooltips of stations and plots, except the one passed in.
 */
#include "game/location/tooltips.h"

#include "game/location/station_unlock_tooltip.h"
#include "game/location/station_upgrade_tooltip.h"
#include "game/location/weed_plot_upgrade_tooltip.h"

void HideTooltips(const Component* except) {
    // Generic, since the three instances have types of their own; one that is null is passed over.
    auto hide = [except](auto tooltip) {
        if (tooltip && tooltip.Get() != except) tooltip->Hide();
    };
    hide(StationUpgradeTooltip::Instance());
    hide(StationUnlockTooltip::Instance());
    hide(WeedPlotUpgradeTooltip::Instance());
}
