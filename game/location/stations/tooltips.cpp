#include "game/location/stations/tooltips.h"

#include "game/location/plots/weed_plot_upgrade_tooltip.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_tooltip.h"

void HideTooltips(const Component* except) {
    auto hide = [except](auto tooltip) {
        if (tooltip && tooltip.Get() != except) tooltip->Hide();
    };
    hide(StationUpgradeTooltip::Instance());
    hide(StationUnlockTooltip::Instance());
    hide(WeedPlotUpgradeTooltip::Instance());
}

bool IsTooltipOfThisHand() {
    auto is = [](auto tooltip) { return tooltip && tooltip->IsOfThisHand(); };
    return is(StationUpgradeTooltip::Instance()) || is(StationUnlockTooltip::Instance()) ||
           is(WeedPlotUpgradeTooltip::Instance());
}
