/*
 * Registers the components that keep the game's state, its saving, its income and its inventory,
 * all through one function.
 */
#include "game/components.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/income_tracker.h"
#include "game/data/state/inventory_manager.h"

void RegisterStateComponents() {
    RegisterComponent<GameStateManager>();
    RegisterComponent<GameStateSaveManager>();
    RegisterComponent<IncomeTracker>();
    RegisterComponent<InventoryManager>();
}
