/*
 * Offers one closed station or plot at a time in a shared tooltip. Each ShowFor sets its own
 * target and clears the other, and the price and the button go by whichever is set. While it
 * shows, each change of cash refreshes it. TutorialIgnoreHide holds it as it is: it then neither
 * turns to another target nor hides.
 */
#include "game/location/stations/station_unlock_tooltip.h"

#include "engine/text/text_renderer.h"
#include "engine/ui/button.h"
#include "game/core/core_extensions.h"
#include "game/core/game_events.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/weed_plot_state.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/tooltips.h"
#include "game/ui/transform_toggle.h"

namespace {

constexpr TooltipAnchor::Offsets BesideStation{{250, 0}, {-250, 0}, {0, 170}, {-80, -100}};
constexpr TooltipAnchor::Offsets BesidePlot{{250, 0}, {-250, 0}, {0, 0}, {0, -100}};

}  // namespace

void StationUnlockTooltip::Layout(Describe<StationUnlockTooltip> d) {
    WorldTooltip::Layout(d);
    d.Field("UnlockCostLabel", &StationUnlockTooltip::unlockCostLabel)
        .Field("UnlockButton", &StationUnlockTooltip::UnlockButton)
        .Action("OnButtonClick", &StationUnlockTooltip::OnButtonClick)
        .Action("Hide", &StationUnlockTooltip::Hide);
}

void StationUnlockTooltip::ShowFor(Ref<StationController> station) {
    if (TutorialIgnoreHide) return;
    productStation = station;
    weedPlot = nullptr;
    MoveTo(*station->UnlockTooltipAnchor, BesideStation);
    Show();
}

void StationUnlockTooltip::ShowFor(Ref<WeedPlot> plot) {
    if (TutorialIgnoreHide) return;
    productStation = nullptr;
    weedPlot = plot;
    MoveTo(*plot->UnlockTooltipAnchor, BesidePlot);
    Show();
}

void StationUnlockTooltip::Show() {
    HideTooltips(this);
    WorldTooltip::Show();
    // ShowFor can move an open tooltip to a new target without Hide in between; removing first
    // keeps Refresh registered just once.
    GameEvents::OnCashChanged.RemoveAll(this);
    GameEvents::OnCashChanged.Add(this, &StationUnlockTooltip::Refresh);
    Refresh();
}

double StationUnlockTooltip::UnlockCost() const {
    if (productStation) return productStation->productStationSetting()->UnlockCost;
    // With no target the price is 0.
    return weedPlot ? weedPlot->weedPlotState().UnlockCost() : 0;
}

void StationUnlockTooltip::Refresh() {
    double cost = UnlockCost();
    unlockCostLabel->SetText(CoreExtensions::Readable(cost));
    // Exact cash is enough: a price of 500 can be paid with 500.
    UnlockButton->SetInteractable(cost <= LocationState()->Cash());
}

void StationUnlockTooltip::Hide() {
    if (TutorialIgnoreHide) return;
    // Clearing the targets also makes IsShowingFor answer false for the station that was on offer.
    productStation = nullptr;
    weedPlot = nullptr;
    GameEvents::OnCashChanged.RemoveAll(this);
    WorldTooltip::Hide();
}

void StationUnlockTooltip::OnButtonClick() {
    if (weedPlot) weedPlot->BuyStationClicked();
    if (productStation) productStation->BuyStationClicked();
}
