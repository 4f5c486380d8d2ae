#pragma once

#include <memory>
#include <string_view>

#include "game/goals/base_goal_processor.h"

// What a goal can count, as documents name it.
struct GoalTypes {
    static constexpr const char *WatchAd = "WatchAd", *OpenCrate = "OpenCrate",
                                *ClaimDailyDeal = "ClaimDailyDeal", *ClaimFreeCrate = "ClaimFreeCrate",
                                *ClaimDailyLogin = "ClaimDailyLogin", *SpendCurrency = "SpendCurrency",
                                *UnlockRow = "UnlockRow", *UpgradeRow = "UpgradeRow",
                                *UpgradeRowMilestone = "UpgradeRowMilestone", *UnlockRoom = "UnlockRoom",
                                *AddFriend = "AddFriend", *EarnTournamentPoints = "EarnTournamentPoints",
                                *ClaimAdOffer = "ClaimAdOffer", *InviteFriend = "InviteFriend";
    // At the event that the player has joined.
    static constexpr const char *UnlockEventRow = "UnlockEventRow",
                                *UpgradeEventRowMilestone = "UpgradeEventRowMilestone",
                                *RenovateEventLocation = "RenovateEventLocation",
                                *CollectEventTokins = "CollectEventTokins",
                                *CollectEventSkillPoints = "CollectEventSkillPoints",
                                *WatchEventAd = "WatchEventAd";
};

// A new processor for a goal, or for none; nothing for a type that isn't known.
std::shared_ptr<BaseGoalProcessor> MakeGoalProcessor(std::string_view goalType, Ptr<GoalState> goal);
