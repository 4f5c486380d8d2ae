#pragma once

#include "engine/data/shared.h"
#include "game/core/base_game_manager.h"

class ConsumableBoostState;
struct ConsumableBoostSetting;

// The boosts that the player has bought or won. Instant income pays at once; those for profit wait in a queue
// and run one after another. Growth boosts would do nothing, so nobody can spend anything on one.
class ConsumableBoostManager : public BaseGameManager<ConsumableBoostManager> {
public:
    // The profit boosts in their order, without those that the configuration no longer knows.
    static std::vector<Shared<ConsumableBoostState>> Queue();
    // The one running now.
    static Ptr<ConsumableBoostState> ActiveProfitBoost();
    // What it makes of every sale; 1 without one.
    static float ActiveProfitMultiplier();

    // An instant income pays the cash that the player was shown, by default what it is worth now.
    using Cash = std::optional<double>;

    // For its own price, unless one above 0 is given. False, and nothing changed, when gems are missing.
    static bool BuyBoost(const ConsumableBoostSetting& boost, int gemOverride = 0, Cash cash = {});
    // Takes one from the inventory. False when it holds none.
    static bool UseHeldBoost(const ConsumableBoostSetting& boost, Cash cash = {});
    // One that is in the queue already gets longer.
    static void ActivateBoost(const ConsumableBoostSetting& boost, Cash cash = {});
    static void ActivateNextProfitBoost();

    void Update();

private:
    static void PayIncome(double cash);
    static void Enqueue(const ConsumableBoostSetting& boost);
    static void EndExpiredBoost();
};
