/*
 * Answers questions about events by setting two sources side by side: the calendar of event
 * settings, and the states that the saved game keeps for this player. The queries about the
 * current location start from its id, while the others scan the states or the calendar and return
 * the first match, or nothing. Most only read, but asking for the state of an event's location
 * creates that state if there is none yet.
 */
#include "game/app/test_group_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/first_record.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/events/event_manager.h"

namespace {

const std::vector<EventSetting>& Calendar() { return GameAccess::gameSettingsManager()->Settings().Events; }

// A state whose event has left the settings is passed over, so whoever gets a result here can
// follow its eventSetting(), as LiveOrActiveEventSetting does.
Ptr<EventState> FirstKnown(auto test) {
    return FirstRecord(&GameState::AllEventState,
                       [&](const EventState& event) { return test(event) && event.eventSetting(); });
}

// Looks the state up without creating one, so that testing the calendar leaves no records behind.
// No game or no state counts as not joined.
bool HasJoined(const EventSetting& event) {
    auto game = GameAccess::gameState();
    auto state = game ? game->FindEventState(event.Key) : nullptr;
    return state && state->HasJoinedEvent();
}

}  // namespace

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
    return gameState() ? LocationEventState(gameState()->CurrentLocationId) : nullptr;
}

// Needs a loaded game once the id is an event's, which is why CurrentLocationEventState tests for
// one first. Any other id gives null and creates nothing.
Ptr<EventState> EventManager::LocationEventState(std::string_view locationId) {
    return IsEventId(locationId) ? gameState()->FindOrCreateEventState(locationId) : nullptr;
}

bool EventManager::IsCurrentLocationCardEvent() {
    auto event = CurrentLocationEventSetting();
    return event && event->IsCardBasedEvent();
}

// The list is a copy that shares ownership of the states, so it stays usable if the game's own map
// changes meanwhile.
std::vector<Shared<EventState>> EventManager::AllEventsWithState() {
    std::vector<Shared<EventState>> events;
    if (auto game = gameState())
        for (auto& [key, event] : game->AllEventState) events.push_back(event);
    return events;
}

Ptr<EventState> EventManager::ActivePlayerEvent() {
    return FirstKnown(
        [](const EventState& event) { return event.HasJoinedEvent() && !event.HasCollectedRewards; });
}

// Goes by the clock and not by joining. Both ends are left out: started at 100 and ending at 200,
// an event is live from 101 to 199.
Ptr<EventState> EventManager::LivePlayerEvent() {
    return FirstKnown([now = TimeManager::Time()](const EventState& event) {
        return event.StartedTimestamp < now && now < event.EndTimestamp() && !event.HasCollectedRewards;
    });
}

Ptr<EventState> EventManager::EventWithUncollectedRewards() {
    return FirstKnown([](const EventState& event) { return event.HasUncollectedRewards(); });
}

// Its very last second is only for those who haven't joined.
Ptr<const EventSetting> EventManager::FirstOpenEvent() {
    return FirstWhere(Calendar(), [now = TimeManager::Time()](const EventSetting& event) {
        if (now < event.StartTimestamp) return false;
        int64_t left = event.EndTimestamp() - now;
        // With an end at 1000, the event is open to everyone at 999, only to those who haven't
        // joined at 1000, and to nobody at 1001.
        return left > 0 || (left == 0 && !HasJoined(event));
    });
}

// Finds nothing until the starter event is completed. With a limit of 3600 and the time at 1000,
// starts from 1001 to 4600 count; an event that starts right now belongs to FirstOpenEvent
// instead.
Ptr<const EventSetting> EventManager::NextAvailableEvent() {
    if (!gameState() || !gameState()->HasCompletedStarterEvent) return nullptr;
    int64_t now = TimeManager::Time(), soon = now + defaultSettings()->EventComingSoonLimit;
    return FirstWhere(Calendar(), [&](const EventSetting& event) {
        return now < event.StartTimestamp && event.StartTimestamp <= soon && event.DurationSeconds() > 0;
    });
}

// The order is the priority: the event where the player stands, then one joined whose rewards are
// still to be collected, and only then whatever the calendar has live.
Ptr<const EventSetting> EventManager::LiveOrActiveEventSetting() {
    if (IsCurrentLocationEvent()) return CurrentLocationEventSetting();
    if (auto active = ActivePlayerEvent()) return active->eventSetting();
    return FirstWhere(Calendar(), &EventSetting::IsEventLive);
}

// Events that are already over stay in the list, as only the start is compared. A start at the
// very moment of the install counts; a start at this very second doesn't yet. Needs a loaded game.
Rows<EventSetting> EventManager::LifetimeEvents() {
    return Where(Calendar(), [now = TimeManager::Time()](const EventSetting& event) {
        return gameState()->InstallTimestamp <= event.StartTimestamp && event.StartTimestamp < now;
    });
}

Rows<EventSetting> EventManager::CurrentAndFutureEvents() {
    return Where(Calendar(), [now = TimeManager::Time()](const EventSetting& event) {
        return event.EndTimestamp() >= now;
    });
}

// The location requirement comes first and can't be made up for by the rest. After it, one event
// in any of the four senses is enough, even one that is only coming soon.
bool EventManager::IsPlayerEligible() {
    if (GameStateQuery::HighestUnlockedLocationNumber() < defaultSettings()->EventRequiredLocation)
        return false;
    return IsCurrentLocationEvent() || ActivePlayerEvent() || FirstOpenEvent() || NextAvailableEvent();
}

bool EventManager::IsPlayerEligibleForEventUnlockFromRoom() {
    return defaultSettings()->EventUnlockTestRoomNumber > 0 && TestGroupManager::IsInGroup("event_room3");
}
