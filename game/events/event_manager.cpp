/*
 * Carries the player through an event: joining, travelling, playing, returning and claiming.
 * Update counts the time played and notices the end; InitiateEventJoinFlow decides what a tap
 * leads to. Whatever must happen at home is passed as a callback to ReturnToMainGame, which keeps
 * trying until the player has left the event. Claim then reads what was earned, removes the
 * event's state, opens the loot and saves, in that order.
 */
#include "game/events/event_manager.h"

#include "game/app/adjust_controller.h"
#include "game/app/analytics_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/event_trophy_type.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_report.h"
#include "game/events/popup_event_begin.h"
#include "game/events/popup_event_end.h"
#include "game/events/popup_event_rewards.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/location/game_scene.h"
#include "game/rewards/popup_crate_open.h"
#include "game/travel/travel_manager.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/sound_manager.h"

namespace {

// Seconds. A longer frame, such as one after the app was asleep, doesn't count as play at all.
constexpr float longestFrameOfPlay = 5;
constexpr double pauseBeforeNextTry = 60;

// Before that, the configuration and the clock may still be on their way, and any event may seem to be over.
bool IsGameRunning() { return GameAccess::gameScene() && GameAccess::gameState(); }

void GiveStartingStrain(const EventSetting& event) {
    const EventBalanceSetting& balance = *event.BalanceSettings();
    RarityLevels rarity = RarityLevelsParse::FromString(balance.StartingStrainRarity);
    // AddItem may return nothing, and then there is nothing to equip.
    if (auto strain = EquipmentInventoryManager::AddItem(balance.StartingStrainId, rarity, 1, event.Key))
        EquipmentInventoryManager::EquipItem(*strain, EquipmentType::Strain, event.Key);
}

void KeepTrophy(const EventState& event) {
    std::string trophy = event.HighestTrophyEarned();
    if (trophy != EventTrophyType::None)
        GameAccess::gameState()->FindOrCreateEventCompletedState(event.Key, trophy);
}

// They could be opened nowhere else.
void AddHeldCrates(const EventSetting& event, LootBoxSetting& box) {
    const EventBalanceSetting& balance = *event.BalanceSettings();
    // Each crate held adds all the entries of its loot box: 3 crates of a chest with 2 matching
    // entries add 6 to the box.
    for (const StoreChestSetting& chest : balance.StoreEventChests)
        for (int held = InventoryManager::CountItem(chest.Key); held > 0; --held)
            std::ranges::copy_if(balance.EventLootBoxes, std::back_inserter(box.BoxEntries),
                                 [&](auto& entry) { return entry.BoxId == chest.LootBoxId; });
}

}  // namespace

void EventManager::Start() { StartRoutine(TidyUpAtStart()); }

Routine EventManager::TidyUpAtStart() {
    co_await Until([] { return IsGameRunning(); });
    CleanupEventStateData();
}

void EventManager::Update() {
    if (!IsCurrentLocationEvent() || !IsGameRunning()) return;
    EventState& event = *CurrentLocationEventState();
    // Unscaled time, so that a changed game speed doesn't alter the time played.
    if (float seconds = float(world().Frame().Unscaled); seconds <= longestFrameOfPlay)
        event.GameTimeSpentInEvent += seconds;
    // True again in each later frame until the player has left; ShowEventEndFor ignores the
    // repeats.
    if (event.HasEventEnded()) ShowEventEndFor(Shared(CurrentLocationEventState()));
}

void EventManager::InitiateEventJoinFlow() {
    // The order is the priority: the event the player is at, then an unclaimed one, then one
    // already joined, and only then an invitation.
    if (IsCurrentLocationEvent()) return PopupEventRewards::ShowForCurrentEvent();
    if (auto ended = EventWithUncollectedRewards())
        return PopupEventEnd::Instance()->ShowForEvent(Shared(ended));
    if (auto joined = ActivePlayerEvent()) return ResumeEvent(*joined);
    auto open = FirstOpenEvent();
    if (auto event = open ? open : NextAvailableEvent()) PopupEventBegin::Instance()->ShowForEvent(*event);
}

void EventManager::StartEventGearEvent(const std::string& eventId, bool travelToEvent) {
    if (!IsLocationCardEvent(eventId)) return;
    EventState& event = *gameState()->FindOrCreateEventState(eventId);
    // The state may exist before the player has joined, so its presence proves nothing. Joining
    // twice would reset the start and the time played.
    if (!event.HasJoinedEvent()) Join(event);
    if (travelToEvent) ResumeEvent(event);
}

