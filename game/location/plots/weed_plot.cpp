/*
 * Runs one plot: its saved level and strain decide which beds are open, what the sign shows and
 * when the badge appears. Wake collects the beds and subscribes to the game events, and Start
 * calls Initialize, which plants the equipped strain where the plot is owned but not yet growing.
 * Taps lead to the unlock or upgrade tooltip, and a purchase is carried out by BuyStationClicked.
 * Changes go into the WeedPlotState first and the Refresh methods then read it again, so the order
 * of writing and refreshing matters.
 */
#include "game/location/plots/weed_plot.h"

#include "engine/draw/sprite_renderer.h"
#include "engine/sound/sounds.h"
#include "game/core/game_events.h"
#include "game/data/config/rows/level_plot_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/options_state.h"
#include "game/data/state/weed_plot_state.h"
#include "game/gear/equipment_info.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/location/effects/appear.h"
#include "game/location/levels_at_once.h"
#include "game/location/plots/weed_plot_upgrade_tooltip.h"
#include "game/location/stations/station_table.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/tooltip_anchor.h"
#include "game/location/stations/tooltips.h"
#include "game/people/character_wait_line.h"
#include "game/people/worker_base.h"
#include "game/ui/overlay_message.h"
#include "game/ui/transform_toggle.h"

namespace {

Ptr<EquipmentState> EquippedStrain() {
    return EquipmentInventoryManager::EquippedItemStateForSlot(EquipmentType::Strain);
}

}  // namespace

void WeedPlot::Layout(Describe<WeedPlot> d) {
    d.Field("PlotId", &WeedPlot::PlotId)
        .Field("TablesRoot", &WeedPlot::tablesRoot)
        .Field("BadgeRoot", &WeedPlot::BadgeRoot)
        .Field("Sign", &WeedPlot::sign)
        .Field("SignBud", &WeedPlot::signBud)
        .Field("UnlockTooltipAnchor", &WeedPlot::UnlockTooltipAnchor)
        .Field("UpgradeTooltipAnchor", &WeedPlot::UpgradeTooltipAnchor)
        .Field("WorkerWaitLine", &WeedPlot::WorkerWaitLine)
        .Field("WorkerWaitLine2", &WeedPlot::WorkerWaitLine2)
        .Field("IgnoreTouches", &WeedPlot::IgnoreTouches);
}

void WeedPlot::Wake() {
    auto found = tablesRoot->AllBelow<StationTable>(true);
    tables.assign(found.begin(), found.end());
    GameEvents::OnBeforeLocationChange.Add(this, &WeedPlot::GameEvents_OnBeforeLocationChange);
    GameEvents::OnCashChanged.Add(this, &WeedPlot::RefreshBadge);
    GameEvents::OnStationUpgraded.Add(this, &WeedPlot::RefreshBadge);
    GameEvents::OnEquippedItemChange.Add(this, &WeedPlot::GameEvents_OnEquippedItemChange);
}

WeedPlotState& WeedPlot::weedPlotState() const { return LocationState()->FindOrCreateWeedPlot(PlotId); }

void WeedPlot::Initialize(int plotId) {
    // The state is looked up by PlotId, so this comes before anything that reads it.
    PlotId = plotId;
    // This holds for a plot that costs nothing at level 0, or one with a level but no strain yet.
    if (!IsUnlocked() && IsOwned()) PlantEquippedStrain();
    RefreshAll();
}

bool WeedPlot::IsOwned() const { return CurrentLevel() > 0 || weedPlotState().UnlockCost() <= 0; }

void WeedPlot::PlantEquippedStrain() {
    // A level already reached is kept: 0 becomes 1, 4 stays 4.
    weedPlotState().Level = std::max(1, CurrentLevel());
    weedPlotState().SetAssignedWeed(EquippedStrain());
}

bool WeedPlot::IsUnlocked() const { return CurrentLevel() > 0 && weedPlotState().AssignedWeed(); }
int WeedPlot::CurrentLevel() const { return weedPlotState().Level; }

int WeedPlot::NumUnlockedTables() const {
    return int(std::ranges::count_if(tables, [](auto& table) { return table->IsTableUnlocked(); }));
}

Ref<StationTable> WeedPlot::GetTableAtIndex(int index) const {
    return index >= 0 && index < std::ssize(tables) ? tables[size_t(index)] : nullptr;
}

int WeedPlot::NumberOfUpgradeLevels() const {
    WeedPlotState& state = weedPlotState();
    auto next = state.NextLevelPlotSetting();
    return next ? LevelsAtOnce(state, next->Level) : 0;
}

bool WeedPlot::SupportsRole(std::string_view role) const {
    return std::ranges::any_of(tables, [&](auto& table) { return table->SupportsRole(role); });
}

Ref<StationTable> WeedPlot::GetAvailableTable(const WorkerBase& worker) const {
    auto available = GetAvailableTables(worker);
    return available.empty() ? nullptr : available.front();
}

std::vector<Ref<StationTable>> WeedPlot::GetAvailableTables(const WorkerBase& worker) const {
    auto available = tables;
    std::erase_if(available, [&](auto& table) { return !table->HasStandPointAvailable(worker); });
    return available;
}

