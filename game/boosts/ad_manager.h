#pragma once

#include "game/core/singleton.h"

// The videos that pay the player for watching them.
class AdManager : public Singleton<AdManager> {
public:
    // Calls back once it is over: with true when the player has earned the reward.
    virtual void ShowRewardedVideo(const std::string& placement, std::function<void(bool)> adCallback) = 0;
};
