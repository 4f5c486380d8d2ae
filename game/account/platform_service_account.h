#pragma once

#include "game/account/i_platform_service_manager.h"

// The player's account with his platform's game service, by which the backend finds his saved game on any
// device. While no manager runs, as between a restore and the next boot, everything is empty and nothing is
// done.
class PlatformServiceAccount {
public:
    using Callback = IPlatformServiceManager::Callback;

    static bool IsAvailable() { return !ServiceToggleString().empty(); }

    static std::string ServiceToggleString() { return Manager().ServiceToggleName(); }
    static std::string ServiceApiIDFieldName() { return Manager().ServiceApiIDFieldName(); }
    static std::string ServiceApiFriendsFieldName() { return Manager().ServiceApiFriendsFieldName(); }
    static bool IsLoggedIn() { return Manager().IsLoggedIn(); }
    static bool IsCloudSaveLinked() { return Manager().IsCloudSaveLinked(); }
    static bool IsFriendListLinked() { return Manager().IsFriendListLinked(); }
    static std::string UserId() { return Manager().UserId(); }
    static std::string UserName() { return Manager().UserName(); }
    static std::vector<std::string> FriendIds() { return Manager().FriendIds(); }

    // Feedback tells the player how it went; a caller with a callback does that himself.
    static void LinkCloudSave(Callback successCallback, Callback failCallback, bool requiresFeedback);
    static void Unlink() { Manager().Unlink(); }
    static void LoadFriends() { Manager().LoadFriends(); }

private:
    class DummyServiceManager;

    static IPlatformServiceManager& Manager();
};
