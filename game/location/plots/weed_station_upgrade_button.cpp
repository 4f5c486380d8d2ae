/*
 * Sells the next level of a plot for the location's cash. Refresh takes the plot and passes on to
 * RefreshPrice, which sets the label and ends in RefreshCanAfford; while the button is enabled, a
 * change of cash takes the same path. DoUpgrade pays first, then raises the level, and only then
 * tells the tooltip and the other listeners.
 */
#include "game/location/plots/weed_station_upgrade_button.h"

#include "engine/sound/sounds.h"
#include "engine/text/text_renderer.h"
#include "engine/ui/button.h"
#include "game/core/core_extensions.h"
#include "game/core/game_events.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/weed_plot_state.h"
#include "game/gear/equipment_info.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/plots/weed_plot_upgrade_tooltip.h"
#include "game/ui/hud/toast.h"

void WeedStationUpgradeButton::Layout(Describe<WeedStationUpgradeButton> d) {
    using W = WeedStationUpgradeButton;
    UpgradeButton::Layout(d);
    d.Field("Button", &W::button)
        .Field("HideWhenMaxed", &W::hideWhenMaxed)
        .Action("DoUpgrade", &W::DoUpgrade);
}

void WeedStationUpgradeButton::OnEnable() {
    GameEvents::OnCashChanged.Add(this, &WeedStationUpgradeButton::RefreshPrice);
}

void WeedStationUpgradeButton::OnDisable() { GameEvents::OnCashChanged.RemoveAll(this); }

bool WeedStationUpgradeButton::HasLevelsLeft() const {
    return weedPlot && !weedPlot->weedPlotState().MaxLevelReached();
}

// A null plot keeps the one from an earlier call, so the tooltip can ask for a refresh without
// knowing the plot.
void WeedStationUpgradeButton::Refresh(Ref<WeedPlot> plot) {
    if (plot) weedPlot = plot;
    RefreshPrice();
    for (auto& one : hideWhenMaxed) one->SetActive(HasLevelsLeft());
}

void WeedStationUpgradeButton::RefreshPrice() {
    // Before a plot is given there is no price to show, but the button's state is still set below.
    if (weedPlot) {
        upgradeCost = weedPlot->weedPlotState().GetUpgradePriceForNextLevels(1);
        costLabel->SetText(HasLevelsLeft() ? CoreExtensions::Readable(upgradeCost)
                                           : Language::Lookup("maxed-capital", "MAXED"));
    }
    RefreshCanAfford();
}

void WeedStationUpgradeButton::RefreshCanAfford() {
    button->SetInteractable(CanBuy());
    ShowFace();
}

void WeedStationUpgradeButton::DoUpgrade() {
    if (!HasLevelsLeft()) return;
    WeedPlotState& state = weedPlot->weedPlotState();
    // Paying comes before any change to the plot, so a refused payment leaves the level and the
    // counters as they were.
    if (!LocationState()->DeductCash(state.GetUpgradePriceForNextLevels(1))) return;
    // Not each level opens a bed, so the count from before is kept to compare: 2 beds that become
    // 3 bring the toast, 2 that stay 2 don't.
    int beds = state.TablesUnlocked;
    state.AddLevel();
    if (state.TablesUnlocked > beds) OpenNewBed();
    sounds().Play("Milestone-Reached");
    ++gameState()->TotalTablesUpgraded;
    sounds().Play("UpgradeItem");
    DOPlay_Animation(button->object(), object().Position());
    GetAbove<WeedPlotUpgradeTooltip>()->Refresh();
    GameEvents::Trigger_OnStationUpgraded();
}

void WeedStationUpgradeButton::OpenNewBed() {
    weedPlot->RefreshTables(true, false);
    auto looks = EquipmentInfo::OfItem(weedPlot->weedPlotState().AssignedWeed());
    ToastManager::Instance()->CreateToast(looks ? looks->Icon : nullptr,
                                          Language::Lookup("new-plot", "New Plot Unlocked!"));
}
