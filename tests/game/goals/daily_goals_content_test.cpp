/*
 * Checks that the shipped daily and tournament goals can be built and titled, and that the points
 * of a player who does his daily goals are enough for every chest on the schedule.
 */
#include "game/data/config/texts/language.h"
#include "game/goals/goal_processors.h"
#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryGoalHasAKnownTypeAndATitle) {
    auto check = [](const GoalSetting& goal) {
        EXPECT_TRUE(MakeGoalProcessor(goal.GoalType, nullptr)) << goal.GoalId;
        EXPECT_TRUE(Language::HasKey(goal.TitleKey)) << goal.GoalId;
        // The word Event must stand in both the type and the id or in neither.
        EXPECT_EQ(goal.GoalType.find("Event") != std::string::npos,
                  goal.GoalId.find("Event") != std::string::npos)
            << goal.GoalId;
    };
    std::ranges::for_each(shipped.DailyGoalSettings, check);
    std::ranges::for_each(shipped.TournamentGoals, check);
}

TEST_F(ContentTest, WhoeverDoesAllHisGoalsOpensAllChests) {
    std::map<std::string, int> leastByCategory;
    for (const GoalSetting& goal : shipped.DailyGoalSettings) {
        if (goal.GoalType == GoalTypes::ClaimDailyLogin) continue;  // it isn't there every day
        // The first goal of a category sets its least points and later ones can only lower them:
        // 10 and then 5 leave 5. The sum over the categories is thus the worst day a player can be
        // dealt.
        int& least = leastByCategory.try_emplace(goal.Category, goal.GoalPointMin).first->second;
        least = std::min(least, goal.GoalPointMin);
    }
    int perDay = 0;
    for (auto& [category, points] : leastByCategory) perDay += points;
    // A chest that isn't daily may take a week: with 30 points a day it can ask for 210 at most.
    for (const GoalRewardScheduleSetting& chest : shipped.GoalRewardScheduleSettings)
        EXPECT_LE(chest.RequiredPoints(), chest.IsDaily() ? perDay : 7 * perDay) << chest.Id;
}
