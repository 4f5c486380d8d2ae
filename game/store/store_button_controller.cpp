/*
 * Keeps the HUD's store button in step with the game: it counts what waits at the player's current
 * location, writes that to the badge and hides the button's children behind popups. Changes to
 * inventory, location, boosts and deals lead to a recount, while popup changes go through
 * FollowPopups, which also ends a running pop-in. ShowForDoober plays that pop-in as a routine,
 * whose handle is kept so that it can be stopped.
 */
#include "game/store/store_button_controller.h"

#include "engine/motion/tween.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"
#include "game/store/daily_deal_manager.h"
#include "game/store/free_crates.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/ui_label.h"

namespace {

int WaitingAtEvent() {
    // The state is used without a test, so this may be called only at an event;
    // refreshInventoryFlags sees to that.
    int count = EventManager::CurrentLocationEventState()->GetPendingMilestoneDropCount();
    auto event = EventManager::CurrentLocationEventSetting();
    auto balance = event ? event->BalanceSettings() : nullptr;
    if (!balance) return count;
    count += InventoryManager::CountHeld(balance->EventStoreBoosts);
    // Chests, the free deal and free crates count at card events alone. With 2 drops and 1 boost
    // another event gives 3; a card event with 1 chest and a free deal besides gives 5.
    if (!event->IsCardBasedEvent()) return count;
    return count + InventoryManager::CountHeld(balance->StoreEventChests) +
           DailyDealManager::HasFreeDailyDeal() +
           FreeEventCrateUIController::GetEventCrateCountReadyToCollect();
}

int WaitingInMainGame() {
    const GameSettings& tables = GameAccess::gameSettingsManager()->Settings();
    int count = InventoryManager::CountHeld(tables.StoreChests) + DailyDealManager::HasFreeDailyDeal() +
                FreeCrateUIController::GetCrateCountReadyToCollect();
    // A boost bound to a location counts only while the player is there; an empty location means
    // that it counts everywhere.
    for (const ConsumableBoostSetting& boost : tables.ConsumableBoosts)
        if (boost.LocationLimited.empty() ||
            boost.LocationLimited == GameAccess::gameState()->CurrentLocationId)
            count += InventoryManager::CountItem(boost.Key);
    return count;
}

bool IsAnyPopupVisible() {
    auto popups = PopupController::Instance();
    return popups && popups->IsPopupVisible();
}

}  // namespace

void StoreButtonController::Layout(Describe<StoreButtonController> d) {
    using S = StoreButtonController;
    d.Field("BadgeRoot", &S::BadgeRoot)
        .Field("BadgeLabel", &S::BadgeLabel)
        .Field("DooberTarget", &S::DooberTarget);
}

void StoreButtonController::Start() {
    // Takes whatever arguments come, so that one lambda fits events with different signatures.
    auto recount = [this](auto&&...) { refreshInventoryFlags(); };
    GameEvents::OnInventoryChanged.Add(this, recount);
    GameEvents::OnLocationChanged.Add(this, recount);
    GameEvents::OnConsumableBoostStateChanged.Add(this, recount);
    GameEvents::OnDailyDealClaimed.Add(this, recount);
    GameEvents::OnPopupStateChanged.Add(this, &StoreButtonController::FollowPopups);
    FollowPopups();
}

void StoreButtonController::refreshInventoryFlags() {
    BadgeCount = EventManager::IsCurrentLocationEvent() ? WaitingAtEvent() : WaitingInMainGame();
    // The "!" for a count of 0 isn't seen, because the next line hides the badge then.
    BadgeLabel->SetText(BadgeCount > 0 ? std::to_string(BadgeCount) : "!");
    BadgeRoot->SetActive(BadgeCount > 0 && !IsAnyPopupVisible());
}

void StoreButtonController::FollowPopups() {
    // Stopped first: a routine still running would later switch the children on or off against the
    // state set here.
    StopShowForDoober();
    OrvantisTransformExtensions::SetChildrenActive(object(), !IsAnyPopupVisible());
    // Comes after the children are switched, since that can turn on the badge as well, which has
    // to go again at a count of 0.
    refreshInventoryFlags();
}

bool StoreButtonController::IsVisible() const {
    // The object itself stays active while the button is hidden, so only its children tell whether
    // it can be seen.
    return std::ranges::any_of(object().Children(), [](Object* child) { return child->ActiveInTree(); });
}

void StoreButtonController::ShowForDoober() {
    // Once a pop-in has turned the children on, further calls end here. During the frame that it
    // waits first, a new call starts it over.
    if (IsVisible() || !object().ActiveInTree()) return;
    StopShowForDoober();
    popIn = StartRoutine(PopInAndOut());
}

void StoreButtonController::StopShowForDoober() {
    popIn.Stop();
    StopTweens(object());
    // A tween that is cut short can leave the button at any size between 0.1 and 1.
    object().SetLocalScale(1);
}

Routine StoreButtonController::PopInAndOut() {
    co_await NextFrame();
    OrvantisTransformExtensions::SetChildrenActive(object(), true);
    object().SetLocalScale(0.1f);
    StartTween(ScaleTo(object(), 1), 0.25f, EaseType::OutBounce);
    // The growth takes 0.25 of these 1.25 seconds, so the button stands at full size for about
    // one. With the shrinking, the whole show lasts 1.5 seconds.
    co_await Seconds(1.25);
    StartTween(ScaleTo(object(), 0.1f), 0.25f, EaseType::OutBounce);
    co_await Seconds(0.25);
    // The scale is left at 0.1 here; StopShowForDoober sets it back to 1 before FollowPopups shows
    // the button again.
    OrvantisTransformExtensions::SetChildrenActive(object(), false);
}
