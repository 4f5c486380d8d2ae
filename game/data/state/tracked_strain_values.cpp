/*
 * Tallies value per strain, merging repeats into one entry or appending each, and works out the
 * total and the leader from that list on demand.
 */
#include "game/data/state/tracked_strain_values.h"

#include <algorithm>

void TrackedStrainValues::AddStrainValue(const EquipmentSetting* key, double value) {
    // The negated test drops NaN along with 0 and negatives.
    if (!(value > 0)) return;
    auto known = std::ranges::find(Stats, key, &StrainStat::StrainKey);
    if (CombineStatsByStrain && known != Stats.end())
        known->Value += value;
    else
        Stats.push_back({key, value});
}

double TrackedStrainValues::TotalProduction() const {
    double total = 0;
    for (const StrainStat& stat : Stats) total += stat.Value;
    return total;
}

const EquipmentSetting* TrackedStrainValues::GetStrainWithMostProduction() const {
    return Stats.empty() ? nullptr : std::ranges::max_element(Stats, {}, &StrainStat::Value)->StrainKey;
}
