#pragma once

#include "engine/routine/routine.h"
#include "game/account/i_platform_service_manager.h"
#include "game/core/base_game_manager.h"
#include "services/call.h"

// The game service of this platform. It signs the player in a second after the start, and again whenever he
// wants something of it; each sign-in links his saved game to the account.
class GooglePlayGamesManager : public BaseGameManager<GooglePlayGamesManager>,
                               public IPlatformServiceManager {
public:
    std::string ServiceToggleName() const override { return "GooglePlayGames"; }
    std::string ServiceApiIDFieldName() const override { return "playGamesId"; }
    std::string ServiceApiFriendsFieldName() const override { return "pgFriendIds"; }
    bool IsLoggedIn() const override;
    bool IsCloudSaveLinked() const override;
    bool IsFriendListLinked() const override;
    // Signed out, that of the last sign-in.
    std::string UserId() const override;
    std::string UserName() const override;
    std::vector<std::string> FriendIds() const override;

    void LinkCloudSave(Callback successCallback, Callback failCallback) override;
    // He stays signed in.
    void Unlink() override;
    void LoadFriends() override;

    void Login(Callback successCallback = {}, Callback failCallback = {});
    // A sign-in of this run has come to an end, good or bad.
    bool HasAnswered() const { return hasAnswered; }
    static void ShowAchievementsUI();

    void Start() { StartRoutine(SignInAtStart()); }

private:
    Routine SignInAtStart();
    void UpdateGamePlayGamesData();
    void OnFriendsPermission(bool isGiven);
    void OnFriendsLoaded(bool isLoaded);

    std::vector<Call<bool>> signIns;
    Call<bool> friendsCall;
    bool hasAnswered = false;
};
