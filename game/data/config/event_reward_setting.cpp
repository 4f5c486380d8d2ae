#include "game/data/config/event_reward_setting.h"

void EventRewardDrop::ChooseCard(std::string_view lootTable) {
    rewardType = RewardDropTypes::Cards;
    rewardValue.append(":").append(lootTable);
}
