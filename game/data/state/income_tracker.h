#pragma once

#include "game/core/base_game_manager.h"

// Measures what each location earns a second, from the sales while the player is there. Income for time away,
// and every price told in time, goes by it.
class IncomeTracker : public BaseGameManager<IncomeTracker> {
public:
    static double LocationProfitPerSecond(const GrowLocationState& location);
    // Where the player is.
    static double ProfitPerSecond();
    // In seconds; endless while nothing is earned.
    static float PredictTimeToEarnIncome(double amount);

    // The shop where the player is has opened: what was measured earlier gets its limit, and time counts from
    // the first sale. Before that nobody could have bought yet.
    static void OnArrival();
    // Something was sold for that where the player is. No other income counts.
    static void OnSale(double price);
    // The best station may do more now.
    void OnStationUpgraded();

    void Start();
    void OnDestroy();

private:
    // The next sale finds it anew.
    void ForgetCap();
};
