#pragma once

#include "game/data/state/equipment_state.h"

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
};
