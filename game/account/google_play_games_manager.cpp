/*
 * Signs the player in through the account service, then ties his saved game and his friend list to
 * that account. What needs an account, such as linking, loading friends or showing achievements,
 * first checks for a sign-in and otherwise hands itself to Login as the success callback, so it
 * starts over once he is in. The account's id and the friends flag are kept in the saved game's
 * metadata, where they outlast a run.
 */
#include "game/account/google_play_games_manager.h"

#include "game/account/friend_state_manager.h"
#include "game/account/popup_social.h"
#include "game/core/coroutine_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/ui/overlay_message.h"
#include "services/services.h"

namespace {

constexpr const char *UserIdKey = "playgames_id", *FriendsLinkedKey = "is_playgames_friends_linked";

GameAccount& Account() { return services().gameAccount; }

void Tell(const std::string& message) {
    if (auto messages = GameAccess::overlayMessage()) messages->Show(message);
}

}  // namespace

bool GooglePlayGamesManager::IsLoggedIn() const { return Account().IsSignedIn(); }
bool GooglePlayGamesManager::IsCloudSaveLinked() const { return gameState()->Options.UseGooglePlayGames; }
bool GooglePlayGamesManager::IsFriendListLinked() const {
    return gameState()->GetPlayerMetaData(FriendsLinkedKey) == "true";
}

std::string GooglePlayGamesManager::UserId() const {
    if (IsLoggedIn()) return Account().UserId();
    return gameState() ? std::string(gameState()->GetPlayerMetaData(UserIdKey)) : "";
}

std::string GooglePlayGamesManager::UserName() const { return IsLoggedIn() ? Account().UserName() : ""; }

std::vector<std::string> GooglePlayGamesManager::FriendIds() const {
    return IsLoggedIn() ? Account().FriendIds() : std::vector<std::string>();
}

Routine GooglePlayGamesManager::SignInAtStart() {
    co_await Seconds(1);
    // The game must be there before the sign-in, because UpdateGamePlayGamesData reads and writes
    // it without a check.
    co_await Until([] { return bool(gameState()); });
    Account().Start();
    Login();
}

void GooglePlayGamesManager::Login(Callback successCallback, Callback failCallback) {
    // Each sign-in keeps its own handle in the list, so a second Login doesn't replace that of one
    // still under way.
    signIns.push_back(Account().SignIn([=, this](bool isSignedIn) {
        hasAnswered = true;
        // This runs a frame after successCallback. When LinkCloudSave itself asked for the
        // sign-in, the game is thus linked already, and it is linked and saved a second time only
        // if the account has changed.
        if (isSignedIn) CoroutineManager::DoNextFrame([this] { UpdateGamePlayGamesData(); });
        if (const Callback& callback = isSignedIn ? successCallback : failCallback) callback();
    }));
}

void GooglePlayGamesManager::UpdateGamePlayGamesData() {
    // The comparison has to come before the new id is stored, or the two would always be equal and
    // a change of account would go unnoticed.
    bool isOtherAccount = gameState()->GetPlayerMetaData(UserIdKey) != UserId();
    gameState()->AddPlayerMetaData(UserIdKey, UserId());
    if (isOtherAccount || !IsCloudSaveLinked()) LinkCloudSave({}, {});
}

void GooglePlayGamesManager::LinkCloudSave(Callback successCallback, Callback failCallback) {
    // A failed sign-in goes straight to failCallback, and nothing in the saved game is changed.
    if (!IsLoggedIn())
        return Login([=, this] { LinkCloudSave(successCallback, failCallback); }, failCallback);
    gameState()->Options.UseGooglePlayGames = true;
    GameStateSaveManager::Instance()->SaveRespectively(true, true);
    if (successCallback) successCallback();
}

void GooglePlayGamesManager::Unlink() {
    if (auto game = gameState()) game->Options.UseGooglePlayGames = false;
}

void GooglePlayGamesManager::LoadFriends() {
    if (!IsLoggedIn()) return Login([this] { LoadFriends(); });
    if (Account().NeedsFriendsPermission)
        friendsCall =
            Account().AskForFriendsPermission([this](bool isGiven) { OnFriendsPermission(isGiven); });
    else
        OnFriendsPermission(true);
}

void GooglePlayGamesManager::OnFriendsPermission(bool isGiven) {
    if (isGiven)
        friendsCall = Account().LoadFriends([this](bool isLoaded) { OnFriendsLoaded(isLoaded); });
    else
        Tell(Language::Lookup("playgames_hook_friends_no_permission",
                              "We could not get permission to access your friends list"));
}

void GooglePlayGamesManager::OnFriendsLoaded(bool isLoaded) {
    if (!isLoaded)
        return Tell(Language::Lookup("playgames_hook_friends_error",
                                     "Error getting friends, please try again later."));
    // Either way the new friends come from the backend: PopupSocial does its own refresh if there
    // is one, otherwise the list is queried directly.
    if (auto popup = PopupSocial::Instance())
        popup->RefreshFromServer();
    else
        FriendStateManager::Instance()->QueryForFriendState();
    // Set only after the friends have loaded, so a refused permission or an error doesn't count as
    // linked. IsFriendListLinked compares with this very text.
    gameState()->AddPlayerMetaData(FriendsLinkedKey, "true");
}

void GooglePlayGamesManager::ShowAchievementsUI() {
    if (Account().IsSignedIn())
        Account().ShowAchievements();
    else
        Instance()->Login(ShowAchievementsUI);
}
