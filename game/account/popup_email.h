/*
 * Declares a popup that sends one address at a time and shows form, progress and success by
 * switching a single toggle.
 */
#pragma once

#include "game/ui/popups/base_popup.h"

class ApiResponse;
class TextInput;
class TransformToggle;

// Signs the player up for news by e-mail.
class PopupEmail : public BasePopup<PopupEmail> {
public:
    static void Layout(Describe<PopupEmail> d);

    void ShowEmail() { Show(); }
    void OkClicked();

    void OnShow() override;

private:
    void SendPlayerEmailSubscribeApi(const std::string& email);
    void ProcessSetEmailResponse(const ApiResponse& response, const std::string& email);
    // The message is for the player, the error for analytics.
    void Fail(const std::string& message, const std::string& error);

    Ref<TextInput> emailInput;
    Ref<TransformToggle> EmailToggle;
};
