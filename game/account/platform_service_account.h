#pragma once

#include "game/core/singleton.h"

// The player's account with his platform's game service, which can keep his saved game.
class PlatformServiceAccount : public Singleton<PlatformServiceAccount> {
public:
    virtual bool IsCloudSaveLinked() const = 0;
    virtual void LinkCloudSave(std::function<void()> successCallback, std::function<void()> failCallback,
                               bool requiresFeedback) = 0;
    virtual void Unlink() = 0;

    virtual bool IsFriendListLinked() const { return false; }
    virtual void LoadFriends() {}
};
