#pragma once

#include "tools/content/shop_source.h"

// A player who works through a shop, buying what pays off soonest. Prints when each step is reached, so that
// its curves can be tuned without playing.
class ShopPlay {
public:
    explicit ShopPlay(const ShopSource& shop);

    // The seconds until every station has its last level.
    double Run();

private:
    struct Station {
        int Level = 0, Tables = 1;
        double Profit = 0, Pace = 1;  // factors of its price and of its work time
    };
    struct Purchase {
        enum { Nothing, Level, Upgrade } Kind = Nothing;
        int Index = 0;
        double Cost = 0;
    };

    double Income() const;
    std::vector<Purchase> Offers() const;
    Purchase Best();
    void Buy(const Purchase& purchase);
    void Apply(const UpgradeSource& upgrade);
    void Report(const Purchase& purchase) const;
    bool Finished() const;

    const ShopSource& shop;
    std::vector<Station> stations;
    std::vector<bool> upgraded;
    StartSource staff;
    double allProfit = 0, walkSpeed = 1, largerOrders = 0;
    double cash = 0, time = 0;
};
