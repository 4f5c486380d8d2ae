/*
 * Saves a reward's id and type under "rid" and "rt". The reward's row isn't saved but looked up by
 * Key when asked for.
 */
#pragma once

#include "game/data/state/saved_record.h"

// A declaration is enough for the pointer below; code that reads the row needs its full
// definition.
struct DailyRewardSetting;

// A daily login reward that was collected.
class DailyRewardState : public SavedRecord {
public:
    OrNull<std::string> Key;
    OrNull<std::string> RewardType;

    static void Fields(auto& f) { f("rid", &DailyRewardState::Key)("rt", &DailyRewardState::RewardType); }

    // Nothing when either is null.
    static Shared<DailyRewardState> CreateForRewardId(const OrNull<std::string>& rewardId,
                                                      const OrNull<std::string>& rewardType);
    bool HasCollected() const { return false; }
    Ptr<const DailyRewardSetting> GetRewardSetting() const;
};
