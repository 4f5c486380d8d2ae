#pragma once

#include <vector>

#include "game/core/base_non_component.h"

// What one station level costs and brings.
struct BalanceValue : BaseNonComponent {
    double ProductionValue = 0;

    double UpgradeCost() const;

    static void Fields(auto& f) { f("u", &BalanceValue::upgradeCost)("v", &BalanceValue::ProductionValue); }

private:
    double upgradeCost = 0;
};

// One station level, for each product.
struct BalanceValueRow {
    std::vector<BalanceValue> ItemBalances;

    static void Fields(auto& f) { f("b", &BalanceValueRow::ItemBalances); }
};

// The value table of a balance set.
struct BalanceValueSettings {
    std::vector<BalanceValueRow> BalanceValues;

    // Products and levels count from 1; null outside the table.
    Ptr<const BalanceValue> GetFor(int itemNumber, int level) const;

    static void Fields(auto& f) { f("bv", &BalanceValueSettings::BalanceValues); }
};
