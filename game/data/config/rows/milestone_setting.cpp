/*
 * Filters a milestone's boosts and reads what a plot milestone drops.
 */
#include "game/data/config/rows/milestone_setting.h"

#include "engine/data/numbers.h"

std::vector<Booster> MilestoneSetting::AllBoosts() const {
    std::vector<Booster> boosts;
    // Keeps the order, Boost before Boost2; one with an effect of 0 is left out.
    for (const auto& boost : {Boost, Boost2})
        if (boost && boost->BoosterType != BoosterTypes::None && boost->BoosterEffect > 0)
            boosts.push_back(*boost);
    return boosts;
}

bool MilestoneSetting::HasBoost(BoosterTypes type) const {
    return (Boost && Boost->BoosterType == type) || (Boost2 && Boost2->BoosterType == type);
}

int PlotMilestoneSetting::DropValue() const {
    // A loot table counts as one drop whatever the text says; otherwise unreadable text gives 0.
    return MilestoneDropType == MilestoneDropTypes::LootTable ? 1 : ParseNumber<int>(dropValue).value_or(0);
}
