/*
 * Makes the record of a reward from its id and type and later finds the reward's row by that id.
 */
#include "game/data/state/daily_reward_state.h"

#include "game/data/config/game_settings_manager.h"

Shared<DailyRewardState> DailyRewardState::CreateForRewardId(const OrNull<std::string>& rewardId,
                                                             const OrNull<std::string>& rewardType) {
    // Only null is turned away; an empty text still makes a record.
    if (rewardId.IsNull() || rewardType.IsNull()) return nullptr;
    auto state = std::make_shared<DailyRewardState>();
    state->Key = rewardId;
    state->RewardType = rewardType;
    return state;
}

Ptr<const DailyRewardSetting> DailyRewardState::GetRewardSetting() const {
    return gameSettingsManager()->FindDailyReward(Key);
}
