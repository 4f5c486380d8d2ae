/*
 * Holds the live saved game and moves its time forward. AddSeconds takes one of two paths: ticks
 * move the timers and count play time, while other reasons pay the open locations for the whole
 * span and may then announce a time sync. Start also launches a routine that waits for a game,
 * mends negative cash and later refunds strains. AddSeconds uses the live game without a check, so
 * SetState has to come first.
 */
#include "game/data/state/game_state_manager.h"

#include <ctime>

#include "engine/clock.h"
#include "engine/data/numbers.h"
#include "engine/log.h"
#include "game/app/popup_must_be_online.h"
#include "game/core/core_extensions.h"
#include "game/core/dev.h"
#include "game/core/timer_manager.h"
#include "game/data/config/loading/kept.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/state/equipment_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/location/idle_income_manager.h"
#include "game/travel/popup_strain_refund.h"
#include "game/ui/popups/popup_controller.h"

namespace {

constexpr double ShortestSync = 1;

Shared<GameState> live;

// A location while a step of game time pays it.
struct PaidLocation {
    Shared<GrowLocationState> State;
    // Members are initialized in the order of declaration, and these three read State, so it has
    // to stay first.
    double Rate = State->ProfitPerSecond();
    double Speed = IdleIncomeManager::IncomeSpeed(State->LocationId);
    double SecondsLeft = IdleIncomeManager::MaxIncomeSeconds(State->LocationId);
    double Income = 0;

    void Pay(double seconds) {
        // The limit is counted in seconds after the speed-up. With speed 2, 100 seconds left and a
        // step of 80, the step is worth 160 but pays 100; at a rate of 5 that is 500 cash.
        double paid = std::min(seconds * Speed, SecondsLeft);
        if (paid <= 0) return;
        State->AddCash(paid * Rate);
        Income += paid * Rate;
        SecondsLeft -= paid;
    }
};

// An event's shop closes with the event.
std::vector<PaidLocation> OpenLocations(const GameState& game) {
    std::vector<PaidLocation> open;
    for (auto& [id, location] : game.AllGrowLocationsState) {
        // An event location without an event record counts as open.
        auto event = location->IsEventLocation() ? game.FindEventState(id) : nullptr;
        if (!event || !event->HasEventEnded()) open.push_back({location});
    }
    return open;
}

// The device's date, as people there write it.
std::string Today() {
    std::time_t now = static_cast<std::time_t>(Clock::UnixSeconds());
    std::tm date{};
    localtime_r(&now, &date);
    // tm_mon counts from 0 and tm_year from 1900, hence the additions. The text is compared with
    // the saved TodayDate, so a new format would look like a new day.
    return std::to_string(date.tm_mon + 1) + "/" + std::to_string(date.tm_mday) + "/" +
           std::to_string(date.tm_year + 1900);
}

void CountPlayTime(GameState& game, double seconds) {
    game.TimeSpentInGame += seconds;
    // A step that crosses midnight counts wholly towards the new day.
    if (std::string today = Today(); game.TodayDate != today) {
        game.TodayDate = today;
        game.TimeSpentInGameToday = 0;
    }
    game.TimeSpentInGameToday += static_cast<float>(seconds);
}

void FixNegativeCash() {
    for (auto& location : GameStateQuery::AllUnlockedLocationsWithEvents()) {
        double cash = location->Cash();
        if (cash >= 0) continue;
        Dev::LogNonFatalException("Player had negative cash: " + NumberText(cash) + ", adding " +
                                  NumberText(-cash) + " to fix!");
        location->AddCash(-cash);
    }
}

int RefundFor(RarityLevels rarity) {
    switch (rarity) {
        case RarityLevels::Common:
            return 20;
        case RarityLevels::Rare:
            return 50;
        case RarityLevels::Epic:
        case RarityLevels::Legendary:
            return 100;
        default:
            return 0;
    }
}

// The cards themselves stay: plots grow them.
void RefundStrains() {
    int gems = 0;
    for (auto& item : EquipmentInventoryManager::GetInventory()) {
        auto setting = item->Setting();
        if (!setting || setting->EquipmentType != EquipmentType::Strain) continue;
        // One Common and two Epic strains give 20 + 100 + 100 = 220 gems.
        gems += RefundFor(item->Rarity);
        InventoryManager::RemoveItem(setting->Key);
    }
    if (gems > 0) PopupStrainRefund::Instance()->ShowStrainRefund(gems);
}

}  // namespace

Ptr<GameState> GameStateManager::State() { return live; }

void GameStateManager::SetState(Shared<GameState> state) {
    // The outgoing game goes to Keep before live lets go of it, since State() may have handed out
    // pointers to it.
    if (live) Keep(live);
    live = std::move(state);
}

void GameStateManager::Start() {
    BaseGameManager::Start();
    StartRoutine(MendLoadedGame());
}

Routine GameStateManager::MendLoadedGame() {
    co_await Until([] { return bool(State()); });
    FixNegativeCash();
    co_await Seconds(5);
    // The refund may open a popup, so it waits until both popups exist and nothing else is
    // showing.
    co_await Until([] {
        return PopupMustBeOnline::Instance() && PopupStrainRefund::Instance() &&
               !popupController()->IsPopupVisible();
    });
    // State() is asked again after the waits, as the live game may have been replaced meanwhile.
    if (!State()->HasBeenRefundedStrains) RefundStrains();
}

void GameStateManager::AddSeconds(double seconds, TimestepReason reason) {
    // Income starts at 0 and is filled in by PayTimeAway, so this has to come before it.
    CurrentTimeStep = {seconds, 0, reason};
    if (reason == TimestepReason::Ticks) {
        if (seconds > 0) TimerManager::AdvanceTimers(seconds);
        CountPlayTime(*State(), seconds);
        return;
    }
    PayTimeAway(seconds);
    // Listeners get a copy of the step. A step of exactly 1 second, or a boost of any length, is
    // paid but not announced.
    if (seconds > ShortestSync && reason != TimestepReason::Boost) OnTimeSync(Timestep(CurrentTimeStep));
}

// In pieces that end where a timer runs out, each of them paid before the timers move.
void GameStateManager::PayTimeAway(double seconds) {
    auto locations = OpenLocations(*State());
    for (double left = seconds; left > 0;) {
        double next = TimerManager::TimeUntilNextTimerFinishes();
        // With 100 seconds left and a timer due in 30, the first piece is 30. When no positive
        // time comes back, the rest is one piece, which also makes sure that the loop ends.
        double piece = next > 0 ? std::min(next, left) : left;
        for (auto& location : locations) location.Pay(piece);
        TimerManager::AdvanceTimers(piece);
        left -= piece;
    }
    for (auto& location : locations) {
        Log("GameStateManager.AddSeconds: Location " + location.State->LocationId +
            ", adding profit: " + CoreExtensions::Readable(location.Income));
        // Only the current location's income goes into the time step; the others' is just logged.
        if (location.State->LocationId == State()->CurrentLocationId)
            CurrentTimeStep.Income = location.Income;
    }
}
