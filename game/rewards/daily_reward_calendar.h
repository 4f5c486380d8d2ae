#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/core/game_access.h"

struct DailyRewardSetting;

// Up to thirty rewards, one for each day on which the player comes; then it begins again. A day that he
// misses costs him nothing: only collecting moves the calendar on, and the wait counts from then.
class DailyRewardCalendar : public GameAccess {
public:
    enum class DayState { Ready, Waiting, Collected, Uncollected };

    // A little less than a day, so that who comes at the same hour isn't later each time.
    static constexpr int64_t SecondsBetweenRewards = 86200;

    static int64_t SecondsUntilNext();
    static bool HasTimerExpired() { return SecondsUntilNext() <= 0; }
    static const std::vector<DailyRewardSetting>& GetAllDailyRewards();
    static bool IsNextReward(const DailyRewardSetting& day);
    static bool CanCollectReward(const DailyRewardSetting& day) {
        return IsNextReward(day) && HasTimerExpired();
    }
    // Nothing where the configuration lacks the day.
    static Ptr<const DailyRewardSetting> NextReward();
    static DayState StateOf(const DailyRewardSetting& day);

    // Hands over a day that is ready. Of any other it tells the player why not, and answers false.
    static bool Collect(const DailyRewardSetting& day);

private:
    static std::string WhyNot(DayState state);
    static void RewardDailyItem(const DailyRewardSetting& day);
    static void GrantGems(const DailyRewardSetting& day);
    static void GrantCrate(const DailyRewardSetting& day);
    static void GrantBoost(const DailyRewardSetting& day);
};
