/*
 * Answers null to each lookup, so callers must cope without balance data.
 */
#include "game/data/config/level_balance_manager.h"

Ptr<const BalanceSetSettings> LevelBalanceManager::GetBalanceSet(std::string_view) { return nullptr; }
Ptr<const LevelBalanceSettings> LevelBalanceManager::GetLevelBalance(LevelBalanceKey) { return nullptr; }
