/*
 * Asks the backend for its copy of the game, adds the games replaced on this device, and shows one
 * of them at a time beside the running game. Refresh sends the request, OnFindSaveResponse builds
 * the list, and ShowGames or ShowNoGame shows the outcome. The front of copies is the one on show,
 * and turning to the next rotates the list. Loading is left to GameSaveInfoUI, which hands its
 * Save to GameStateSaveManager.
 */
#include "game/account/popup_cloud_save.h"

#include "engine/draw/image.h"
#include "game/account/google_play_games_manager.h"
#include "game/app/analytics_manager.h"
#include "game/core/api_request.h"
#include "game/core/asset_manager.h"
#include "game/core/date_time_extensions.h"
#include "game/core/json_helper.h"
#include "game/core/number_format.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/grow_location_state.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/ui_label.h"
#include "services/services.h"

void GameSaveInfoUI::Layout(Describe<GameSaveInfoUI> d) {
    using G = GameSaveInfoUI;
    d.Field("CashBalanceLabel", &G::CashBalanceLabel)
        .Field("TimePlayedLabel", &G::TimePlayedLabel)
        .Field("TimestampLabel", &G::TimestampLabel)
        .Action("OnLoadClicked", &G::OnLoadClicked);
}

// Compared by id, since a copy read from JSON is another object even if it is the same game.
bool GameSaveInfoUI::IsLocal() const { return Save->SaveID == gameState()->SaveID; }

void GameSaveInfoUI::Refresh() {
    // Save must be set before this. A game whose current location isn't found shows a cash of 0.
    auto location = Save->FindLocationState(Save->CurrentLocationId);
    CashBalanceLabel->SetText(NumberFormat::LetterSuffix(location ? location->Cash() : 0, 1, true, -1));
    TimePlayedLabel->SetText(OrvantisTimespanExtensions::ToDigitalString(Save->TimeSpentInGame));
    TimestampLabel->SetText(DateTimeExtensions::ToShortDateAndTime(Save->SavedTimestamp));
}

// Asked for its player's id, a copy would answer with this device's.
void GameSaveInfoUI::OnLoadClicked() {
    std::string playerId = Save->mStoredPlayerId;
    // Sent before loading, while gameState() is still the game being left; afterwards the two sets
    // of figures couldn't be told apart.
    analyticsManager()->Send("cloud_save_restore", {{"og_player_id", gameState()->PlayerID()},
                                                    {"time_in_game", gameState()->TimeSpentInGame},
                                                    {"restored_time_in_game", Save->TimeSpentInGame},
                                                    {"restored_player_id", playerId}});
    GameStateSaveManager::Instance()->LoadGameState(Save, playerId);
}

void PopupCloudSave::Layout(Describe<PopupCloudSave> d) {
    using P = PopupCloudSave;
    d.Field("HasCloudSaveRoot", &P::HasCloudSaveRoot)
        .Field("NoCloudSaveRoot", &P::NoCloudSaveRoot)
        .Field("NoCloudSaveLabel", &P::NoCloudSaveLabel)
        .Field("LoadingRoot", &P::LoadingRoot)
        .Field("CloudSaveInfo", &P::CloudSaveInfo)
        .Field("LocalSaveInfo", &P::LocalSaveInfo)
        .Field("NextCopy", &P::NextCopy)
        .Field("CopyPicture", &P::CopyPicture)
        .Field("CopyTitle", &P::CopyTitle)
        .Action("ShowNextCopy", &P::ShowNextCopy);
}

bool PopupCloudSave::IsChoiceOpen() {
    auto popup = Instance();
    // The pending offer counts too, which covers the wait before the popup opens by itself.
    return popup && (popup->IsVisible() || popup->IsOfferPending());
}

std::string PopupCloudSave::NeedsUpdate() {
    return Language::Lookup("cloud-save-newer",
                            "This saved game needs a newer version of the game. Please update first.");
}

bool PopupCloudSave::IsOfferPending() const {
    auto saves = GameStateSaveManager::Instance();
    // findSaveRequest is never set back to null, so one search since the start ends the offer,
    // even if it failed.
    return saves && !saves->IsCloudSaveAllowed() && !findSaveRequest;
}

void PopupCloudSave::Start() {
    if (IsOfferPending()) StartRoutine(OfferLostGame());
}

// The player's id may be lost too; then only his account leads to the copy.
Routine PopupCloudSave::OfferLostGame() {
    co_await Until(
        [] { return GooglePlayGamesManager::Instance()->HasAnswered() && Announcements::IsScreenFree(); });
    // Asked again after the wait: the player may have opened the popup himself meanwhile, and that
    // search settles the offer.
    if (IsOfferPending()) Show();
}

