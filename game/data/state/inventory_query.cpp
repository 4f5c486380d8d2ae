/*
 * Picks the boosts that the player holds and can use at a location, and counts them by type. An
 * event with its own balance offers the boosts of that balance; other places use the general
 * settings.
 */
#include "game/data/state/inventory_query.h"

#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"

Rows<ConsumableBoostSetting> InventoryQuery::HeldBoosts(std::string_view locationId) {
    if (locationId.empty()) locationId = gameState()->CurrentLocationId;
    auto event = EventManager::IsEventId(locationId) ? gameSettingsManager()->FindEvent(locationId) : nullptr;
    // Stays null for an event without a row or balance, which then falls back to the general
    // boosts.
    auto balance = event ? event->BalanceSettings() : nullptr;

    Rows<ConsumableBoostSetting> held;
    for (auto& boost :
         balance ? balance->EventStoreBoosts : gameSettingsManager()->Settings().ConsumableBoosts) {
        // An event's own boosts all belong there, so their location limit isn't looked at.
        bool isForHere = balance || boost.LocationLimited.empty() || boost.LocationLimited == locationId;
        // Points into the configuration's rows, so the result is good only as long as those are.
        if (isForHere && InventoryManager::HasItem(boost.Key, 1)) held.push_back(&boost);
    }
    return held;
}

int InventoryQuery::CountBoostsByType(ConsumableBoostType boostType, std::string_view locationId) {
    int count = 0;
    // Adds up items, not rows: 2 of one boost and 3 of another make 5.
    for (auto boost : HeldBoosts(locationId))
        if (boost->BoostType == boostType) count += InventoryManager::CountItem(boost->Key);
    return count;
}
