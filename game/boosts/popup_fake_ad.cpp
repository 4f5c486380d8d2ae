/*
 * Shows a popup in place of a video and calls the stored callback when it is hidden.
 */
#include "game/boosts/popup_fake_ad.h"

#include "game/data/config/texts/language.h"
#include "game/ui/ui_label.h"

void PopupFakeAd::Layout(Describe<PopupFakeAd> d) { d.Field("Labels", &PopupFakeAd::Labels); }

void PopupFakeAd::ShowWithCallback(std::function<void()> callback) {
    Callback = std::move(callback);
    Show();
    UpdateLabels(Language::Lookup("fake-ad-watched", "CONSUME\nREWARDED"));
}

void PopupFakeAd::UpdateLabels(const std::string& text) {
    for (auto& label : Labels) label->SetText(text);
}

// One showing pays once, however often it is closed.
void PopupFakeAd::OnHide() {
    // Callback is emptied before the call, so a callback that opens the popup again keeps its new
    // one.
    if (auto watched = std::exchange(Callback, nullptr)) watched();
}
