/*
 * Checks that the alerts' sprites exist, that each alert listed here has its row, and that their
 * greatest number is above zero.
 */
#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryNameInAlertsIsKnown) { ExpectSpritesExist({"hudAlerts.ic"}); }

// But for those whose button calls beside it.
TEST_F(ContentTest, EveryAlertHasItsRow) {
    for (const char* alert :
         {"addFriend", "email", "eventCollect", "eventJoin", "adOfferReady", "goalReady", "tournCollect"})
        EXPECT_TRUE(settings.FindHUDAlert(alert)) << alert;
    ExpectAboveZero({"maxHUDAlerts"});
}
