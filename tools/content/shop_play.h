#pragma once

#include "tools/content/shop_source.h"

// A player who takes nothing that is free, no video, gear or boost, and works through a shop, buying what is
// cheapest. He comes three times a day for ten minutes, and is paid for the time in between. Prints when each
// step is reached, so that the shop's curves can be tuned without playing. The bench plays the real game as
// he does, and as somebody who takes everything.
class ShopPlay {
public:
    static constexpr int SittingsADay = 3;
    static constexpr double SittingSeconds = 10 * 60;

    // `secondsPaidAway` is the most that one absence earns.
    ShopPlay(const ShopSource& shop, double secondsPaidAway);

    // The number of sittings until every station has its last level.
    int Run();
    // "day 2, sitting 1, 4:05"
    std::string Now() const;
    // After the run, with the upgrades that were left over: what the bench measures in the real shop.
    double IncomeWithEverything() const;

private:
    struct Station {
        int Level = 0, Tables = 1;
        double Profit = 0, Pace = 1;  // factors of its price and of its work time
    };
    struct Purchase {
        enum { Nothing, Level, Upgrade, Plot } Kind = Nothing;
        int Index = 0;
        double Cost = 0;
    };

    // What one piece comes to, over all that customers order.
    struct MeanPiece {
        double Price = 0, Making = 0;
        double ByWaiters = 0, WaitersMaking = 0;  // their share of the pieces, and of the seconds
        double ByChefs = 0, ChefsMaking = 0;
        double MostByMachines = 1e9;  // pieces a second
    };

    MeanPiece Mean() const;
    double Income() const;
    double BudsASecond() const;
    void SaveUpFor(double cost);
    std::vector<Purchase> Offers() const;
    void Buy(const Purchase& purchase);
    void Apply(const UpgradeSource& upgrade);
    void Report(const Purchase& purchase) const;
    bool Finished() const;

    const ShopSource& shop;
    std::vector<Station> stations;
    std::vector<bool> upgraded;
    std::vector<int> plotLevels;
    StartSource staff;
    double allProfit = 0, walkSpeed = 1, trimPace = 1, largerOrders = 0;
    double secondsPaidAway;
    double cash = 0;
    double leftToBuild = 0;  // the price of all stations and levels that are missing
    int sitting = 0;         // counts from 0
    double time = 0;         // within it
};
