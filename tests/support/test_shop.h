#pragma once

#include "game/core/game_access.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"

class LocationScene;
struct DefaultSettings;
struct EventSetting;

// A shop on the day the player first comes there. A location goes by its id, a festival by its balance.
class TestShop : public GameAccess {
public:
    // Every shop that the game ships: what holds for all is tried in these.
    static std::vector<std::string> All();
    // Those that aren't a player's first.
    static std::vector<std::string> Later();

    // Boots a new game and waits until the shop stands. For a festival the date moves on to its next start.
    explicit TestShop(const std::string& name = "0");
    // In the shop with which something opens, such as &DefaultSettings::ConsultantMinLevel.
    explicit TestShop(int DefaultSettings::*firstShop);

    GrowLocationState& Location() { return *gameState()->CurrentLocationState(); }
    LocationScene& Scene();

    // Opens so many stations.
    void Unlock(int stations);
    // That part, from 0 to 1, of the stations, of their and the plots' levels and of the upgrades; the first
    // station at least.
    void Buy(double part);
    // Everything that the configuration sells here.
    void BuyEverything() { Buy(1); }
    // Opens what has been delivered, and says how many there were.
    int OpenCrates();
    // So many times as many people.
    void Crowd(int times);
    // The speed that a video brings, for the next hours.
    void SpeedUp();

    // The prices of all that the saved game has of the current shop.
    static double Spent();
    // At once, without the journey.
    static void TravelTo(const std::string& locationId);
    // Moves the date on to its next start.
    static const EventSetting& AwaitFestival(const std::string& balanceId);
    // The same, and joins it without going there. Gives its location's id.
    static std::string JoinFestival(const std::string& balanceId);
};
