/*
 * Works out how much faster time away earns and how many seconds of it count, from gear,
 * improvements and the default settings.
 */
#include "game/data/state/idle_income_manager.h"

#include "game/data/config/default_settings.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/meta/active_equipment_manager.h"

double IdleIncomeManager::IncomeSpeed() {
    float gear = ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::OfflineEarnSpeed);
    float improvement = gameState()->improvementModifiersState().OfflineEarningIncrease;
    // An improvement modifier is 0 until something sets it, and would wipe out the income as a
    // plain factor. Gear at 2 with no improvement gives 2 * 1 = 2.
    return std::max(1.f, gear) * std::max(1.f, improvement);
}

double IdleIncomeManager::MaxIncomeSeconds() {
    float improvement = gameState()->improvementModifiersState().OfflineTimeIncrease;
    return defaultSettings()->MaxSecondsIdleIncome * GameStateQuery::GetStrainOfflineEarnMaxMultiplier() *
           std::max(1.f, improvement);
}
