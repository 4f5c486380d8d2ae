#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryNameInWaresIsKnown) {
    ExpectRowsExist({
        {"storeChests.lb", "lootBoxes.i"},
        {"gearSets.lb", "lootBoxes.i"},
        {"dailyDeals.rv", "lootTables.tid", "rt", "0"},
        {"dailyDeals.rv", "storeChests.k", "rt", "2"},
        {"dailyDeals.rv", "consumableBoosts.k", "rt", "3"},
        {"eventDailyDeals.rv", "lootTables.tid", "rt", "0"},
        {"eventDailyDeals.rv", "storeChests.k", "rt", "2"},
        {"eventDailyDeals.rv", "consumableBoosts.k", "rt", "3"},
        {"storePackages.rv1", "storeChests.k", "rt1", "Chest"},
        {"storePackages.rv2", "storeChests.k", "rt2", "Chest"},
        {"storePackages.rv3", "storeChests.k", "rt3", "Chest"},
        {"storePackages.rv1", "consumableBoosts.k", "rt1", "Boost"},
        {"storePackages.rv2", "consumableBoosts.k", "rt2", "Boost"},
        {"storePackages.rv3", "consumableBoosts.k", "rt3", "Boost"},
        {"storePackages.rv4", "consumableBoosts.k", "rt4", "Boost"},
    });
    ExpectSpritesExist({"storeGemOffers.ico", "storePackages.fhi", "storePackages.fi", "dailyDeals.ico",
                        "permanentOffers.ico", "permanentOffers.hico", "gearSets.ic", "offerHud.i",
                        "eventDailyDeals.ico"});
}

TEST_F(ContentTest, DealsRotate) { ExpectAboveZero({"dailyDealRefreshInterval"}); }
