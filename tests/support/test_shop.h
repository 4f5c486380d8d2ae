#pragma once

#include "game/core/game_access.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"

class LocationScene;

// The first shop of a new game, as players get it.
class TestShop : public GameAccess {
public:
    // Boots the game and waits until the shop stands.
    TestShop();

    GrowLocationState& Location() { return *gameState()->CurrentLocationState(); }
    LocationScene& Scene();

    // Opens so many stations.
    void Unlock(int stations);
    // Everything that the configuration sells here.
    void BuyEverything();
    // So many times as many people.
    void Crowd(int times);
};
