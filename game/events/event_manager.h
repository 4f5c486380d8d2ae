#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"
#include "game/data/config/rows.h"
#include "game/data/state/saved_record.h"

class EventState;
struct EventSetting;

// Live events: special shops that open for some days. An event's key is also the id of its location. The
// player joins one, plays there and at home as he likes, is brought home when it ends and claims what he has
// earned; then nothing is left of it in the saved game but a trophy.
class EventManager : public BaseGameManager<EventManager> {
public:
    static bool IsEventId(std::string_view id) { return id.starts_with("event"); }
    static bool IsLocationCardEvent(std::string_view locationId);

    // Where the player stands.
    static bool IsCurrentLocationEvent();
    static bool IsCurrentLocationCardEvent();
    static bool IsCurrentLocationEdibleEvent() { return true; }
    static Ptr<const EventSetting> CurrentLocationEventSetting();
    // Made when the player is there for the first time.
    static Ptr<EventState> CurrentLocationEventState();
    // The same for any place; nothing for one of the main game.
    static Ptr<EventState> LocationEventState(std::string_view locationId);

    // What he has to do with. An event that the configuration has lost keeps its records, but counts no more.
    static std::vector<Shared<EventState>> AllEventsWithState();
    // Joined and not yet claimed, whether it has ended or not.
    static Ptr<EventState> ActivePlayerEvent();
    // Still running and not claimed. The player may have seen no more of it than its invitation.
    static Ptr<EventState> LivePlayerEvent();
    static Ptr<EventState> EventWithUncollectedRewards();

    // What the calendar has for him.
    static Ptr<const EventSetting> FirstOpenEvent();
    // The one that starts soon, for those who have finished one before.
    static Ptr<const EventSetting> NextAvailableEvent();
    // The one the player is at, has joined or could join.
    static Ptr<const EventSetting> LiveOrActiveEventSetting();
    // Those that have started since he installed the game.
    static Rows<EventSetting> LifetimeEvents();
    static Rows<EventSetting> CurrentAndFutureEvents();
    // The one that a designer is trying out. No build has one so far.
    static Ptr<const EventSetting> EditorTestEvent() { return nullptr; }

    // He has come far enough, and there is an event to show him.
    static bool IsPlayerEligible();
    static bool IsPlayerEligibleForEventUnlockFromRoom();
    static std::string GetPlayerRewardTier(std::string_view) { return "1"; }

    // What comes next for the player: the reward track, the claim, the way back in, or the invitation.
    static void InitiateEventJoinFlow();
    static void StartEventGearEvent(const std::string& eventId, bool travelToEvent);
    static void ResumeEvent(const EventState& event);
    // The place that the player came from, where that is a main location that he still has; else his highest.
    static std::string MainLocationToReturnTo();
    static void ExitEvent();
    static void ShowEventTutorial() {}  // an event has none
    // Brings the player home and tells him.
    void ShowEventEndFor(Shared<EventState> event);
    // The claim is made at home, in one step: a player who is at an event is brought there first.
    void CollectRewardsForEvent(Shared<EventState> event);

    // With its location, its leaderboard and what the player holds for it alone.
    static void RemoveEventState(std::string key);
    static void RemoveAllEventCardInventory(const EventSetting& event);
    // Removes what has ended and owes nothing, and what the configuration has lost long enough.
    static void CleanupEventStateData();
    // For developers: as if there had never been an event.
    void ResetAllEvents();

    void Start();
    void Update();

private:
    Routine TidyUpAtStart();
    static Routine ReturnToMainGame(std::function<void()> then);
    static void Join(EventState& event);
    static void Claim(EventState& event);

    bool isPendingEventEnd = false;
};
