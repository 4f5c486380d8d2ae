#pragma once

#include <vector>

struct EquipmentSetting;

// A tally of what each strain has brought.
class TrackedStrainValues {
public:
    struct StrainStat {
        const EquipmentSetting* StrainKey;
        double Value;
    };

    bool CombineStatsByStrain = true;  // else every value is an entry of its own
    std::vector<StrainStat> Stats;

    // Only values above 0 count.
    void AddStrainValue(const EquipmentSetting* key, double value);
    double TotalProduction() const;
    // The first of equals; null while the tally is empty.
    const EquipmentSetting* GetStrainWithMostProduction() const;
    void Clear() { Stats.clear(); }
};
