/*
 * Fades a loading screen in and out through the alpha of its content. ShowInstant opens it at full
 * strength, Show builds on that to fade in, and FadeOut closes it through the base class, since
 * its own Hide does nothing. Both tweens drive the same alpha, so one is stopped before the other
 * starts.
 */
#include "game/travel/popup_location_loading.h"

#include "engine/data/text.h"
#include "engine/draw/alpha_group.h"
#include "engine/draw/image.h"
#include "game/data/config/texts/language.h"
#include "game/ui/ui_label.h"

namespace {

constexpr float faintest = 0.2f;

}  // namespace

void PopupLocationLoading::Layout(Describe<PopupLocationLoading> d) {
    using P = PopupLocationLoading;
    d.Field("FadeDuration", &P::FadeDuration)
        .Field("ProgressText", &P::ProgressText)
        .Field("ProgressBar", &P::ProgressBar)
        .Field("ProgressBarMinFill", &P::ProgressBarMinFill);
}

AlphaGroup& PopupLocationLoading::Group() const { return *ContentRoot()->Get<AlphaGroup>(); }

float PopupLocationLoading::ProgressBarProgress() const {
    return std::max(ProgressBarMinFill, ProgressBar ? ProgressBar->Fill() : 0);
}

// With the default minimum, 0.01 fills the bar to 0.05, while 0.5 stays 0.5.
void PopupLocationLoading::SetProgressBarProgress(float progress) {
    if (ProgressBar) ProgressBar->SetFill(std::max(progress, ProgressBarMinFill));
}

void PopupLocationLoading::SetTravelLocation(const std::string& name) {
    if (ProgressText)
        ProgressText->SetText(Replaced(Language::Lookup("traveling-to", "Traveling to {0}..."), "{0}", name));
}

void PopupLocationLoading::ShowInstant() {
    BasePopup::Show();
    if (ProgressText) ProgressText->SetText("");
    fadingIn.Stop();
    fadingOut.Stop();
    Group().Alpha = 1;
}

void PopupLocationLoading::Show() {
    ShowInstant();
    // Has to follow ShowInstant, which sets the alpha to 1.
    Group().Alpha = faintest;
    fadingIn = StartTween(FadeTo(Group(), 1), FadeDuration);
}

void PopupLocationLoading::FadeOut() {
    // A repeated call would otherwise start a running fade over.
    if (!IsVisible() || fadingOut.Running()) return;
    fadingIn.Stop();
    Group().Alpha = 1;
    fadingOut = StartTween(FadeTo(Group(), faintest), 2 * FadeDuration).OnEnd([this] { BasePopup::Hide(); });
}
