#include "tests/game/data/config/content_test.h"

#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/store/iap_manager.h"
#include "game/store/purchased_goods.h"
#include "services/purchase_service.h"

TEST_F(ContentTest, EveryNameInWaresIsKnown) {
    ExpectRowsExist({
        {"storeChests.lb", "lootBoxes.i"},
        {"gearSets.lb", "lootBoxes.i"},
        {"dailyDeals.rv", "storeChests.k", "rt", "2"},
        {"dailyDeals.rv", "consumableBoosts.k", "rt", "3"},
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

// A card deal reads "Sold Out", and one for a location is never drawn there.
TEST_F(ContentTest, EveryDealCanBeHad) {
    for (DynamicValue& document : Documents())
        for (const char* table : {"dailyDeals", "eventDailyDeals"})
            for (auto& deal : document[table].Items()) {
                EXPECT_NE(deal["rt"].Whole(), 0) << deal["k"].Text();
                EXPECT_EQ(deal["ml"].Text() + deal["mx"].Text(), "") << deal["k"].Text();
            }
}

TEST_F(ContentTest, DealsRotate) { ExpectAboveZero({"dailyDealRefreshInterval"}); }

TEST_F(ContentTest, EveryProductHasAnIdOfItsOwnAndItsGoods) {
    std::set<std::string> ids;
    for (const ProductDefinition& product : IAPManager::ProductDefinitionsFromGameConfig()) {
        EXPECT_TRUE(ids.insert(product.Id).second) << product.Id << " is used twice";
        if (std::ranges::count(shipped.EventOfferIAPSkus, product.Id)) continue;
        EXPECT_EQ(PurchasedGoods(product.Id).Fault(), "") << product.Id;
    }
    for (const StorePackageSetting& package : shipped.StorePackages)
        EXPECT_FALSE(settings.FindGearSetSetting(package.StoreProductId))
            << package.StoreProductId << " would be granted as a gear set";
    for (const GearSetSetting& set : shipped.GearSets)
        EXPECT_TRUE(!set.IsIAPOffer() || settings.FindGearSetSetting(set.IAPProductId).Get() == &set)
            << set.IAPProductId << " doesn't end in " << set.Key;
    for (const OfferHUDMerchandisingSetting& icon : shipped.OfferHUDMerchandising)
        EXPECT_TRUE(ids.contains(icon.Sku)) << "the HUD's " << icon.Sku << " is no product id";
}

// The odds and the starter pack's tiles read only the first entry.
TEST_F(ContentTest, EveryCrateBeginsWithCardsOfSeveralRarities) {
    for (const StoreChestSetting& chest : shipped.StoreChests) {
        std::set<RarityLevels> rarities;
        LootBoxSetting box = settings.FindLootBox(chest.LootBoxId);
        for (const LootTableEntrySetting* row : box.BoxEntries.at(0).LootTable())
            if (row->IsEquipmentCard()) rarities.insert(row->CardRarity());
        EXPECT_GT(rarities.size(), 1) << chest.Key;
    }
}
