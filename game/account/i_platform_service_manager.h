#pragma once

#include <functional>
#include <string>
#include <vector>

// What the game asks of a platform's game service.
class IPlatformServiceManager {
public:
    using Callback = std::function<void()>;  // may be empty

    virtual ~IPlatformServiceManager() = default;

    virtual std::string ServiceToggleName() const = 0;
    // The fields of a request to the backend that carry the user's id, and his friends' ids.
    virtual std::string ServiceApiIDFieldName() const = 0;
    virtual std::string ServiceApiFriendsFieldName() const = 0;
    virtual bool IsLoggedIn() const = 0;
    virtual bool IsCloudSaveLinked() const = 0;
    virtual bool IsFriendListLinked() const = 0;
    virtual std::string UserId() const = 0;
    virtual std::string UserName() const = 0;
    virtual std::vector<std::string> FriendIds() const = 0;
    virtual void LinkCloudSave(Callback successCallback, Callback failCallback) = 0;
    virtual void Unlink() = 0;
    virtual void LoadFriends() = 0;
};
