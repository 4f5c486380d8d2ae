/*
 * Checks the shipped boost and offer tables for entries the game could not honour: names without a
 * sprite or row, durations that are not above zero, boosts of the growth type and offers without a
 * price or reward.
 */
#include <gmock/gmock.h>

#include "game/data/config/crate_settings_query.h"
#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryNameInBoostsIsKnown) {
    ExpectSpritesExist({"consumableBoosts.i", "adOffers.ico"});
    ExpectRowsExist({{"adOffers.rv", "consumableBoosts.k", "rt", "Boost"}});
    ExpectAboveZero({"adSpeedBoostDuration", "hostOfferDuration", "hostOfferCycle", "eventHostOfferDuration",
                     "eventHostOfferCycle"});
}

TEST_F(ContentTest, NoBoostIsForGrowth) {
    for (const DynamicValue& document : Documents())
        for (const char* table : {"consumableBoosts", "eventStoreBoosts"})
            for (const DynamicValue& boost : document[table].Items())
                EXPECT_NE(boost["t"].Real(), int(ConsumableBoostType::GrowthMultiplier)) << boost["k"].Text();
}

TEST_F(ContentTest, EveryOfferOfTheHostCanBeTakenAndGivesSomething) {
    for (const AdOfferSetting& offer : shipped.AdOffers) {
        SCOPED_TRACE(offer.Key);
        EXPECT_THAT(offer.RewardType(), testing::AnyOf("Boost", "Gems", "Card", "Crate"));
        EXPECT_THAT(offer.PurchaseOption, testing::AnyOf("", "ad", "gem", "ad-gem"));
        // Matches gem as well as ad-gem, the two options that ask for a price.
        if (offer.PurchaseOption.ends_with("gem")) EXPECT_GT(offer.GemPrice, 0);
        if (offer.RewardType() == RewardDropTypes::Cards)
            EXPECT_TRUE(std::ranges::count(shipped.LootTables, offer.CardLootTable(),
                                           &LootTableEntrySetting::TableId));
        if (offer.RewardType() == RewardDropTypes::Crate) {
            // The value must name a known look, and the box behind that look must hold something,
            // or the crate would open empty.
            auto look = ParseEnum<CrateSkinType>(offer.RewardValue());
            EXPECT_TRUE(look &&
                        !settings.FindLootBox(CrateSettingsQuery::LootBoxIdByType(*look)).BoxEntries.empty());
        }
    }
}