Vec3 WeedPlot::GetWorkerWaitPosition(const WorkerBase& worker) const {
    // The first line that takes the role wins; a plot without one needs at least one bed, whose
    // standing point is used instead.
    for (auto& line : {WorkerWaitLine, WorkerWaitLine2})
        if (line && line->SupportsRole(worker.WorkerRole())) return line->GetPositionInLine(worker.WorkerId);
    return FirstTable()->StandingPoint()->Position();
}

void WeedPlot::ReleaseLinePosition(const WorkerBase& worker) {
    // Both lines are told, whatever the worker's role, so no place stays held under his id.
    for (auto& line : {WorkerWaitLine, WorkerWaitLine2})
        if (line) line->ReleasePosition(worker.WorkerId);
}

void WeedPlot::Tapped(const Touch&) {
    if (IgnoreTouches) return;
    Squeeze(sign->object());
    if (IsTooltipOfThisHand()) return;
    // A plot that is owned but not unlocked lacks a strain or its first level, so a tap tries the
    // planting again.
    if (IsUnlocked())
        ShowUpgradeBubble();
    else if (IsOwned())
        Initialize(PlotId);
    else
        ShowUnlockTooltip();
}

void WeedPlot::ShowUnlockTooltip() { StationUnlockTooltip::Instance()->ShowFor(Ref<WeedPlot>(this)); }
void WeedPlot::HideUnlockTooltip() { StationUnlockTooltip::Instance()->Hide(); }
void WeedPlot::ShowUpgradeBubble() { WeedPlotUpgradeTooltip::Instance()->ShowFor(this); }

// The tooltip is shared by the plots, so this closes it whichever plot it shows.
void WeedPlot::HideUpgradeBubble() {
    auto tooltip = WeedPlotUpgradeTooltip::Instance();
    if (tooltip && tooltip->IsShowing()) tooltip->Hide();
}

void WeedPlot::BuyStationClicked() {
    // Payment comes first: if the cash can't be deducted, nothing else has changed.
    if (!LocationState()->DeductCash(weedPlotState().UnlockCost()))
        return overlayMessage()->Show(Language::Lookup("cannot-afford", "Cannot afford"));
    HideUnlockTooltip();
    // Planting writes the level and strain that RefreshTables reads; the event after it also
    // refreshes the badge, through the handler added in Wake.
    PlantEquippedStrain();
    RefreshTables(false, true);
    GameEvents::Trigger_OnStationUpgraded();
    sounds().Play("Plant-Planted");
}

void WeedPlot::AssignWeedState(Ptr<const EquipmentState> weed) {
    weedPlotState().SetAssignedWeed(weed);
    RefreshAll();
}

void WeedPlot::RefreshAll() {
    RefreshTables(false, false);
    RefreshBadge();
}

void WeedPlot::RefreshTables(bool fromUpgrade, bool fromBuy) {
    // A plot that isn't unlocked opens no bed, whatever TablesUnlocked says. With 3 unlocked, the
    // beds at index 0 to 2 open.
    int unlocked = IsUnlocked() ? weedPlotState().TablesUnlocked : 0;
    for (int i = 0; i < int(tables.size()); ++i)
        tables[size_t(i)]->InitAsWeedTable(*this, i < unlocked, fromUpgrade, fromBuy && unlocked > 0);
    RefreshSign();
}

void WeedPlot::RefreshSign() {
    // The sign goes by level alone, so a plot without a strain can read Active and show no bud.
    sign->Show(CurrentLevel() > 0 ? "Active" : "Locked");
    auto looks = EquipmentInfo::OfItem(weedPlotState().AssignedWeed());
    signBud->SetSprite(looks ? looks->BudImage : nullptr);
}

void WeedPlot::RefreshBadge() { BadgeRoot->SetActive(ShowsBadge()); }

bool WeedPlot::ShowsBadge() const {
    if (IgnoreTouches) return false;
    WeedPlotState& state = weedPlotState();
    double cash = LocationState()->Cash();
    // Three cases: a plot at level 0 shows the badge once its price is covered, one with a level
    // but no strain shows it regardless of cash, and a growing one shows it when cash covers the
    // next batch of levels.
    if (state.Level <= 0) return cash >= state.UnlockCost();
    if (!state.AssignedWeed()) return true;
    return !state.MaxLevelReached() && cash >= state.GetUpgradePriceForNextLevels(NumberOfUpgradeLevels());
}

void WeedPlot::GameEvents_OnEquippedItemChange() {
    auto equipped = EquippedStrain();
    auto& planted = weedPlotState().AssignedWeed();
    // Same key and rarity means that the plot already grows this strain, so an open tooltip is
    // left alone.
    if (!equipped || (planted && planted->Key == equipped->Key && planted->Rarity == equipped->Rarity))
        return;
    // A locked plot stores the strain too, but stays locked while its level is 0.
    AssignWeedState(equipped);
    HideUpgradeBubble();
}

// From here on, what it hears of would be the next location's.
void WeedPlot::GameEvents_OnBeforeLocationChange() {
    HideUpgradeBubble();
    object().Destroy();
}
