#pragma once

#include "game/data/state/saved_record.h"

// A machine or counter of a location that makes one product: how far it is built up.
class ProductStationState : public SavedRecord {
public:
    explicit ProductStationState(int stationId = 0) : StationId(stationId) {}

    int StationId;
    int Level = 0;                           // 0 while it is locked
    std::vector<float> DurationMultipliers;  // of the work time, one for each thing that shortened it
    double ProfitMultiplier = 0;
    int TablesUnlocked = 1;

    static void Fields(auto& f) {
        using S = ProductStationState;
        f("s", &S::StationId)("l", &S::Level)("dms", &S::DurationMultipliers)("pm", &S::ProfitMultiplier);
        f("tu", &S::TablesUnlocked);
    }
};
