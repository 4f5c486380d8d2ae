#pragma once

#include "game/core/coroutine_manager.h"
#include "game/core/time_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/loading/level_balance_manager.h"
#include "game/data/config/texts/label_data_load_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/grow_location_state.h"
#include "tests/support/game_test.h"

// A small game of a few places and one event, on whatever device the services stand for. In each place the
// stations 11 and 12 make the products 1 and 2; level n of product p costs 10np and brings 2np.
class SmallGame : public GameAccess {
public:
    SmallGame();
    ~SmallGame();

    // Further tables, and further members of the defaults, each with a comma before it.
    void Configure(const std::string& tables = "", const std::string& defaults = "");
    // A live event whose shop works like the others. The further members begin with a comma.
    void AddEvent(const std::string& id, int64_t start, int days, const std::string& balance = "");
    std::string eventTables;  // more of the main document beside the events

private:
    std::string events;
};

// A test of what a player owns.
class PlayerTest : public GameTest, protected SmallGame {
protected:
    // A new game, live.
    GameState& Begin() {
        GameStateManager::SetState(std::make_shared<GameState>());
        gameState()->LoadDefaults();
        gameState()->TrackedTs = StartTime;
        return *gameState();
    }
    GrowLocationState& Here() { return *gameState()->CurrentLocationState(); }
    ProductStationState& Station(int stationId) {
        return Here().FindOrCreateProductStationState(
            *gameSettingsManager()->CurrentLocationBalanceSetting()->FindStationById(stationId));
    }
};
