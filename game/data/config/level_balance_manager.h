#pragma once

#include "game/core/base_game_manager.h"
#include "game/data/config/level_balance_key.h"

struct BalanceSetSettings;
struct LevelBalanceSettings;

// Gets the balance sets of the locations onto the device.
class LevelBalanceManager : public BaseGameManager<LevelBalanceManager> {
public:
    // Null while the set isn't on the device.
    static Ptr<const BalanceSetSettings> GetBalanceSet(std::string_view setId);
    static Ptr<const LevelBalanceSettings> GetLevelBalance(LevelBalanceKey balanceKey);
};
