/*
 * Checks the shipped store tables for what would break a purchase or cheat the buyer: names that
 * lead nowhere, ids used twice, deals nobody can claim and prices out of proportion. To compare
 * offers, everything is turned into gems: money through the gem packs, and crates through the
 * average number of pieces they give.
 */
#include "tests/game/data/config/content_test.h"

#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/store/iap_manager.h"
#include "game/store/purchased_goods.h"
#include "services/purchase_service.h"

namespace {

// What so much money buys in the dearest pack of gems that costs no more.
double GemsFor(double price, const GameSettings& shipped) {
    double gems = 0;
    // The last pack that fits wins, so the offers must be sorted by rising price. For a price of
    // 10 and a last fitting pack of 500 gems for 5, the result is 1000. A price below every pack
    // gives 0.
    for (const StoreGemOfferSetting& pack : shipped.StoreGemOffers)
        if (pack.Price <= price) gems = price * pack.Gems / pack.Price;
    return gems;
}

// The gems for which a crate gives one piece so rare, those that lie in it aside.
double GemsForPiece(RarityLevels rarity, const StoreChestSetting& chest) {
    double pieces = 0, gems = chest.GemCost;
    for (auto& entry : GameAccess::gameSettingsManager()->FindLootBox(chest.LootBoxId).BoxEntries) {
        if (entry.IsGemsEntry()) gems -= entry.QuantityMin;
        double all = 0, suitable = 0;
        for (const LootTableEntrySetting* row : entry.LootTable()) {
            all += row->Weight;
            if (row->IsEquipmentCard() && row->CardRarity() >= rarity) suitable += row->Weight;
        }
        pieces += entry.QuantityMin * suitable / all;
    }
    return gems / pieces;
}

}  // namespace

TEST_F(ContentTest, EveryNameInWaresIsKnown) {
    // The last two texts of a row limit the rule to rows of that reward type, because the same
    // column holds a crate's key in one row and a boost's in the next.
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
                // Joined, so that one comparison catches either of the two limits being set.
                EXPECT_EQ(deal["ml"].Text() + deal["mx"].Text(), "") << deal["k"].Text();
            }
}

TEST_F(ContentTest, DealsRotate) { ExpectAboveZero({"dailyDealRefreshInterval"}); }

TEST_F(ContentTest, EveryProductHasAnIdOfItsOwnAndItsGoods) {
    std::set<std::string> ids;
    for (const ProductDefinition& product : IAPManager::ProductDefinitionsFromGameConfig()) {
        EXPECT_TRUE(ids.insert(product.Id).second) << product.Id << " is used twice";
        // Products of event offers are checked only for an id of their own.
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
        // Throws for a crate without entries, which fails the test instead of reading past the
        // end.
        for (const LootTableEntrySetting* row : box.BoxEntries.at(0).LootTable())
            if (row->IsEquipmentCard()) rarities.insert(row->CardRarity());
        EXPECT_GT(rarities.size(), 1) << chest.Key;
    }
}

TEST_F(ContentTest, NoGearSetCostsMoreThanTheCratesThatHoldAsMuch) {
    for (const GearSetSetting& set : shipped.GearSets) {
        double crates = 0;
        for (auto& entry : settings.FindLootBox(set.LootBoxId).BoxEntries) {
            // Stays as it is if no crate holds a piece of that rarity, since the price per piece
            // is then infinite.
            double cheapest = 1e9;
            for (auto& chest : shipped.StoreChests)
                cheapest = std::min(cheapest, GemsForPiece(entry.Rarity(), chest));
            crates += cheapest;
        }
        // The limit is the sum over the set's entries: with cheapest pieces at 300, 200 and 500
        // gems, the set may cost up to 1000. A price in money is first turned into gems.
        EXPECT_LE(set.IsIAPOffer() ? GemsFor(set.IAPPrice, shipped) : set.GemCost, crates) << set.Key;
    }
}

TEST_F(ContentTest, APackageOfTwiceTheValueHoldsTwiceAsMuchAsGemsForTheSameMoney) {
    for (const StorePackageSetting& package : shipped.StorePackages) {
        if (package.ValueProp != "2x value") continue;
        // Sums the rewards at their gem prices: 500 gems and 2 crates for 250 each are worth 1000,
        // enough if the package's price buys at most 500 gems. Other kinds of reward add nothing.
        double worth = 0;
        for (auto& [type, quantity, value] : package.SpecifiedRewards()) {
            if (type == "Gems") worth += quantity;
            if (type == "Chest") worth += quantity * settings.FindStoreChest(value)->GemCost;
            if (type == "Boost") worth += settings.FindConsumableBoost(value)->GemCost;
        }
        EXPECT_GE(worth, 2 * GemsFor(package.Price, shipped)) << package.Key;
    }
}
