/*
 * Raises a value by a tenth per point of the location's modifier: at 2, 100 becomes 120. Zero,
 * negative or no location changes nothing.
 */
#include "game/data/config/balance_modifier.h"

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_settings.h"

float CurrentBalanceModifier() {
    auto location = GameAccess::gameSettingsManager()->CurrentLocationSettings();
    return location ? location->BalanceModifier : 0;
}

double WithBalanceModifier(double value) {
    float modifier = CurrentBalanceModifier();
    return modifier > 0 ? value * (modifier / 10 + 1) : value;
}
