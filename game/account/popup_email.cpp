/*
 * Takes an address, has the backend subscribe it, and keeps it in the game state once that has
 * succeeded. The content shown by EmailToggle is also the popup's state: SignUp accepts a click,
 * Loading and Success don't. Failures of the request go through Fail, which opens the form again.
 */
#include "game/account/popup_email.h"

#include "engine/text/name_text.h"
#include "engine/ui/text_input.h"
#include "game/account/account_request.h"
#include "game/app/analytics_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/ui/overlay_message.h"
#include "game/ui/transform_toggle.h"

namespace {

// Serves both to recognise the backend's refusal and as the English text shown, so a change of
// wording here would break the comparison.
constexpr std::string_view invalid = "Invalid Email address. Please try again!";
// Limits what the player sees of an unknown error; analytics gets it whole.
constexpr int longestError = 200;

}  // namespace

void PopupEmail::Layout(Describe<PopupEmail> d) {
    d.Field("EmailInput", &PopupEmail::emailInput)
        .Field("EmailToggle", &PopupEmail::EmailToggle)
        .Action("OkClicked", &PopupEmail::OkClicked);
}

void PopupEmail::OnShow() {
    // Noted whenever the popup opens, whether or not he signs up.
    gameState()->EmailLastSeenTime = TimeManager::Time();
    EmailToggle->Show("SignUp");
    emailInput->Focus();
}

void PopupEmail::OkClicked() {
    // Keeps a second click from sending again while the first is under way or after it succeeded.
    if (EmailToggle->ActiveContentName() == "SignUp")
        SendPlayerEmailSubscribeApi(Trimmed(emailInput->text()));
}

void PopupEmail::SendPlayerEmailSubscribeApi(const std::string& email) {
    if (!defaultSettings()->IsEmailSignupActive)
        return overlayMessage()->Show(
            Language::Lookup("email-disabled", "Email disabled! Please contact support."));
    if (email.empty())
        return overlayMessage()->Show(
            Language::Lookup("email-not-entered", "Please enter your email address."));
    EmailToggle->Show("Loading");
    SendWithSavedGame("players/email/subscribe", {{"playerId", gameState()->PlayerID()}, {"email", email}},
                      [self = Ref(this), email](auto& response) {
                          // The popup may be gone by now; then the answer is dropped and the
                          // address isn't stored.
                          if (self) self->ProcessSetEmailResponse(response, email);
                      });
}

void PopupEmail::ProcessSetEmailResponse(const ApiResponse& response, const std::string& email) {
    if (response.ContainsKey("error")) {
        std::string error = response.Get("error").Text();
        Fail(error == invalid ? Language::Lookup("email-invalid", invalid)
                              : ShortenedWithoutTags(error, longestError),
             error);
    } else if (response.ContainsKey("success")) {
        EmailToggle->Show("Success");
        analyticsManager()->Send("email_subscribe_success");
        gameState()->PlayerEmail = email;
    } else {
        // An answer with neither key is shown as an invalid address, but reported under a reason
        // of its own.
        Fail(Language::Lookup("email-invalid", invalid), "Invalid Input");
    }
}

void PopupEmail::Fail(const std::string& message, const std::string& error) {
    EmailToggle->Show("SignUp");
    overlayMessage()->Show(message);
    analyticsManager()->Send("email_subscribe_failure", {{"error", error}});
}
