#pragma once

#include "services/call.h"
#include "services/device.h"

// Stands in for the player's account with his platform's game service. It is the same on all devices that
// name the same id, and has no friends.
class GameAccount {
public:
    // Without an id it goes by the device's.
    GameAccount(const std::string& id, const Device& device) : id(id.empty() ? device.Id() : id) {}

    // Each run begins signed out.
    void Start() { isSignedIn = false; }
    [[nodiscard]] Call<bool> SignIn(Call<bool>::Callback callback);
    bool IsSignedIn() const { return isSignedIn; }
    const std::string& UserId() const { return id; }
    std::string UserName() const { return "Player"; }

    [[nodiscard]] Call<bool> AskForFriendsPermission(Call<bool>::Callback callback);
    [[nodiscard]] Call<bool> LoadFriends(Call<bool>::Callback callback);
    std::vector<std::string> FriendIds() const { return {}; }
    void ShowAchievements() const {}

    void Pump() { calls.Pump(); }

    // For tests.
    bool RefusesSignIn = false, NeedsFriendsPermission = false, RefusesPermission = false,
         FailsToLoadFriends = false;

private:
    std::string id;
    bool isSignedIn = false;
    CallQueue<bool> calls{false};
};
