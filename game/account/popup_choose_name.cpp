/*
 * Sends the chosen name to the backend and stores it in the game state only after a clear success.
 * A click goes through the local checks, then the request, and the answer leads either back to the
 * emptied form with a message or on to UpdateName. There the first name and a paid change part
 * ways. While a request is under way, isLoading blocks another.
 */
#include "game/account/popup_choose_name.h"

#include "engine/draw/image.h"
#include "engine/text/name_text.h"
#include "engine/ui/text_input.h"
#include "game/account/account_request.h"
#include "game/account/popup_social.h"
#include "game/app/analytics_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/profile_state.h"
#include "game/people/avatars.h"
#include "game/ui/overlay_message.h"
#include "game/ui/paying.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

// The backend's refusals: the words they are known by, and their label.
struct Refusal {
    // The phrase may stand anywhere in the backend's text. The other two go to Language::Lookup as
    // key and English wording.
    std::string_view phrase, label, english;
};
// The phrases must match the backend's wording to the letter, even where the label says it
// differently, as with the 20 letters. The first match in this order counts.
constexpr Refusal refusals[] = {
    {"already in use", "name-server-error-in-use", "Name '{name}' is already in use"},
    {"Name must be 3 or more letters", "name-server-error-3", "Name must be 3 or more letters"},
    {"Name must be 20 or more letters", "name-server-error-20", "Name must be at most 20 letters"},
    {"Name can only contain letters, numbers, and _ or -", "name-server-error-contain",
     "Name can only contain letters, numbers, and _ or -"},
    {"failed to find unique name", "name-server-error-unique", "failed to find unique name"},
};

}  // namespace

void PopupChooseName::Layout(Describe<PopupChooseName> d) {
    using P = PopupChooseName;
    d.Field("InputField", &P::inputField)
        .Field("SetNameToggle", &P::SetNameToggle)
        .Field("ButtonCostLabel", &P::ButtonCostLabel)
        .Field("PlayerProfilePicture", &P::PlayerProfilePicture)
        .Action("OnNameSubmit", &P::OnNameSubmit);
}

void PopupChooseName::ShowNamePopup(NameCallback callback) {
    CallbackWhenNameSet = std::move(callback);
    Show();
}

void PopupChooseName::Refresh() {
    inputField->SetText("");
    // A failed answer also leads here, and by then the popup may have been closed.
    if (IsVisible()) inputField->Focus();
    ButtonCostLabel->SetText(std::to_string(defaultSettings()->NameResetCost));
    Avatars::Show(*PlayerProfilePicture, ProfileState::GetAvatarSelectionFromGameState());
    ShowButton();
}

void PopupChooseName::ShowButton() {
    // Loading goes before the other two, so the flag must be set or cleared before this is called.
    SetNameToggle->Show(isLoading ? "Loading" : gameState()->HasSetPlayerName ? "Reset" : "Choose");
}

// Return hands the name in too, also while the button is gone.
void PopupChooseName::OnNameSubmit() {
    if (isLoading) return;
    const GameState& game = *gameState();
    // His own name again costs nothing and isn't sent.
    if (game.HasSetPlayerName && inputField->text() == game.PlayerName) return Hide();
    // Checked before sending, because the gems are taken only after the backend has accepted. A
    // first name skips this.
    if (game.HasSetPlayerName && game.Gems() < defaultSettings()->NameResetCost)
        return overlayMessage()->Show(
            Language::Lookup("name-not-enough-gems", "You do not have enough gems to reset your name!"));
    SendPlayerNicknameSetApi(inputField->text());
}

void PopupChooseName::SendPlayerNicknameSetApi(const std::string& name) {
    isLoading = true;
    ShowButton();
    // The popup may be gone when the answer comes, hence the check of self. The name travels
    // along, since the input field can change in the meantime.
    SendWithSavedGame("/players/nickname/set", {{"name", name}}, [self = Ref(this), name](auto& response) {
        if (self) self->ProcessSetNameResponse(response, name);
    });
}

void PopupChooseName::ProcessSetNameResponse(const ApiResponse& response, const std::string& name) {
    // Cleared first, since Refresh draws the button from it.
    isLoading = false;
    if (response.ContainsKey("error")) {
        Refresh();
        overlayMessage()->Show(TranslateServerMessage(response.Get("error").Text()));
    } else if (!response.ContainsKey("success")) {
        // An answer with neither key counts as a failure, and the old name stays.
        Refresh();
        overlayMessage()->Show(
            Language::Lookup("name-server-error-unknown", "There was a problem saving, please try again"));
    } else {
        UpdateName(name);
    }
}

void PopupChooseName::UpdateName(const std::string& name) {
    // Must be read before CreatePlayerName sets it, or a first name would be charged.
    if (gameState()->HasSetPlayerName)
        ResetPlayerName(name);
    else
        CreatePlayerName(name, false);
}

void PopupChooseName::CreatePlayerName(const std::string& name, bool isAuto) {
    gameState()->PlayerName = name;
    gameState()->HasSetPlayerName = !isAuto;
    // The name is stored by now, so without a popup there is merely nobody to tell.
    Ref<PopupChooseName> popup = Instance();
    if (!popup) return;
    if (popup->IsVisible()) popup->Hide();
    // Emptied before the call, so that it runs once and may itself set a new callback through
    // ShowNamePopup.
    if (auto callback = std::exchange(popup->CallbackWhenNameSet, nullptr)) callback(name);
}

void PopupChooseName::ResetPlayerName(const std::string& name) {
    // Read once, so that the charge and the reported spending agree.
    int cost = defaultSettings()->NameResetCost;
    Hide();
    if (!ChargeGems(cost)) return;
    AnalyticsManager::NewStatCall("profile_name_reset").AddGemSpend(cost).Send();
    gameState()->PlayerName = name;
    overlayMessage()->Show(Replaced(Language::Lookup("name-changed", "Your name is now {0}"), "{0}",
                                    ShortenedWithoutTags(name)));
    PopupSocial::Instance()->ShowSocialPopup();
}

std::string PopupChooseName::TranslateServerMessage(const std::string& text) {
    // Cuts the name out of the backend's sentence: "Name 'Fern' already in use" leaves Fern, which
    // then fills {name}. Other refusals come through uncut, but their English texts have no {name}
    // to fill.
    std::string name = Replaced(Replaced(text, "Name '", ""), "' already in use", "");
    for (const Refusal& refusal : refusals)
        if (text.find(refusal.phrase) != text.npos)
            return Replaced(Language::Lookup(refusal.label, refusal.english), "{name}",
                            ShortenedWithoutTags(name));
    // Unknown refusals get a general text, never the backend's own.
    return Language::Lookup("name-server-error", "Error saving player name");
}
