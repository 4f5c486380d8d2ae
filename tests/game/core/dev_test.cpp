/*
 * Checks the time and function put before a log text, and that a logged error reaches the
 * recorder.
 */
#include "game/core/dev.h"

#include "tests/support/game_test.h"

TEST_F(GameTest, DevelopersSeeWhenAndWhereSomethingWasLogged) {
    EXPECT_EQ(Dev::AddMetadata("tea is ready"), "[2030-01-01 12:00:00.000][dev_test::TestBody] tea is ready");
    Dev::LogNonFatalException("cash below zero");
    EXPECT_EQ(outside.recorder.Entries().back().details.Text(), "cash below zero");
}
