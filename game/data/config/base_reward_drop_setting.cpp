/*
 * Answers Common as the card rarity, whatever the drop holds.
 */
#include "game/data/config/base_reward_drop_setting.h"

RarityLevels BaseRewardDropSetting::CardRarity() const { return RarityLevels::Common; }
