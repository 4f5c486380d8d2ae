/*
 * Asks for consent when no other popup is in the way, and records the time and the policy version
 * that were agreed to. Start decides whether to ask at all, AskWhenFree waits for its turn, and
 * OkPressed writes the consent into the game state.
 */
#include "game/app/popup_privacy_agreement.h"

#include "engine/routine/routine.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/state/game_state.h"
#include "game/ui/popups/popup_controller.h"
#include "services/services.h"

void PopupPrivacyAgreement::Layout(Describe<PopupPrivacyAgreement> d) {
    using P = PopupPrivacyAgreement;
    d.Field("Policy", &P::Policy)
        .Field("Terms", &P::Terms)
        .Action("OkPressed", &P::OkPressed)
        .Action("ViewPrivacyPolicy", &P::ViewPrivacyPolicy)
        .Action("ViewToS", &P::ViewToS)
        .Action("ViewUrl", &P::ViewUrl);
}

void PopupPrivacyAgreement::Start() {
    if (defaultSettings()->RequirePrivacyAgreement > 0 && !gameState()->HasAgreedToPrivacyPolicy())
        StartRoutine(AskWhenFree());
}

Routine PopupPrivacyAgreement::AskWhenFree() {
    // Popups that open during this same frame come first, so the wait below sees them.
    co_await NextFrame();
    co_await Until([] { return !popupController()->IsPopupVisible(); });
    Show();
}

void PopupPrivacyAgreement::OnShow() {
    // An address left empty in the settings hides its entry, so the player isn't offered a page
    // that can't open.
    Policy->SetActive(!defaultSettings()->PrivacyPolicyUrl.empty());
    Terms->SetActive(!defaultSettings()->TermsOfServiceUrl.empty());
}

void PopupPrivacyAgreement::OkPressed() {
    Hide();
    gameState()->PrivacyAgreementConsentTs = TimeManager::Time();
    gameState()->PrivacyAgreementConsentVersion = defaultSettings()->PrivacyPolicyVersion;
}

void PopupPrivacyAgreement::ViewPrivacyPolicy() { ViewUrl(defaultSettings()->PrivacyPolicyUrl); }
void PopupPrivacyAgreement::ViewToS() { ViewUrl(defaultSettings()->TermsOfServiceUrl); }
void PopupPrivacyAgreement::ViewUrl(const std::string& address) { services().device.OpenUrl(address); }
