#pragma once

#include "game/core/base_game_manager.h"

class EventState;
struct EventSetting;

// Live events: special shops that open for some days. An event's key is also the id of its location.
class EventManager : public BaseGameManager<EventManager> {
public:
    static bool IsEventId(std::string_view id) { return id.starts_with("event"); }
    static bool IsLocationCardEvent(std::string_view locationId);

    static bool IsCurrentLocationEvent();
    static bool IsCurrentLocationCardEvent();
    static Ptr<const EventSetting> CurrentLocationEventSetting();
    // Made when the player is there for the first time.
    static Ptr<EventState> CurrentLocationEventState();

    // The one that the player has joined and not yet been rewarded for.
    static Ptr<EventState> ActivePlayerEvent();
    // The one the player is at, has joined or could join.
    static Ptr<const EventSetting> LiveOrActiveEventSetting();

    // The place that the player came from, where that is a main location that he still has; else his highest.
    static std::string MainLocationToReturnTo();
    static void ExitEvent();
};
