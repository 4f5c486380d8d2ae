#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryNameInAlertsIsKnown) { ExpectSpritesExist({"hudAlerts.ic"}); }

TEST_F(ContentTest, EveryAlertHasItsRow) {
    for (const char* alert : {"addFriend", "dailyReward", "email", "eventCollect", "eventJoin",
                              "adOfferReady", "freeCrate", "goalReady", "tournCollect"})
        EXPECT_TRUE(settings.FindHUDAlert(alert)) << alert;
    ExpectAboveZero({"maxHUDAlerts"});
}
