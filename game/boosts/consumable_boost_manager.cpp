#include "game/boosts/consumable_boost_manager.h"

#include "game/data/config/consumable_boost_setting.h"
#include "game/data/state/consumable_boost_state.h"
#include "game/data/state/game_state.h"

Ptr<ConsumableBoostState> ConsumableBoostManager::ActiveProfitBoost() {
    for (auto& boost : gameState()->ActiveConsumableBoosts) {
        auto setting = boost->Setting();
        if (setting && setting->BoostType == ConsumableBoostType::ProfitMultiplier)
            return boost->HasStarted ? boost.get() : nullptr;
    }
    return nullptr;
}

float ConsumableBoostManager::ActiveProfitMultiplier() {
    auto boost = ActiveProfitBoost();
    return boost ? std::max(1.f, boost->Setting()->Multiplier) : 1;
}
