#pragma once

#include <map>
#include <set>

#include "bench/weeks/presents.h"

// How somebody plays.
struct Manner {
    bool TakesPresents = true;  // all or none
    // Otherwise he closes what opens, goes to no festival, and levels the first station last.
    bool TakesAdvice = true;
};

// Somebody who comes back for weeks, for short sittings, and plays by taps. He buys what is cheapest, moves
// on when a shop is finished, and gives half of his time to a festival that is open.
class Regular : GameAccess {
public:
    explicit Regular(Manner manner) : manner(manner) {}

    void Sit(double seconds);
    // The same in one shop, without laying the game aside.
    void Stay(double seconds);

    int Purchases = 0;                        // in the main game
    std::map<std::string, double> ShopsDone;  // when each was
    // All buttons of the HUD that he has had so far; gives those that are new.
    std::vector<std::string> LookAtHUD();

    // Cash that the host gave, and the price of the dearest thing that it paid, or of the cheapest there was.
    struct Gift {
        std::string Shop;
        double Cash = 0, Price = 0;
    };
    std::vector<Gift> Gifts;

private:
    // False when there is nothing to do.
    bool Act();
    bool TakePresent();
    bool AnswerPopup();
    bool GoToTheFestivalOrHome();
    bool GoOn();
    bool CollectFromTheShop();

    // What is for sale in the shop, for cash.
    struct Offer {
        double Price = 0;
        std::function<void(double nextPrice)> Buy;
        bool IsLeftForLast = false;
    };
    std::vector<Offer> Offers();
    bool Spend();
    void BuyLevels(StationController& station, double nextPrice);
    void BuyUpgrades(double nextPrice);

    Manner manner;
    Player player;
    Finger finger;
    Presents presents{player};
    int answers = 0;  // to the popups that lie open
    std::set<std::string> buttonsSeen;
};
