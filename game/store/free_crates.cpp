/*
 * Runs the free-crate buttons of the main game and of card events. What is ready is worked out
 * from a saved stamp and the cooldowns of the schedule, so no count of waiting crates is stored.
 * Update redraws the button once a second, and a claim moves the schedule on and then rewrites the
 * stamp. The derived classes supply the stack, the place where the button belongs and the step to
 * the next crate.
 */
#include "game/store/free_crates.h"

#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/time_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/rows/crate_schedule_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/popup_store.h"
#include "game/ui/overlay_message.h"

struct FreeCrateButton::Stack {
    // A reference into the saved state, so the assignment in Clicked changes the save itself.
    int64_t& Stamp;  // from which the waiting counts
    int Limit;
    // Gives the schedule row so many crates ahead, 0 being the one now due. A null row 0 means
    // that there is no schedule.
    Ptr<const CrateScheduleSetting> (*Row)(int cratesAhead);
    const char* Timer;

    bool HasSchedule() const { return Limit > 0 && Row(0); }

    // Seconds after the stamp from which so many are ready.
    int64_t TimeFor(int crates) const {
        double seconds = 0;
        for (int ahead = 0; ahead < crates; ++ahead) seconds += Row(ahead)->CooldownTime;
        // The sum is cut to whole seconds and one is added, so that no crate comes early:
        // cooldowns of 10.5 and 20 give 11 for one crate and 31 for two.
        return crates > 0 ? int64_t(seconds) + 1 : 0;
    }

    int Ready() const {
        if (!HasSchedule()) return 0;
        // Counts up until the next crate still lies ahead or the limit is reached. With crates due
        // at 11 and 31 seconds, 25 seconds after the stamp give 1.
        int ready = 0;
        while (ready < Limit && TimeFor(ready + 1) <= TimeManager::TimeSince(Stamp)) ++ready;
        return ready;
    }

    // Zero or negative once the first crate is ready, which KeepTimer takes as the sign to drop
    // the timer.
    double TimeUntilReady() const { return double(TimeFor(1) - TimeManager::TimeSince(Stamp)); }

    void KeepTimer() const {
        double left = TimeUntilReady();
        if (left <= 0)
            TimerManager::RemoveTimer(Timer);
        else if (std::abs(TimerManager::GetTimeLeft(Timer) - left) > 1)
            TimerManager::SetTimeLeft(Timer, left);
    }
};

void FreeCrateButton::Start() {
    // A second of 0 differs from the clock, so the next Update redraws.
    auto refreshSoon = [this] { shownSecond = 0; };
    GameEvents::OnLocationChanged.Add(this, refreshSoon);
    GameEvents::OnPopupStateChanged.Add(this, refreshSoon);
}

void FreeCrateButton::Update() {
    if (std::exchange(shownSecond, TimeManager::Time()) != TimeManager::Time()) Refresh();
}

void FreeCrateButton::Refresh() {
    // The order matters: EventStack dereferences the event state, which can be null away from an
    // event.
    bool shows = BelongsHere() && CurrentStack().HasSchedule();
    Face->SetActive(shows);
    if (!shows) return;

    Stack stack = CurrentStack();
    stack.KeepTimer();
    int ready = stack.Ready();
    CrateIcon->SetSprite(CrateSkinsPrefab::Icon(CrateSettingsQuery::CurrentFreeCrateType()));
    CollectButtonToggle->Show(ready > 0 ? "Ready" : "Countdown");
    BadgeRoot->SetActive(ready > 0);
    BadgeLabel->SetText(std::to_string(ready));
    if (CratesLeftLabel)
        CratesLeftLabel->SetText(std::to_string(ready) +
                                 (ready == 1 ? Language::Lookup("crate-left", " crate left")
                                             : Language::Lookup("crates-left", " crates left")));
    if (ready > 0) return;
    std::string time = OrvantisTimespanExtensions::ToDigitalString(stack.TimeUntilReady());
    TimerLabel->SetText(time.size() <= 2 ? time + "s" : time);
}

