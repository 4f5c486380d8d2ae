/*
 * Shows one consultant with the ways to hire him, and carries the hiring out. ShowFor sets the
 * consultant, fills the popup and lets ButtonState choose the buttons. Gems hire at once, while a
 * video hires later through OnVideoEnded; both end in Hire, which closes all popups. The popup
 * also closes itself when a consultant expires.
 */
#include "game/gear/popup_consultant_details.h"

#include "engine/data/text.h"
#include "game/boosts/ad_manager.h"
#include "game/boosts/ad_skip_time.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/consultant_state.h"
#include "game/gear/consultant_gear_ui.h"
#include "game/gear/consultant_generator.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/consultant_timer_label.h"
#include "game/people/figure_stand.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

constexpr const char* placement = "hire_consultant";

}  // namespace

void PopupConsultantDetails::Layout(Describe<PopupConsultantDetails> d) {
    using P = PopupConsultantDetails;
    d.Field("ConsultantPreviewRoot", &P::ConsultantPreviewRoot)
        .Field("GearUI", &P::GearUI)
        .Field("HireButtonToggle", &P::HireButtonToggle)
        .Field("NameLabel", &P::NameLabel)
        .Field("GemCostLabel", &P::GemCostLabel)
        .Field("PromiseLabel", &P::PromiseLabel)
        .Action("FreeClicked", &P::FreeClicked)
        .Action("HireAdClicked", &P::HireAdClicked)
        .Action("HireGemsClicked", &P::HireGemsClicked);
}

void PopupConsultantDetails::Start() {
    GameEvents::OnConsultantExpired.Add(this, &PopupConsultantDetails::OnConsultantExpired);
}

void PopupConsultantDetails::Update() {
    // An ad skip runs out by time alone, so it is polled here. RefreshButtons then moves the
    // toggle off "Ad-Skip", which makes this condition false again.
    if (IsVisible() && HireButtonToggle->ActiveContentName() == "Ad-Skip" && !AdSkipTime::IsRunning())
        RefreshButtons();
}

void PopupConsultantDetails::ShowFor(Shared<ConsultantState> consultant) {
    // Comes before everything else, because the labels, the preview and ButtonState all read the
    // consultant.
    Consultant = GearUI->Consultant = std::move(consultant);
    Show();
    NameLabel->SetText(ConsultantGenerator::ShownName(Consultant->DisplayName));
    ConsultantPreviewRoot->ShowConsultant(FigureStand::WorkerOfTheShop(), Consultant);
    PromiseLabel->SetText(Replaced(
        Language::Lookup("consultant-promise", "One more worker for {0}"), "{0}",
        OrvantisTimespanExtensions::ToReadableStringLong(ConsultantManager::ConsultantDuration(), 2)));
    GearUI->Refresh();
    RefreshButtons();
}

void PopupConsultantDetails::RefreshButtons() {
    HireButtonToggle->GetBelow<ConsultantTimerLabel>(true)->Consultant = Consultant;
    HireButtonToggle->Show(ButtonState());
    if (GemCostLabel) GemCostLabel->SetText(std::to_string(defaultSettings()->ConsultantHireGemCost));
}

std::string_view PopupConsultantDetails::ButtonState() const {
    // The order matters: a consultant at work shows his countdown even when a purchased skip or a
    // running ad skip would apply as well.
    if (Consultant->TimeRemaining() > 0) return "Countdown";
    if (ConsultantManager::HasPurchasedSkip()) return "Free";
    return AdSkipTime::IsRunning() ? "Ad-Skip" : "Ad-Or-Gems";
}

void PopupConsultantDetails::HireAdClicked() {
    HireButtonToggle->Show("Loading");
    // The popup may be gone when the video ends, so the callback tests its Ref first. The captured
    // consultant is shared and therefore still there to be hired.
    AdManager::Instance()->ShowRewardedVideo(placement,
                                             [popup = Ref(this), askedFor = Consultant](bool isRewarded) {
                                                 if (popup) popup->OnVideoEnded(*askedFor, isRewarded);
                                             });
}

// The player may have looked at somebody else meanwhile, or paid for him.
void PopupConsultantDetails::OnVideoEnded(ConsultantState& askedFor, bool isRewarded) {
    // If somebody is at work by now, for instance hired for gems during the video, the reward
    // hires nobody.
    if (ConsultantManager::IsConsultantActive()) return;
    // The buttons change only if the same consultant is still shown, but the reward goes to the
    // one it was asked for either way.
    if (Consultant.get() == &askedFor) HireButtonToggle->Show("Ad-Only");
    if (isRewarded) Hire(askedFor);
}

void PopupConsultantDetails::HireGemsClicked() {
    // If SkipForGems returns false, nobody is hired and the popup stays open.
    if (AdManager::SkipForGems(placement, "consultant", defaultSettings()->ConsultantHireGemCost))
        Hire(*Consultant);
}

void PopupConsultantDetails::Hire(ConsultantState& consultant) {
    consultant.Hire();
    popupController()->HideAll();
}

// The argument isn't used: the popup closes whether or not the expired consultant is the one it
// shows.
void PopupConsultantDetails::OnConsultantExpired(ConsultantState*) {
    if (IsVisible()) Hide();
}
