#pragma once

#include <string>

enum class DailyDealRewardType { Card, Gems, Chest, Boost };

// A place for a daily deal.
struct StoreDailyDealSlotSetting {
    int Slot = 0;
    std::string RequiredLocation;

    static void Fields(auto& f) {
        f("k", &StoreDailyDealSlotSetting::Slot)("rl", &StoreDailyDealSlotSetting::RequiredLocation);
    }
};

// A deal that a slot may show for a day.
struct StoreDailyDealSetting {
    std::string Key;
    DailyDealRewardType RewardType = DailyDealRewardType::Card;
    std::string RewardValue;
    int MinQuantity = 0;
    int MaxQuantity = 0;
    int RoundToNearest = 0;
    float CostGemsPerDrop = 0;
    int AdView = 0;
    int ForcedSlot = 0;
    std::string MinimumLocation;  // whatever its name says, who has been there no longer gets the deal
    std::string MaximumLocation;
    std::string ExclusiveDayNames;
    int MaxSlots = 0;
    int Weight1 = 0;
    int Weight2 = 0;
    std::string IconName;

    bool IsFree() const { return CostGemsPerDrop <= 0; }
    bool RequiresAdView() const { return AdView > 0; }

    static void Fields(auto& f) {
        using S = StoreDailyDealSetting;
        f("k", &S::Key)("rt", &S::RewardType)("rv", &S::RewardValue)("qm", &S::MinQuantity);
        f("qx", &S::MaxQuantity)("rtn", &S::RoundToNearest)("cg", &S::CostGemsPerDrop)("av", &S::AdView);
        f("fs", &S::ForcedSlot)("ml", &S::MinimumLocation)("mx", &S::MaximumLocation);
        f("ed", &S::ExclusiveDayNames)("ms", &S::MaxSlots)("w1", &S::Weight1)("w2", &S::Weight2);
        f("ico", &S::IconName);
    }
};
