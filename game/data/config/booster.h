#pragma once

#include <string>

enum class BoosterTypes {
    None,
    Duration,
    Production,
    AddWorker,
    ConveyorSpeed,
    CustomerRate,
    CustomerSpeed,
    SweeperSpeed,
    Profit,
    UpgradeCost,
    TapProduction,
    AddSweeper,
    SuperTap,
    VIPCustomers,
    SuperBuds,
    AddTable
};

// One effect of a station milestone.
struct Booster {
    BoosterTypes BoosterType = BoosterTypes::None;
    float BoosterEffect = 0;

    // What the player gets, as in "+1 Worker".
    std::string ToReadable() const;

    static void Fields(auto& f) { f("t", &Booster::BoosterType)("e", &Booster::BoosterEffect); }
};
