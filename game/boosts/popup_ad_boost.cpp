/*
 * Offers more speed at the current location, free, for a video or for gems. ShowAdBoost sets the
 * duration and the multiplier before Refresh writes them. The three button handlers share
 * isWaitingForVideo, so none of them can grant the boost a second way while a video is pending.
 * Success leads each of them to ExtendAdBoostTimer, which adds the time and closes the popup.
 */
#include "game/boosts/popup_ad_boost.h"

#include "game/boosts/ad_manager.h"
#include "game/boosts/global_ad_boost_manager.h"
#include "game/core/number_format.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

void PopupAdBoost::Layout(Describe<PopupAdBoost> d) {
    using P = PopupAdBoost;
    d.Field("BoostDescription", &P::boostDescription)
        .Field("BoostValueLabel", &P::boostValueLabel)
        .Field("GemSkipCost", &P::gemSkipCost)
        .Field("ButtonToggle", &P::buttonToggle)
        .Action("OnFreeAdButtonClicked", &P::OnFreeAdButtonClicked)
        .Action("OnAdViewClicked", &P::OnAdViewClicked)
        .Action("OnGemPurchaseClicked", &P::OnGemPurchaseClicked);
}

void PopupAdBoost::ShowAdBoost(float seconds) {
    AdDuration = seconds;
    BoostValue = GlobalAdBoostManager::AdViewMultiplier();
    Refresh();
    Show();
}

void PopupAdBoost::Refresh() {
    // Reading the flag also sets it, so the free button comes with the first Refresh only, and
    // then even goes before a running skip time.
    bool isFirstTime = !std::exchange(gameState()->HasCompleted2xAdTutorial, true);
    buttonToggle->Show(isFirstTime ? "Free" : AdSkipTime::IsRunning() ? "Ad-Skip" : "Ad-Or-Gem");

    std::string offer = Language::Lookup("speed-boost-offer", "Speed up your game by {0}x for {1}");
    offer = Replaced(offer, "{0}", NumberFormat::Plain(BoostValue));
    boostDescription->SetText(
        Replaced(offer, "{1}", OrvantisTimespanExtensions::ToReadableString(AdDuration, 4)));
    boostValueLabel->SetText(NumberFormat::Plain(BoostValue) + "x");
    gemSkipCost->SetText(std::to_string(defaultSettings()->AdSkipGemCost));
}

void PopupAdBoost::Update() {
    // The button for skipping has to go when the skip time is over. HasJustEnded is true just
    // once, so Refresh doesn't run in every frame.
    if (skipTime.HasJustEnded()) Refresh();
}

void PopupAdBoost::OnFreeAdButtonClicked() {
    if (!isWaitingForVideo) ExtendAdBoostTimer();
}

void PopupAdBoost::OnAdViewClicked() {
    // A second tap finds the flag set and stops here, so the popup asks for one video at a time.
    if (std::exchange(isWaitingForVideo, true)) return;
    AdManager::Instance()->ShowRewardedVideo("speed_boost", [self = Ref(this)](bool isRewarded) {
        // The popup may be gone by the time the video ends, so this is checked before a member is
        // used.
        if (!self) return;
        // Cleared whatever the outcome, else the buttons would stay without effect after a video
        // that brought no reward.
        self->isWaitingForVideo = false;
        if (isRewarded) return self->ExtendAdBoostTimer();
        AdManager::ShowVideoError();
    });
}

void PopupAdBoost::OnGemPurchaseClicked() {
    if (isWaitingForVideo) return;
    // Time is added only if SkipForGems reports success.
    if (AdManager::SkipForGems("speed_boost", "speed_boost", defaultSettings()->AdSkipGemCost))
        ExtendAdBoostTimer();
}

void PopupAdBoost::ExtendAdBoostTimer() {
    // The location is read when the time is granted, not when the popup was opened.
    GlobalAdBoostManager::ExtendLocationBoost(gameState()->CurrentLocationId, AdDuration);
    // Comes after the timer has been extended, so that a listener that reads the boost finds the
    // new time.
    GameEvents::Trigger_OnWalkSpeedChanged();
    Hide();
}
