#pragma once

#include <limits>

#include "game/data/config/rows.h"
#include "game/data/state/saved_record.h"

struct MilestoneSetting;
struct ProductStationSetting;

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

    // Its row in the current location's balance, as all numbers below: stations are only built up while the
    // player is there.
    Ptr<const ProductStationSetting> productStationSetting() const;
    int ProductId() const;

    // Seconds of work for one unit, and its value, both before gear and boosts.
    double Duration() const;
    double Production() const;

    // Levels that bring something extra. The first is where a station begins and doesn't count.
    Rows<MilestoneSetting> MilestoneSettings() const;
    int TotalMilestones() const;
    int NumMilestonesCompleted() const;
    Ptr<const MilestoneSetting> CurrentLevelMilestone() const;
    Ptr<const MilestoneSetting> NextLevelMilestone() const;
    // From the last milestone to the next, 0 to 1; of the station's own level when none is given.
    float GetNextLevelUpgradeProgress(int currentLevel = -1) const;
    int MaxLevel() const;
    bool MaxLevelReached() const;

    double GetUpgradePriceForNextLevels(int levels) const;
    double GetNextMilestoneUpgradePrice() const;
    int CountUpgradesCanAfford(int atMost = std::numeric_limits<int>::max()) const;

    // True when the new level is a milestone, whose effects the station then has.
    bool AddLevel();
    void AddLevels(int levels);
};
