/*
 * Shows the income of the time away and lets the player double it by a video or by gems.
 * ShowForTimestep stores the time and its income, which the labels, the analytics and the award
 * then read. Both ways of doubling end in AwardDoubleEarnings, where TotalCollectValue serves as
 * the mark that something is left to double.
 */
#include "game/location/popup_idle_income.h"

#include "engine/draw/image.h"
#include "game/app/analytics_manager.h"
#include "game/boosts/ad_manager.h"
#include "game/boosts/ad_skip_time.h"
#include "game/core/core_extensions.h"
#include "game/core/game_events.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/idle_income_manager.h"
#include "game/store/popup_not_enough_currency.h"
#include "game/store/popup_store.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/overlay_message.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

void PopupIdleIncome::Layout(Describe<PopupIdleIncome> d) {
    using P = PopupIdleIncome;
    d.Field("ProfitLabel", &P::ProfitLabel)
        .Field("TimeLabel", &P::TimeLabel)
        .Field("GemCostLabel", &P::GemCostLabel)
        .Field("MaxTimeAwayProgress", &P::MaxTimeAwayProgress)
        .Field("ButtonToggle", &P::ButtonToggle)
        .Action("DoubleClicked", &P::DoubleClicked)
        .Action("PayGemsClicked", &P::PayGemsClicked)
        .Action("OpenStore", &P::OpenStore)
        .Action("AwardDoubleEarnings", &P::AwardDoubleEarnings);
}

void PopupIdleIncome::ShowForTimestep(Timestep timeDelta) {
    // Only the seconds are scaled; the income is taken as it comes. This is done before the sum
    // below, because the stored seconds are scaled already: at speed 2, 100 s are kept as 200, and
    // another 50 s make 300.
    timeDelta.Seconds *= IdleIncomeManager::IncomeSpeed();
    if (IsVisible()) {
        timeDelta.Seconds += LastTimeDelta.Seconds;
        timeDelta.Income += LastTimeDelta.Income;
    } else {
        Show();
    }
    LastTimeDelta = timeDelta;
    TotalCollectValue = timeDelta.Income;
    ProfitLabel->SetText(CoreExtensions::Readable(timeDelta.Income));
    GemCostLabel->SetText(std::to_string(defaultSettings()->AdSkipGemCost));
    ShowTimeAway();
    SendReturn();
    GameEvents::Trigger_OnReturnFromIdle(LastTimeDelta);
}

void PopupIdleIncome::ShowTimeAway() {
    double longest = IdleIncomeManager::MaxIncomeSeconds();
    // Only the display is capped. With a limit of 7200 s, 10000 s away show as 7200 and fill the
    // bar, while the analytics still get the 10000.
    double shown = std::min(longest, LastTimeDelta.Seconds);
    TimeLabel->SetText(OrvantisTimespanExtensions::ToReadableString(shown, 4) + " / " +
                       OrvantisTimespanExtensions::ToReadableString(longest, 4));
    // A limit of 0 shows a full bar instead of dividing by it.
    MaxTimeAwayProgress->SetFill(longest > 0 ? float(shown / longest) : 1);
}

void PopupIdleIncome::SendReturn() const {
    double cash = LocationState()->Cash();
    analyticsManager()->Send("return_from_idle",
                             {{"time_away", LastTimeDelta.Seconds},
                              {"location", gameState()->CurrentLocationId},
                              {"profit_per_second", LastTimeDelta.Income / LastTimeDelta.Seconds},
                              {"cash_balance", cash},
                              {"cash_balance_formatted", CoreExtensions::Readable(cash)}});
}

void PopupIdleIncome::Update() {
    // Asked each frame, because the skip time can start or run out while the popup is open.
    if (IsVisible()) ButtonToggle->Show(AdSkipTime::IsRunning() ? "Collect" : "Buy");
}

void PopupIdleIncome::DoubleClicked() {
    // The answer comes later, when the popup may be gone, so the callback holds a Ref and checks
    // it first.
    AdManager::Instance()->ShowRewardedVideo("2x_idle", [self = Ref(this)](bool isRewarded) {
        if (!self) return;
        if (isRewarded) return self->AwardDoubleEarnings();
        AdManager::ShowVideoError();
    });
}

void PopupIdleIncome::OpenStore() { PopupStore::Instance()->Show(); }

void PopupIdleIncome::PayGemsClicked() {
    int price = defaultSettings()->AdSkipGemCost;
    // Without enough gems nothing is awarded and TotalCollectValue stays, so the player can still
    // double afterwards.
    if (!gameState()->DeductGems(price)) return PopupNotEnoughCurrency::Instance()->ShowForCurrency("Gems");
    AwardDoubleEarnings();
    AdManager::SendAdSkip("idle_income", "idle_income", price);
}

void PopupIdleIncome::AwardDoubleEarnings() {
    if (TotalCollectValue <= 0) return;
    overlayMessage()->Show(Language::Lookup("2x-collect", "2x Earnings Collected!"));
    // The single income has been paid before, so only the difference is added: for 500 earned, 500
    // * 2 - 500 = 500 more.
    LocationState()->AddCash(TotalCollectValue * 2 - LastTimeDelta.Income);
    FlyCash(TotalCollectValue);
    // Must be 0 before Hide, or OnHide would fly the same cash a second time. It also makes a
    // further call return at the top.
    TotalCollectValue = 0;
    Hide();
}

// Closing without doubling flies the single income and adds no cash to the balance here. After
// doubling the amount is 0.
void PopupIdleIncome::OnHide() {
    LocationState()->UncollectedCash = 0;
    FlyCash(TotalCollectValue);
}
