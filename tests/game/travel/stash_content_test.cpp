/*
 * Checks the shipped improvements: their levels run from 1 without gaps, and the tutorial can
 * afford and tap just the first.
 */
#include "game/data/config/game_settings.h"
#include "game/data/config/rows/improvement_setting.h"
#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryImprovementHasLevelsWithoutGaps) {
    for (const ImprovementSetting& improvement : shipped.Improvements) {
        SCOPED_TRACE(improvement.Key);
        // The number of rows is also the highest level expected. Rows for levels 1, 2 and 4 count
        // as three, and the search for level 3 fails.
        auto levels =
            std::ranges::count(shipped.ImprovementLevels, improvement.Key, &ImprovementLevelSetting::Key);
        EXPECT_GE(levels, 2) << "with one level it can't be bought";
        for (int level = 1; level <= levels; ++level)
            EXPECT_TRUE(settings.FindImprovementLevelSetting(improvement.Key, level)) << "no level " << level;
    }
}

// The tutorial waits until it is unlocked, and lets only keys that end in "-1" be tapped.
TEST_F(ContentTest, TheTutorialCanBuyTheFirstImprovementAndNoOther) {
    // Stops here on an empty list, which has no front().
    ASSERT_FALSE(shipped.Improvements.empty());
    const ImprovementSetting& first = shipped.Improvements.front();
    EXPECT_EQ(settings.FindImprovementLevelSetting(first.Key, 1)->GemCost, 0);
    for (const ImprovementSetting& improvement : shipped.Improvements)
        EXPECT_EQ(improvement.Key.ends_with("-1"), &improvement == &first) << improvement.Key;
}
