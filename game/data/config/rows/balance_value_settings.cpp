/*
 * Finds a balance value by product and level, and scales its upgrade cost.
 */
#include "game/data/config/rows/balance_value_settings.h"

#include "game/data/config/balance_modifier.h"

double BalanceValue::UpgradeCost() const {
    float modifier = CurrentBalanceModifier();
    // A modifier of 0 or less leaves the cost unchanged, so it can't make upgrades free or
    // negative.
    return modifier > 0 ? upgradeCost * modifier : upgradeCost;
}

Ptr<const BalanceValue> BalanceValueSettings::GetFor(int itemNumber, int level) const {
    if (level < 1 || level > std::ssize(BalanceValues)) return nullptr;
    const auto& items = BalanceValues[level - 1].ItemBalances;
    return itemNumber < 1 || itemNumber > std::ssize(items) ? nullptr : &items[itemNumber - 1];
}
