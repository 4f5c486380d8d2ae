#pragma once

#include "game/core/base_game_manager.h"

// The way to the platform's store, where things cost real money.
class IAPManager : public BaseGameManager<IAPManager> {
public:
    // What the player reads on the button.
    static std::string LocalizedPriceFor(std::string_view productId, double defaultPriceUSD);
    // "$1,499.99"
    static std::string PriceInDollars(double price);
};
