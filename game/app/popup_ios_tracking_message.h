#pragma once

#include "game/ui/popups/base_popup.h"

// Explains why the system is about to ask whether the player may be recognised in other apps.
class PopupiOSTrackingMessage : public BasePopup<PopupiOSTrackingMessage> {
public:
    static void Layout(Describe<PopupiOSTrackingMessage> d) {
        d.Action("OkPressed", &PopupiOSTrackingMessage::OkPressed);
    }
    // Calls back once the popup is closed, whatever the answer.
    void ShowThenCallback(std::function<void()> callback);
    void OkPressed();
    void OnHide() override;

private:
    std::function<void()> callbackOnHide;
};
