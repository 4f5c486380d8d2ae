#include "game/events/event_manager.h"

#include "game/data/config/event_setting.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/travel/travel_manager.h"

bool EventManager::IsLocationCardEvent(std::string_view locationId) {
    if (!IsEventId(locationId)) return false;
    auto event = gameSettingsManager()->FindEvent(locationId);
    return event && event->IsCardBasedEvent();
}

bool EventManager::IsCurrentLocationEvent() {
    auto game = gameState();
    return game && IsEventId(game->CurrentLocationId);
}

Ptr<const EventSetting> EventManager::CurrentLocationEventSetting() {
    if (!IsCurrentLocationEvent()) return nullptr;
    return gameSettingsManager()->FindEvent(gameState()->CurrentLocationId);
}

Ptr<EventState> EventManager::CurrentLocationEventState() {
    return IsCurrentLocationEvent() ? gameState()->FindOrCreateEventState(gameState()->CurrentLocationId)
                                    : nullptr;
}

bool EventManager::IsCurrentLocationCardEvent() {
    auto event = CurrentLocationEventSetting();
    return event && event->IsCardBasedEvent();
}

Ptr<EventState> EventManager::ActivePlayerEvent() {
    auto game = gameState();
    if (!game) return nullptr;
    for (auto& [key, event] : game->AllEventState)
        if (event->StartedTimestamp > 0 && !event->HasCollectedRewards) return event.get();
    return nullptr;
}

Ptr<const EventSetting> EventManager::LiveOrActiveEventSetting() {
    if (IsCurrentLocationEvent()) return CurrentLocationEventSetting();
    if (auto active = ActivePlayerEvent()) return gameSettingsManager()->FindEvent(active->Key);
    for (const EventSetting& event : gameSettingsManager()->Settings().Events)
        if (event.IsEventLive()) return &event;
    return nullptr;
}

std::string EventManager::MainLocationToReturnTo() {
    const std::string& previous = gameState()->PreviousLocationId;
    bool canReturn = !IsEventId(previous) && gameState()->FindLocationState(previous);
    return canReturn ? previous : GameStateQuery::HighestUnlockedLocation();
}

void EventManager::ExitEvent() {
    if (auto travel = TravelManager::Instance()) travel->TravelTo(MainLocationToReturnTo(), false);
}