// Those that were stacked behind the claimed one stay ready.
void FreeCrateButton::Clicked() {
    Stack stack = CurrentStack();
    int ready = stack.Ready();
    if (ready == 0)
        return overlayMessage()->Show(
            Language::Lookup("free-crate-in", "Free Crate In ") +
            OrvantisTimespanExtensions::ToReadableString(stack.TimeUntilReady(), 2));
    PopupCrateOpen::Instance()->OpenLootBox(CrateSettingsQuery::CurrentFreeLootBoxId(), {}, [&] {
        Advance();
        // Advance has to come first, so that the waits are summed from the schedule's new place.
        // With 3 ready, the stamp is set back by the waits of the next two, and Ready finds those
        // again. With 1 ready nothing is taken off and the wait starts now. Time already spent
        // towards a further crate is dropped.
        stack.Stamp = TimeManager::Time() - stack.TimeFor(ready - 1);
        return true;
    });
}

FreeCrateButton::Stack FreeCrateUIController::MainStack() {
    return {gameState()->mLastFreeCrateCollectedStamp, defaultSettings()->MaxFreeCratesStacking,
            CrateSettingsQuery::GetNextFreeCrateScheduleX, "grow_box_free"};
}

int FreeCrateUIController::GetCrateCountReadyToCollect() {
    return gameSettingsManager() && gameState() ? MainStack().Ready() : 0;
}

bool FreeCrateUIController::BelongsHere() const { return !EventManager::IsCurrentLocationCardEvent(); }
FreeCrateButton::Stack FreeCrateUIController::CurrentStack() const { return MainStack(); }

void FreeCrateUIController::Advance() {
    GameState& game = *gameState();
    auto current = CrateSettingsQuery::CurrentFreeCrateSchedule();
    auto next = CrateSettingsQuery::NextFreeCrateSchedule();
    // The index starts over at 1 when a one-time row gives way to a repeating one, or when the
    // repeating rows wrap round. At index 5 with a next Index of 1 it is reset to 0 and raised to
    // 1; at 2 with a next Index of 3 it just becomes 3.
    if (!next->IsOneTime && (current->IsOneTime || game.mFreeChestIndex >= next->Index))
        game.mFreeChestIndex = 0;
    ++game.mFreeChestIndex;
    ++game.TotalFreeChestsCollected;
    GameEvents::Trigger_FreeCrateClaimed();
}

FreeCrateButton::Stack FreeEventCrateUIController::EventStack() {
    // At least one crate can be ready even if the setting is 0; a limit of 0 would make
    // HasSchedule false and hide the button.
    return {EventManager::CurrentLocationEventState()->mLastFreeEventCrateCollectedStamp,
            std::max(1, defaultSettings()->MaxFreeEventCrates),
            CrateSettingsQuery::GetNextFreeEventCrateScheduleX, "free_event_crate"};
}

int FreeEventCrateUIController::GetEventCrateCountReadyToCollect() {
    return EventManager::CurrentLocationEventState() ? EventStack().Ready() : 0;
}

bool FreeEventCrateUIController::BelongsHere() const { return EventManager::IsCurrentLocationCardEvent(); }
FreeCrateButton::Stack FreeEventCrateUIController::CurrentStack() const { return EventStack(); }

void FreeEventCrateUIController::Advance() {
    EventState& event = *EventManager::CurrentLocationEventState();
    ++event.TotalFreeEventChestsCollected;
    // Unlike the main game's index, this one runs from 0: with 4 rows, 3 is followed by 0.
    if (++event.mFreeEventChestIndex >= CrateSettingsQuery::EventScheduleCount())
        event.mFreeEventChestIndex = 0;
}

void FreeEventCrateUIController::Clicked() {
    auto store = PopupStore::Instance();
    if (store->IsVisible())
        FreeCrateButton::Clicked();
    else
        store->ShowSection(PopupStoreSections::Crates);
}