// Without a tutorial, who has joined is ready for its leaderboard and its offers.
void EventManager::Join(EventState& event) {
    event.StartedTimestamp = TimeManager::Time();
    event.SessionCountAtStart = gameState()->SessionCount;
    event.GameTimeSpentInEvent = 0;
    event.HasSeenTutorial = true;
    GiveStartingStrain(*event.eventSetting());
    RemoveAllEventCardInventory(*event.eventSetting());
    EventReport::OfStart(event).Send();
    AdjustController::TrackCustomEvent("liveops_start");
    soundManager()->Play("Event-Started");
}

void EventManager::ResumeEvent(const EventState& event) {
    if (gameState()->CurrentLocationId != event.Key) TravelManager::Instance()->TravelTo(event.Key, false);
}

std::string EventManager::MainLocationToReturnTo() {
    const std::string& previous = gameState()->PreviousLocationId;
    // An event, or a location the player has no state for, is no place to return to.
    bool canReturn = !IsEventId(previous) && gameState()->FindLocationState(previous);
    return canReturn ? previous : GameStateQuery::HighestUnlockedLocation();
}

void EventManager::ExitEvent() {
    if (auto travel = TravelManager::Instance()) travel->TravelTo(MainLocationToReturnTo(), false);
}

// A journey under way is waited for, wherever it leads. While there is no way home, the player is left in
// peace between two tries.
Routine EventManager::ReturnToMainGame(std::function<void()> then) {
    // Zero lets the first try happen at once. After a try at 100, the next comes no sooner than
    // 160.
    double nextTry = 0;
    while (IsCurrentLocationEvent()) {
        // The managers are checked anew in each round, as everything below uses them without a
        // check.
        co_await Until([] { return IsGameRunning() && popupController() && TravelManager::Instance(); });
        if (!TravelManager::Instance()->IsTraveling() && world().Frame().Now >= nextTry) {
            nextTry = world().Frame().Now + pauseBeforeNextTry;
            popupController()->HideAll();
            ExitEvent();
        }
        co_await Until([] { return !TravelManager::Instance()->IsTraveling(); });
        // If no journey began, the wait above can end at once, and this keeps the loop from
        // spinning within one frame.
        co_await NextFrame();
    }
    // Reached directly when the player is already at home.
    then();
}

void EventManager::ShowEventEndFor(Shared<EventState> event) {
    // The exchange sets the flag and tells whether it was set before, so only the first call
    // starts a routine. An event already claimed returns before it and leaves the flag alone.
    if (event->HasCollectedRewards || std::exchange(isPendingEventEnd, true)) return;
    StartRoutine(ReturnToMainGame([this, event] {
        isPendingEventEnd = false;
        PopupEventEnd::Instance()->ShowForEvent(event);
    }));
}

void EventManager::CollectRewardsForEvent(Shared<EventState> event) {
    // The routine holds the event by a shared handle, since it may run long after the caller is
    // done.
    StartRoutine(ReturnToMainGame([event] { Claim(*event); }));
}

// What was earned can only be told while the event's records are there.
void EventManager::Claim(EventState& event) {
    // A second claim can arrive while the first one waits for the journey home. It only clears up
    // and gives nothing twice.
    if (event.HasCollectedRewards) return RemoveEventState(event.Key);
    bool hasEarned = event.TotalRewardsEarned() > 0;
    // The box, the report and the trophy are all taken from the event before RemoveEventState
    // below.
    LootBoxSetting box = event.GetEarnedRewardsLootBox();
    AddHeldCrates(*event.eventSetting(), box);
    AnalyticEventData report = EventReport::OfClaim(event);
    KeepTrophy(event);

    event.HasCollectedRewards = gameState()->HasCompletedStarterEvent = true;
    RemoveEventState(event.Key);
    auto loot = PopupCrateOpen::Instance()->OpenLootBox(box);
    // The drops are known only once the box is opened, so the report is completed here and sent
    // afterwards.
    if (loot) report.AddLootDrops(*loot);
    // Crates held are opened even without earned rewards, but then no claim is reported.
    if (hasEarned) {
        report.Send();
        AdjustController::TrackCustomEvent("liveops_reward");
    }
    // Saved last, so that the removed event and the loot reach the saved game together.
    GameStateSaveManager::Instance()->Save();
}

void EventManager::ResetAllEvents() {
    StartRoutine(ReturnToMainGame([] {
        // AllEventsWithState returns a list of its own, so removing states doesn't disturb the
        // loop.
        for (auto& event : AllEventsWithState()) RemoveEventState(event->Key);
        CleanupEventStateData();
        gameState()->AllEventCompletedState = {};
    }));
}
