#pragma once

#include <limits>

#include "game/data/config/rows.h"
#include "game/data/state/equipment_state.h"

struct LevelPlotSetting;

// A plot of a location: what grows there and how far it is built up. The first plot is open from the start.
class WeedPlotState : public SavedRecord {
public:
    explicit WeedPlotState(int plotId = 0) : PlotId(plotId), Level(plotId == 1 ? 1 : 0) {}

    int PlotId;
    Shared<EquipmentState> _AssignedWeed;  // a copy of its own, good after the item has left the inventory
    int Level;                             // 0 while it is locked
    int TablesUnlocked = 1;
    float ProfitMultiplier = 0;

    static void Fields(auto& f) {
        using S = WeedPlotState;
        f("p", &S::PlotId)("aw", &S::_AssignedWeed)("l", &S::Level)("tu", &S::TablesUnlocked);
        f("pm", &S::ProfitMultiplier);
    }

    const Shared<EquipmentState>& AssignedWeed() const { return _AssignedWeed; }
    void SetAssignedWeed(Ptr<const EquipmentState> weed);

    bool IsUnlocked() const { return Level > 0; }
    double UnlockCost() const;

    // The plot's levels at the current location.
    Rows<LevelPlotSetting> AllPlotLevelSettings() const;
    Ptr<const LevelPlotSetting> CurrentLevelPlotSetting() const;
    Ptr<const LevelPlotSetting> NextLevelPlotSetting() const;
    int MaxLevel() const;
    bool MaxLevelReached() const;

    double GetUpgradePriceForNextLevels(int levels) const;
    int CountUpgradesCanAfford(int atMost = std::numeric_limits<int>::max()) const;

    // True when the new level has a row, whose effect the plot then has.
    bool AddLevel();
    void AddLevels(int levels);
};
