/*
 * Checks that three settings of the game's content are above zero.
 */
#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, WhatTheAppRunsOnIsSet) {
    ExpectAboveZero({"localSaveInterval", "maxFriends", "hideNews"});
}
