/*
 * Shows the prompt at start if the server time or the connection is missing, then looks at the
 * connection again every three seconds. OnShow puts the toggle on its offline face, Retry on the
 * loading one until the time sync answers.
 */
#include "game/app/popup_must_be_online.h"

#include "engine/routine/routine.h"
#include "game/app/analytics_manager.h"
#include "game/core/device_state_manager.h"
#include "game/core/time_manager.h"
#include "game/ui/transform_toggle.h"

namespace {

constexpr double checkInterval = 3;
constexpr int retryTimeout = 5;

}  // namespace

void PopupMustBeOnline::Layout(Describe<PopupMustBeOnline> d) {
    d.Field("Toggle", &PopupMustBeOnline::Toggle).Action("Retry", &PopupMustBeOnline::Retry);
}

void PopupMustBeOnline::Start() {
    if (!TimeManager::ServerTimeSetThisSession || !DeviceStateManager::IsConnectedToInternet()) Show();
    StartRoutine(KeepChecking());
}

Routine PopupMustBeOnline::KeepChecking() {
    while (true) {
        co_await Seconds(checkInterval);
        CheckOnline();
    }
}

void PopupMustBeOnline::CheckOnline() {
    // A prompt already up is left alone, so a running retry keeps its loading face.
    if (!DeviceStateManager::IsConnectedToInternet() && !IsVisible()) Show();
}

void PopupMustBeOnline::OnShow() {
    Toggle->Show("Offline");
    analyticsManager()->Send("offline_prompt");
}

void PopupMustBeOnline::Retry() {
    Toggle->Show("Loading");
    // The answer can arrive after the popup is gone, so the reference is tested before anything is
    // touched.
    auto answered = [self = Ref(this)](const TimeSyncResult& result) {
        if (!self) return;
        if (!result.Success) return self->Toggle->Show("Offline");
        self->analyticsManager()->Send("offline_prompt_retry_success", {{"time_away", result.Delta}});
        self->Hide();
    };
    TimeManager::Instance()->SyncServerTime(answered, retryTimeout);
}
