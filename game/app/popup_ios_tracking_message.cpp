/*
 * Holds a callback from ShowThenCallback until the popup hides; pressing OK starts the prompt
 * first.
 */
#include "game/app/popup_ios_tracking_message.h"

#include "game/app/ios_tracking_transparency_manager.h"

void PopupiOSTrackingMessage::ShowThenCallback(std::function<void()> callback) {
    callbackOnHide = std::move(callback);
    Show();
}

void PopupiOSTrackingMessage::OkPressed() {
    iOSTrackingTransparencyManager::PromptForTrackingPermission();
    Hide();
}

void PopupiOSTrackingMessage::OnHide() {
    // Emptied before the call, so it runs once, and the callback may set a new one by showing the
    // popup again.
    if (auto callback = std::exchange(callbackOnHide, nullptr)) callback();
}
