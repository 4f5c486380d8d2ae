/*
 * Works out how much and how long time away earns, and leads a paid Timestep to its popup.
 * OnTimeSync sifts out what is too small, ShowLater replaces any waiting routine, and
 * ShowOnceReady waits for the right moment. A Timestep still waiting when a boot fails goes into
 * the static kept, from which the next manager's Start takes it up.
 */
#include "game/location/idle_income_manager.h"

#include "engine/log.h"
#include "game/app/popup_force_upgrade.h"
#include "game/app/popup_must_be_online.h"
#include "game/app/popup_privacy_agreement.h"
#include "game/core/core_extensions.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/gear/active_equipment_manager.h"
#include "game/location/popup_idle_income.h"
#include "game/store/popup_purchase_summary.h"
#include "game/travel/travel_manager.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/popups/popup_controller.h"

double IdleIncomeManager::IncomeSpeed(std::string_view locationId) {
    float gear =
        ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::OfflineEarnSpeed, locationId);
    float improvement = gameState()->improvementModifiersState().OfflineEarningIncrease;
    // Both factors count as at least 1, so a missing bonus never slows earning. Gear of 0 with an
    // improvement of 1.5 gives 1.5; 2 with 1.5 gives 3.
    return std::max(1.f, gear) * std::max(1.f, improvement);
}

double IdleIncomeManager::MaxIncomeSeconds(std::string_view locationId) {
    float improvement = gameState()->improvementModifiersState().OfflineTimeIncrease;
    // A setting of 7200 seconds, a strain multiplier of 2 and an improvement of 1.5 make 21600
    // seconds.
    return defaultSettings()->MaxSecondsIdleIncome *
           GameStateQuery::GetStrainOfflineEarnMaxMultiplier(locationId) * std::max(1.f, improvement);
}

void IdleIncomeManager::Start() {
    BaseGameManager::Start();
    gameStateManager()->OnTimeSync.Add(this, &IdleIncomeManager::OnTimeSync);
    // Emptied as it is taken, so that a later Start doesn't show the same time away again.
    if (kept.Seconds > 0) ShowLater(std::exchange(kept, {}));
}

void IdleIncomeManager::KeepForNextBoot() {
    // Only a routine still running has something left to show. Once it has ended, the popup was
    // shown or given up.
    if (auto manager = Instance(); manager && manager->waiting.Running()) kept = manager->awaited;
}

void IdleIncomeManager::OnTimeSync(const Timestep& delta) {
    LogWarning("IdleIncomeManager::OnTimeSync!  Delta: " +
               OrvantisTimespanExtensions::ToReadableString(delta.Seconds, 4) +
               ", profit: " + CoreExtensions::Readable(delta.Income));
    if (delta.Income < 1 || delta.Seconds < defaultSettings()->IdleProfitPopupMinTimeAway) return;
    gameState()->Options.GrowRoomUpgradeOption = LevelUpgradeOptions::x1;
    ShowLater(delta);
}

void IdleIncomeManager::ShowLater(const Timestep& delta) {
    awaited = delta;
    waiting.Stop();
    // One popup waits at a time, and the latest Timestep wins. The routine gets a copy of its own,
    // as it outlives the caller's reference.
    waiting = StartRoutine(ShowOnceReady(delta));
}

// Time away that finds the player busy gets no popup; it is paid all the same. Who was offline sees it once
// he is let in, and who was on a journey once he is back where it was earned.
Routine IdleIncomeManager::ShowOnceReady(Timestep delta) {
    const std::string earnedAt = gameState()->CurrentLocationId;
    // The online popup must exist and be hidden, which tells that the player is let in. The other
    // two need only exist by now.
    co_await Until([] {
        auto mustBeOnline = PopupMustBeOnline::Instance();
        return mustBeOnline && !mustBeOnline->IsVisible() && PopupIdleIncome::Instance() &&
               PopupPrivacyAgreement::Instance();
    });
    // The place was noted before the waiting began, so a journey elsewhere holds the popup back
    // until the player returns. The reference stays good because the routine's own frame holds the
    // string.
    co_await Until([&earnedAt] {
        auto travels = TravelManager::Instance();
        return !(travels && travels->IsTraveling()) && gameState()->CurrentLocationId == earnedAt;
    });
    auto isOpen = [](const PopupBase* popup) { return popup && popup->IsVisible(); };
    auto popup = PopupIdleIncome::Instance();
    // A popup that is open already just gets the new Timestep. Otherwise an update notice, a
    // purchase summary or the tutorial takes precedence and this one is dropped for good; anything
    // else that is open gets closed.
    if (!popup->IsVisible()) {
        if (isOpen(PopupForceUpgrade::Instance()) || isOpen(PopupPurchaseSummary::Instance()) ||
            TutorialHighlightController::IsShowing() || !gameState()->HasCompletedTutorial)
            co_return;
        popupController()->HideAll();
    }
    popup->ShowForTimestep(delta);
}
