/*
 * Fills and places the one tooltip that the plots share. ShowFor remembers the plot, moves the
 * tooltip to its anchor and then either reports it as locked or shows it and calls Refresh.
 * Refresh and the swap button work on the remembered plot, so ShowFor has to come first.
 */
#include "game/location/plots/weed_plot_upgrade_tooltip.h"

#include "engine/draw/image.h"
#include "engine/text/text_renderer.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/weed_plot_state.h"
#include "game/gear/equipment_info.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/plots/weed_station_upgrade_button.h"
#include "game/location/stations/station_table.h"
#include "game/location/stations/tooltips.h"

namespace {

constexpr TooltipAnchor::Offsets BesidePlot{{350, 350}, {-350, 350}, {20, 350}, {0, -114}};

}  // namespace

void WeedPlotUpgradeTooltip::Layout(Describe<WeedPlotUpgradeTooltip> d) {
    UpgradeTooltip::Layout(d);
    d.Field("PlantImage", &WeedPlotUpgradeTooltip::plantImage)
        .Field("WeedStationUpgradeButton", &WeedPlotUpgradeTooltip::button)
        .Action("SwapWeedButtonPressed", &WeedPlotUpgradeTooltip::SwapWeedButtonPressed);
}

void WeedPlotUpgradeTooltip::ShowFor(Ref<WeedPlot> plot) {
    HideTooltips(this);
    // The comparison tells OpensOnTap whether this is the plot shown last; the callback brings the
    // same plot back here.
    if (!plot || !OpensOnTap(plot == weedPlot, [this, plot] { ShowFor(plot); })) return;
    weedPlot = plot;
    MoveTo(*plot->UpgradeTooltipAnchor, BesidePlot);
    // Refresh needs a strain, and only an unlocked plot is sure to have one.
    if (!plot->IsUnlocked()) return SayLocked();
    Show();
    Refresh();
}

void WeedPlotUpgradeTooltip::Refresh() {
    auto& strain = weedPlot->weedPlotState().AssignedWeed();
    auto looks = EquipmentInfo::OfItem(strain);
    plantImage->SetSprite(looks ? looks->PlantImage : nullptr);
    // A strain without a setting gets an empty title.
    titleLabel->SetText(strain->Setting() ? Translated(strain->Setting()->ItemName) : "");
    subTitleLabel->SetText(strain->RarityDisplayName());
    button->Refresh(weedPlot);
    ShowDuration(weedPlot->FirstTable()->UsualTrimDuration());
}

void WeedPlotUpgradeTooltip::SwapWeedButtonPressed() { weedPlot->SwapWeed(); }

void WeedPlotUpgradeTooltipCloseArea::TouchStarted(const Touch& touch) {
    TouchableObject::TouchStarted(touch);
    auto tooltip = WeedPlotUpgradeTooltip::Instance();
    // The tooltip itself decides whether a touch beside it closes it.
    if (tooltip && tooltip->ClosesBesideIt()) tooltip->Hide();
}
