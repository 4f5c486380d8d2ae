/*
 * Moves the game's time and the player's progress to the stage of an event that a popup tells of.
 * Most samples start by waiting for a named festival; those for its end also join it, travel there
 * and back, and let it run out. Popups that open on the way are hidden, so that the wanted one
 * stands alone.
 */
#include "engine/data/record.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_completed_state.h"
#include "game/data/state/event_state.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_begin.h"
#include "game/events/popup_event_end.h"
#include "game/events/popup_event_rewards.h"
#include "game/events/popup_event_trophy_room.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"
#include "tests/support/test_shop.h"

namespace {

constexpr double day = 86400;

GameState& Game() { return *GameAccess::gameState(); }

// For a player who has come far enough.
const EventSetting& Await(const std::string& festival) {
    // The state of this location is what makes him eligible; the "ineligible" sample waits for its
    // festival without this step.
    Game().FindOrCreateLocationState("2");
    const EventSetting& event = TestShop::AwaitFestival(festival);
    PopupController::Instance()->HideAll();
    return event;
}

void Invite(const EventSetting& event) { PopupEventBegin::Instance()->ShowForEvent(event); }

void InviteEarly() {
    Await("frost");
    Game().HasCompletedStarterEvent = true;
    // The 6.5 days pass after "frost" has been awaited, so the next available event is asked for
    // only then.
    FastGame::BeAway(6.5 * day);
    Invite(*EventManager::NextAvailableEvent());
}

void InviteWithoutSkin() {
    // Static, because the popup goes on showing it after this function has returned. It is a copy,
    // so the change below leaves the game's own settings alone.
    static EventSetting hollow;
    hollow = Await("teafest");
    if (FromJson(R"({"ls":"nothing"})", hollow)) Invite(hollow);
}

EventState& Reach(int milestones, const std::string& festival) {
    const std::string& id = Await(festival).Key;
    EventManager::StartEventGearEvent(id, false);
    EventState& event = *Game().FindEventState(id);
    // Set before the journey, so the event's shop starts with this progress.
    event.TotalTableMilestonesPurchased = milestones;
    TestShop::TravelTo(id);
    FastGame::Play(0.1);
    return event;
}

void ShowTrack(int milestones) {
    PopupEventRewards::Instance()->ShowForEvent(*Reach(milestones, "teafest").eventSetting());
}

void ShowEnd(int milestones, const std::string& festival) {
    Reach(milestones, festival);
    // He leaves the event's shop first, and is then away for a week. What opens on his return is
    // hidden before the join flow is started by hand.
    TestShop::TravelTo("0");
    FastGame::BeAway(7 * day);
    PopupController::Instance()->HideAll();
    EventManager::InitiateEventJoinFlow();
}

void ShowTrophies() {
    FastGame::BeAway(49 * day);
    Rows<EventSetting> past = EventManager::LifetimeEvents();
    // Pairs the first four events of the list with these trophies in this order, so there must be
    // at least four after the 49 days.
    for (size_t i = 0; const char* trophy : {"Trophy1", "Trophy3", "Trophy2", "Trophy4"})
        Game().FindOrCreateEventCompletedState(past.at(i++)->Key, trophy);
    PopupEventTrophyRoom::Instance()->ShowTrophyRoom();
}

const PopupSamples samples = {
    {"PopupEventBegin", [] { Invite(Await("teafest")); }},
    {"PopupEventBegin.upcoming", InviteEarly},
    {"PopupEventBegin.ineligible", [] { Invite(TestShop::AwaitFestival("harvest")); }},
    {"PopupEventBegin.error", InviteWithoutSkin},
    {"PopupEventRewards", [] { ShowTrack(9); }},
    {"PopupEventRewards.unjoined", [] { PopupEventRewards::Instance()->ShowForEvent(Await("frost")); }},
    {"PopupEventEnd", [] { ShowEnd(20, "teafest"); }},
    {"PopupEventEnd.empty", [] { ShowEnd(1, "frost"); }},
    {"PopupEventTrophyRoom", ShowTrophies},
    {"PopupEventTrophyRoom.empty", [] { PopupEventTrophyRoom::Instance()->ShowTrophyRoom(); }},
};

}  // namespace
