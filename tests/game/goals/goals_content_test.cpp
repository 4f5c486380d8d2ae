/*
 * Checks that the shipped goal and tournament tables name existing rows, sprites and templates,
 * that each rank pays something and that the best prizes are kept for the last shop.
 */
#include "engine/draw/sprite.h"
#include "engine/object/layouts.h"
#include "game/game.h"
#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryNameInGoalsIsKnown) {
    ExpectRowsExist({
        {"goalRewardSchedule.lb", "lootBoxes.i"},
        {"goals2.ltid", "lootTables.tid"},
        {"tournaments.tgg", "tournamentGoals.tgg"},
        {"tournaments.erg", "tournamentRewards.g"},
    });
    ExpectSpritesExist({"goals2.ico", "tournamentGoals.ico"});
}

TEST_F(ContentTest, EveryRankOfATournamentHoldsSomething) {
    for (const TournamentEventRewardSetting& rank : shipped.TournamentRewards)
        for (const EventRewardDrop& drop : rank.Rewards)
            EXPECT_GT(LootBoxEntrySetting::CreateFromEventReward(drop, "", {}).QuantityMax, 0) << rank.Key;
}

TEST_F(ContentTest, OnlyTheHighestTierOfPrizesIsForTheLastShop) {
    int lastShop = *ParseNumber<int>(shipped.LevelSettings.back().LocationId);
    OrderedMap<std::string, std::string> highest;
    // Later rows overwrite earlier ones, so the last row of a group names its highest tier. The
    // tiers of a group must therefore stand in rising order.
    for (const TournamentEventRewardSetting& rank : shipped.TournamentRewards)
        highest[rank.RewardGroup] = rank.RewardTier;
    for (const TournamentEventRewardSetting& rank : shipped.TournamentRewards)
        EXPECT_EQ(rank.LocationMax >= lastShop, rank.RewardTier == highest[rank.RewardGroup]) << rank.Key;
}

TEST_F(ContentTest, EveryLeaderboardHasItsRewardsAndLooks) {
    ExpectRowsExist({{"events.lrg", "tournamentRewards.g"}});
    // Sprites and templates can be found only after this.
    MakeAssetsKnown();
    EXPECT_TRUE(FindSprite(shipped.Defaults.DefaultAvatar));
    for (const TournamentEventSetting& tournament : shipped.Tournaments)
        ASSERT_TRUE(layouts().HasTemplate(tournament.SkinId)) << tournament.Key;
}
