/*
 * Reads a plot's levels from the current location's balance and moves the plot up through them.
 * Level selects the current and the next row, while prices and affordability walk level numbers
 * one by one. AddLevel puts a row's effect into the saved fields; cash is read here but not taken.
 */
#include "game/data/state/weed_plot_state.h"

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"

namespace {

Ptr<const LevelPlotSetting> RowAt(const Rows<LevelPlotSetting>& rows, int level) {
    auto row = std::ranges::find(rows, level, &LevelPlotSetting::Level);
    return row == rows.end() ? nullptr : *row;
}

}  // namespace

void WeedPlotState::SetAssignedWeed(Ptr<const EquipmentState> weed) {
    // Null empties the plot. Later changes to the given item don't reach the copy.
    _AssignedWeed = weed ? std::make_shared<EquipmentState>(*weed) : nullptr;
}

double WeedPlotState::UnlockCost() const {
    for (auto* row : AllPlotLevelSettings())
        if (row->UpgradeType == PlotUpgradeTypes::Unlock) return row->Cost;
    return 0;
}

Rows<LevelPlotSetting> WeedPlotState::AllPlotLevelSettings() const {
    auto balance = gameSettingsManager()->CurrentLocationBalanceSetting();
    if (!balance) return {};
    auto rows = balance->PlotSettings;
    // This filters a copy of the list, so the balance keeps its rows for the other plots.
    std::erase_if(rows, [this](auto* row) { return row->PlotId != PlotId; });
    return rows;
}

Ptr<const LevelPlotSetting> WeedPlotState::CurrentLevelPlotSetting() const {
    Ptr<const LevelPlotSetting> current;
    // The last match wins, so the rows have to be in ascending order. With rows for levels 1, 2
    // and 5, Level 3 gives row 2.
    for (auto* row : AllPlotLevelSettings())
        if (row->Level <= Level) current = row;
    return current;
}

Ptr<const LevelPlotSetting> WeedPlotState::NextLevelPlotSetting() const {
    // Gaps are skipped: in the same example Level 3 gives row 5.
    for (auto* row : AllPlotLevelSettings())
        if (row->Level > Level) return row;
    return nullptr;
}

int WeedPlotState::MaxLevel() const {
    int highest = 0;
    for (auto* row : AllPlotLevelSettings()) highest = std::max(highest, row->Level);
    return highest;
}

bool WeedPlotState::MaxLevelReached() const { return !NextLevelPlotSetting(); }

// The row of the present level counts too: one level costs two rows.
double WeedPlotState::GetUpgradePriceForNextLevels(int levels) const {
    if (levels <= 0) return 0;
    auto rows = AllPlotLevelSettings();
    double price = 0;
    for (int level = Level; level <= Level + levels; ++level)
        if (auto row = RowAt(rows, level)) price += row->Cost;
    return price;
}

int WeedPlotState::CountUpgradesCanAfford(int atMost) const {
    if (MaxLevelReached()) return 0;
    auto rows = AllPlotLevelSettings();
    double cash = gameState()->CurrentLocationState()->Cash();
    int count = 0;
    for (int level = Level + 1; cash > 0 && count < atMost; ++level) {
        auto row = RowAt(rows, level);
        // Unlike the price above, the count ends at the first level without a row.
        if (!row) break;
        cash -= row->Cost;
        // With cash of 100 and costs of 60 and 50, 40 is left and then -10: the count is 1 and the
        // loop ends.
        if (cash >= 0) ++count;
    }
    return count;
}

bool WeedPlotState::AddLevel() {
    if (MaxLevelReached()) return false;
    ++Level;
    auto row = RowAt(AllPlotLevelSettings(), Level);
    // Level stays raised even then; false says that no effect was applied.
    if (!row) return false;
    if (row->UpgradeType == PlotUpgradeTypes::ProfitMutliplier) ProfitMultiplier += row->Value;
    if (row->UpgradeType == PlotUpgradeTypes::AddTable) ++TablesUnlocked;
    return true;
}

void WeedPlotState::AddLevels(int levels) {
    while (levels-- > 0) AddLevel();
}
