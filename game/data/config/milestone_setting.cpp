/*
 * Gathers a milestone's two optional boosts: AllBoosts drops those without a type or a positive
 * effect, while HasBoost compares the type alone.
 */
#include "game/data/config/milestone_setting.h"

std::vector<Booster> MilestoneSetting::AllBoosts() const {
    std::vector<Booster> boosts;
    for (const auto& boost : {Boost, Boost2})
        if (boost && boost->BoosterType != BoosterTypes::None && boost->BoosterEffect > 0)
            boosts.push_back(*boost);
    return boosts;
}

bool MilestoneSetting::HasBoost(BoosterTypes type) const {
    return (Boost && Boost->BoosterType == type) || (Boost2 && Boost2->BoosterType == type);
}
