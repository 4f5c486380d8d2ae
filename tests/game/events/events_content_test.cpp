/*
 * Checks the shipped event tables for mistakes that would otherwise show only during play: names
 * without a row or sprite, empty rewards, goals out of reach and offers nobody can buy. The tests
 * read the rows in `shipped` and name the event or offer in a trace, so a failure points to the
 * row to correct.
 */
#include "game/data/config/rows/event_balance_setting.h"
#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryNameInEventsIsKnown) {
    ExpectRowsExist({
        {"events.sr1", "lootTables.tid"},
        {"events.sr2", "lootTables.tid"},
        {"eventOffers.rws.v", "consumableBoosts.k", "t", "0"},
        {"eventOffers.rws.v", "storeChests.k", "t", "3"},
    });
    ExpectSpritesExist({"events.i", "eventOffers.ico", "eventOffers.ico2", "eventOffers.ico3",
                        "eventOffers.hico", "eventRewards.tph"});
}

TEST_F(ContentTest, EveryRewardOfAnEventHoldsSomething) {
    for (const EventSetting& event : shipped.Events) {
        SCOPED_TRACE(event.Key);
        for (const EventRewardSetting* reward : event.Rewards())
            for (const auto& drop : {reward->Reward, reward->InEventReward}) {
                // A reward may come with only one of its two drops, so a missing one is passed
                // over.
                if (!drop) continue;
                EXPECT_GT(LootBoxEntrySetting::CreateFromEventReward(*drop, "", {}).QuantityMax, 0);
            }
    }
}

TEST_F(ContentTest, EveryGoalOfAnEventCanBeReachedAndIsCelebrated) {
    for (const EventSetting& event : shipped.Events) {
        SCOPED_TRACE(event.Key);
        const LevelBalanceSettings& shop = event.BalanceSettings()->GetLevelBalanceSettings();
        // The first milestone setting of a station isn't counted as a step: 10 stations with 5
        // settings give 10 * (5 - 1) = 40 milestones, and no goal may ask for more.
        double milestones = double(shop.ProductStations.size() * (shop.MilestoneSettings.size() - 1));
        // Without this the loop below would have nothing to compare and an event without goals
        // would pass.
        ASSERT_FALSE(event.Rewards().empty());
        double previous = 0;
        for (const EventRewardSetting* goal : event.Rewards()) {
            // Targets must rise strictly from above 0, so two goals can't share one. After the
            // loop `previous` holds the highest.
            EXPECT_GT(goal->GoalTarget, previous) << goal->Key;
            previous = goal->GoalTarget;
            if (goal->InEventReward)
                EXPECT_EQ(goal->InEventReward->RewardType(), RewardDropTypes::Cards) << goal->Key;
        }
        EXPECT_LE(previous, milestones);
    }
}

TEST_F(ContentTest, EventsAreAnnounced) { ExpectAboveZero({"eventComingSoonLimit"}); }

TEST_F(ContentTest, EveryOfferOfAnEventCanBeBought) {
    for (const EventSetting& event : shipped.Events)
        for (auto& offer : event.BalanceSettings()->EventOffers) {
            SCOPED_TRACE(offer->Key);
            EXPECT_GT(offer->Duration, 0);
            EXPECT_LE(offer->OfferSlot, 2);
            // An offer for money needs its product listed exactly once, as a duplicate would be as
            // wrong as a missing entry. Any other offer needs a price in gems.
            EXPECT_TRUE(offer->IsIAPOffer()
                            ? std::ranges::count(shipped.EventOfferIAPSkus, offer->IAPProductId) == 1
                            : offer->GemCost > 0);
        }
    ExpectAboveZero({"eventPromoDelay"});
}
