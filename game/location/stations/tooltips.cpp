/*
 * Treats the three tooltips of stations and plots as one group, so that whoever opens or closes
 * one needn't know the others. The list is asked for anew at each call, and an entry may be null,
 * so each loop checks before use.
 */
#include "game/location/stations/tooltips.h"

#include <algorithm>
#include <array>

#include "game/location/plots/weed_plot_upgrade_tooltip.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_tooltip.h"

namespace {

std::array<Ref<WorldTooltip>, 3> Tooltips() {
    return {StationUpgradeTooltip::Instance(), StationUnlockTooltip::Instance(),
            WeedPlotUpgradeTooltip::Instance()};
}

}  // namespace

void HideTooltips(const Component* except) {
    for (auto& tooltip : Tooltips())
        if (tooltip && tooltip.Get() != except) tooltip->Hide();
}

void CloseTooltips() {
    for (auto& tooltip : Tooltips())
        if (tooltip && tooltip->ClosesBesideIt()) tooltip->Hide();
}

bool IsTooltipOfThisHand() {
    return std::ranges::any_of(Tooltips(), [](auto& tooltip) { return tooltip && tooltip->IsOfThisHand(); });
}
