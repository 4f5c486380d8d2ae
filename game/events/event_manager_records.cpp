/*
 * Clears the saved game of what finished events leave behind. The cleanup gathers the ids of
 * events from several places in the game state, removes those that are stale or have no state, and
 * then thins out the trophies. Removing an event takes its state, its location, its timers and the
 * items that belong to it alone.
 */
#include "game/core/timer_manager.h"
#include "game/data/config/event_trophy_type.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_completed_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/data/state/lost_for_good.h"
#include "game/events/event_manager.h"
#include "game/gear/consultant_manager.h"

namespace {

// While the settings still know the event, it must be over with no rewards waiting. Otherwise only
// its key and start time are left to judge by.
bool IsStale(const EventState& event) {
    if (event.eventSetting()) return event.HasEventEnded() && !event.HasUncollectedRewards();
    return IsLostForGood(event.Key, event.StartedTimestamp);
}

// Events that have left a record, a location or the timer of a consultant in the saved game.
std::vector<std::string> SavedEventIds(const GameState& game) {
    // The ids are copied out before anything is removed, because RemoveEventState erases from the
    // very maps that are walked here. An id can be listed twice, by its state and by a timer.
    std::vector<std::string> ids;
    for (auto& [id, event] : game.AllEventState) ids.push_back(id);
    for (auto& [id, location] : game.AllGrowLocationsState)
        if (EventManager::IsEventId(id) && !game.FindEventState(id)) ids.push_back(id);
    // The id is whatever stands before the underscore and the timer's name, so "abc_" followed by
    // OfferTimer gives "abc".
    for (auto& [timer, left] : game.CountdownTimers)
        if (size_t end = timer.find(std::string("_") + ConsultantManager::OfferTimer); end != timer.npos)
            ids.push_back(timer.substr(0, end));
    return ids;
}

void KeepBestTrophyOfEachEvent(std::vector<Shared<EventCompletedState>>& trophies) {
    OrderedMap<std::string, Shared<EventCompletedState>> best;
    for (auto& trophy : trophies) {
        // A new key starts with an empty entry, which the first trophy fills. Later ones must rank
        // strictly higher: with ranks 1, 3 and 3, the second is kept.
        auto& kept = best[trophy->Key];
        if (!kept ||
            EventTrophyType::GetOrder(trophy->RewardType) > EventTrophyType::GetOrder(kept->RewardType))
            kept = trophy;
    }
    // Compares the pointers and not the ranks, so that of equal trophies just one survives.
    std::erase_if(trophies, [&](auto& trophy) { return trophy != best[trophy->Key]; });
}

}  // namespace

// The key is taken by value, so it outlives the record being erased even if the caller's string
// was part of it.
void EventManager::RemoveEventState(std::string key) {
    GameState& game = *gameState();
    game.AllEventState.erase(key);
    game.AllTournamentState.erase(key);
    game.RemoveLocationState(key);
    TimerManager::RemoveTimer(ConsultantManager::OfferCooldownTimerKey(key));
    // The state is already erased, so a temporary one is built from the key just to form the
    // timer's name.
    TimerManager::RemoveTimer(EventState(key).EventOfferInterstitialTimerId());
    if (game.InventoryState.IsNull()) return;
    for (const ConsumableBoostSetting& boost : gameSettingsManager()->Settings().ConsumableBoosts)
        if (boost.LocationLimited == key) InventoryManager::RemoveItem(boost.Key);
    if (auto event = gameSettingsManager()->FindEvent(key)) RemoveAllEventCardInventory(*event);
}

void EventManager::RemoveAllEventCardInventory(const EventSetting& event) {
    if (!event.IsCardBasedEvent()) return;
    for (const StoreChestSetting& chest : event.BalanceSettings()->StoreEventChests)
        InventoryManager::RemoveItem(chest.Key);
}

// The shop that the player stands in is never taken from under him.
void EventManager::CleanupEventStateData() {
    auto game = gameState();
    if (!game) return;
    for (const std::string& id : SavedEventIds(*game)) {
        auto event = game->FindEventState(id);
        if (id != game->CurrentLocationId && (!event || IsStale(*event))) RemoveEventState(id);
    }
    KeepBestTrophyOfEachEvent(game->AllEventCompletedState);
}
