#pragma once

#include "game/core/game_access.h"

class OrderedProductInfo;

// What customers and vehicles pay, unit by unit.
class Sale : public GameAccess {
public:
    // For a unit of that value, before it is made a whole amount. The reasons for a better price add up.
    static double PriceOf(double value, bool isPerfect);
    // One unit of the product is handed over and paid for. Gives what it brought.
    static double Sell(OrderedProductInfo& product);
};
