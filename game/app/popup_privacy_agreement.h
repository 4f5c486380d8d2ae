#pragma once

#include "game/ui/popups/base_popup.h"

// Asks the player to agree to the privacy policy, where the configuration wants that.
class PopupPrivacyAgreement : public BasePopup<PopupPrivacyAgreement> {
public:
    static void Layout(Describe<PopupPrivacyAgreement> d);

    Ref<Object> Policy, Terms;  // there while they have an address

    void OnShow() override;
    void OkPressed();
    void ViewPrivacyPolicy();
    void ViewToS();
    void ViewUrl(const std::string& address);

    void Start();

private:
    Routine AskWhenFree();
};
