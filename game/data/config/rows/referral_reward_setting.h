/*
 * Pairs a number of invited friends with the crate skin they earn, filled from short document keys
 * through Fields.
 */
#pragma once

#include <string>

#include "game/data/config/crate_skin_type.h"

// A crate for bringing friends.
struct ReferralRewardSetting {
    std::string Id;
    int RequiredFriendCount = 0;
    CrateSkinType CrateReward = CrateSkinType::Crate1;

    static void Fields(auto& f) {
        using S = ReferralRewardSetting;
        f("i", &S::Id)("fc", &S::RequiredFriendCount)("r", &S::CrateReward);
    }
};
