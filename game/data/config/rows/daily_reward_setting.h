/*
 * Holds one day of the login calendar, with the reward's kind and value as plain text.
 * RewardValueInt gives 0 when the value can't be parsed as a whole number.
 */
#pragma once

#include <string>

#include "engine/data/numbers.h"

// What a day of the login calendar gives.
struct DailyRewardSetting {
    std::string Key;
    int Day = 0;
    std::string RarityColor;
    std::string RewardType;
    std::string RewardValue;
    int Quantity = 0;

    int RewardValueInt() const { return ParseNumber<int>(RewardValue).value_or(0); }

    static void Fields(auto& f) {
        using S = DailyRewardSetting;
        f("k", &S::Key)("d", &S::Day)("rc", &S::RarityColor)("rt", &S::RewardType)("rv", &S::RewardValue);
        f("qu", &S::Quantity);
    }
};
