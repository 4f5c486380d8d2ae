#pragma once

#include "game/data/state/saved_record.h"

struct DailyRewardSetting;

// A daily login reward that was collected.
class DailyRewardState : public SavedRecord {
public:
    OrNull<std::string> Key;
    OrNull<std::string> RewardType;

    static void Fields(auto& f) { f("rid", &DailyRewardState::Key)("rt", &DailyRewardState::RewardType); }
};