void PopupCloudSave::Refresh() {
    ShowOnly(LoadingRoot);
    Log("PopupCloudSave::Refresh -- Connected, Sending players/data/findSave request");
    // The earlier request may still be answered. Without its callback it can't overwrite the list
    // of the newer one.
    if (findSaveRequest) findSaveRequest->Callback = nullptr;
    findSaveRequest = std::make_shared<ApiRequest>("players/data/findSave");
    // The text as last saved in the preferences, not the game state in memory.
    findSaveRequest->AddField("state",
                              services().preferences.GetText(GameStateSaveManager::GameDataPrefsKey));
    findSaveRequest->Callback = [self = Ref(this)](const ApiResponse& response) {
        if (self) self->OnFindSaveResponse(response);
    };
    findSaveRequest->Send();
}

void PopupCloudSave::OnFindSaveResponse(const ApiResponse& response) {
    Log("PopupCloudSave::OnFindSaveResponse!  Success? " + response.ToString());
    // The order matters: TakeCopies assigns the whole list, so the replaced games must be added
    // after it.
    copies.clear();
    std::string whyNone = TakeCopies(response);
    AddReplacedGames(response.Get("hasNews").Flag(true));
    // The reason is shown only if the device has no replaced game to offer either.
    copies.empty() ? ShowNoGame(whyNone) : ShowGames();
}

// Only a clear answer says that there is no copy.
std::string PopupCloudSave::TakeCopies(const ApiResponse& response) {
    // An answer without saveData is read as an empty game, which the check of CurrentLocationId
    // below catches.
    Shared<GameState> copy = JsonHelper::Deserialize<GameState>(response.Get("saveData").Text("{}"));
    // Errors must be ruled out before emptiness. Otherwise a failed call would look like an empty
    // cloud and allow cloud saving.
    if (response.Error() != ApiError::None || response.ContainsKey("error") || !copy)
        return Language::Lookup("cloud-save-error", "The cloud can't be reached. Please try again later.");
    if (copy->CurrentLocationId.empty()) {
        // With no copy there is nothing to choose from, so saving to the cloud may go on.
        GameStateSaveManager::Instance()->AllowCloudSave();
        return Language::Lookup("cloud-save-none", "There is no saved game in the cloud yet.");
    }
    // The longer games aren't looked at in this case, so the cloud adds nothing to the list.
    if (!GameStateSaveManager::IsPlayable(*copy)) return NeedsUpdate();

    copies = {copy};
    for (const DynamicValue& text : response.Get("longerGames").Items()) {
        Shared longer = JsonHelper::Deserialize<GameState>(text.Text());
        // One that can't be read or played is left out without a word; the others still count.
        if (longer && GameStateSaveManager::IsPlayable(*longer)) copies.push_back(longer);
    }
    return "";
}

// They come first, unless the backend has news: another device has gone on with a game, not just begun one.
void PopupCloudSave::AddReplacedGames(bool hasNews) {
    replaced = GameStateSaveManager::ReplacedGames();
    // Filtered before they are added, so that replaced holds just the games that are in copies.
    std::erase_if(replaced, [](auto& game) { return !GameStateSaveManager::IsPlayable(*game); });
    // The test for emptiness guards front() here and the offset below.
    bool isCloudFirst = hasNews && !copies.empty() && GameStateSaveManager::IsWorthKeeping(*copies.front());
    // The flag serves as an offset of 0 or 1. With A and B from the cloud and R from the device,
    // the list becomes A, R, B if it is true, and R, A, B if not.
    copies.insert(copies.begin() + isCloudFirst, replaced.begin(), replaced.end());
}

void PopupCloudSave::ShowNextCopy() {
    // A, R, B becomes R, B, A, so after the last one the first returns. The list must not be
    // empty.
    std::ranges::rotate(copies, copies.begin() + 1);
    ShowGames();
}

void PopupCloudSave::ShowGames() {
    ShowOnly(HasCloudSaveRoot);
    NextCopy->SetActive(copies.size() > 1);
    // A copy carries no mark of where it came from; being in replaced is what tells.
    bool isReplaced = std::ranges::count(replaced, copies.front());
    CopyPicture->SetSprite(assetManager()->FindSprite(isReplaced ? "game-device" : "game-cloud"));
    CopyTitle->SetText(isReplaced ? Language::Lookup("cloud-save-replaced", "Previous game")
                                  : Language::Lookup("cloud-save-in-cloud", "In the cloud"));
    CloudSaveInfo->Save = copies.front();
    CloudSaveInfo->Refresh();
    LocalSaveInfo->Save = Shared<GameState>(gameState());
    LocalSaveInfo->Refresh();
}

void PopupCloudSave::ShowNoGame(const std::string& why) {
    Log("PopupCloudSave::OnFindSaveResponse Failed, Setting Inactive");
    ShowOnly(NoCloudSaveRoot);
    NoCloudSaveLabel->SetText(why);
}

void PopupCloudSave::ShowOnly(Ref<Object> root) {
    // The root given must be one of these three, or all of them go dark.
    for (Ref<Object> one : {HasCloudSaveRoot, NoCloudSaveRoot, LoadingRoot}) one->SetActive(one == root);
}
