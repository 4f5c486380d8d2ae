/*
 * Checks when the host brings an ad offer and what it gives. Time is moved on through Pass, which
 * advances the timers and then plays a moment so that the manager can react. The main shop and an
 * event each keep their own count and cooldown, and Draw picks a thousand offers to show how the
 * kinds are spread.
 */
#include "game/boosts/ad_offer_manager.h"

#include <gmock/gmock.h>

#include "game/core/timer_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/ad_offer_setting.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

namespace {

class AdOfferManagerTest : public GameTest, protected GameAccess {
protected:
    static void Pass(double seconds) {
        TimerManager::AdvanceTimers(seconds);
        Play(0.1);
    }
    static std::map<std::string, int> Draw() {
        std::map<std::string, int> kinds;
        for (int i = 0; i < 1000; ++i) {
            AdOfferManager::PickNextAdOffer();
            kinds[AdOfferManager::ActiveOffer()->RewardType()]++;
        }
        return kinds;
    }
};

}  // namespace

TEST_F(AdOfferManagerTest, OffersComeWithPausesUntilEnoughAreTakenInACycle) {
    TestShop shop;
    const DefaultSettings& settings = gameSettingsManager()->Defaults();
    Pass(1);
    EXPECT_FALSE(AdOfferManager::IsAdOfferActive()) << "the shop earns nothing";
    shop.BuyEverything();
    WaitUntil(AdOfferManager::IsAdOfferActive, 90);
    // One offer more than the cycle allows is let go, so missed ones do not count towards the
    // limit. Each round stops a second short of the cooldown's end, and the 2 seconds of the next
    // round carry it over.
    for (int missed = 0; missed <= settings.HostOfferMaxPerCycle; ++missed) {
        Pass(2);
        EXPECT_TRUE(AdOfferManager::IsAdOfferActive());
        Pass(settings.HostOfferDuration);
        Pass(settings.HostOfferCooldown - 1);
        EXPECT_FALSE(AdOfferManager::IsAdOfferActive());
    }
    for (int taken = 0; taken < settings.HostOfferMaxPerCycle; ++taken) {
        Pass(settings.HostOfferCooldown);
        AdOfferManager::ClaimOffer(*AdOfferManager::ActiveOffer());
    }
    Pass(settings.HostOfferCooldown);
    EXPECT_FALSE(AdOfferManager::IsAdOfferActive());
    Pass(settings.HostOffersCycleLength);
    EXPECT_TRUE(AdOfferManager::IsAdOfferActive());
}

TEST_F(AdOfferManagerTest, AFestivalHasOffersAndPausesOfItsOwn) {
    TestShop shop("harvest");
    // A cooldown running in the main shop must not hold up the event's offers.
    TimerManager::SetTimeLeft("host_offer_cooldown", 1000);
    shop.BuyEverything();
    WaitUntil(AdOfferManager::IsAdOfferActive, 90);
    AdOfferManager::ClaimOffer(*AdOfferManager::ActiveOffer());
    EXPECT_EQ(AdOfferManager::CurrentCycleAdOfferCount(), 1);
    EXPECT_EQ(gameState()->CurrentAdOfferCount, 0);
    EXPECT_EQ(TimerManager::GetTimeLeft("ev_host_offer_cooldown"),
              gameSettingsManager()->Defaults().EventHostOfferCooldown);
}

TEST_F(AdOfferManagerTest, ABetterChanceOfGemsLeavesOnlyGemsAndBoosts) {
    TestShop shop;
    EXPECT_EQ(Draw().size(), 4u);
    // What exceeds 1 is the share of gems: 1.3 gives 0.3, about 300 of 1000 draws, with the rest
    // boosts, and 2 gives gems every time.
    gameState()->improvementModifiersState().InvestorGemsChance = 1.3f;
    auto kinds = Draw();
    EXPECT_THAT(kinds, testing::ElementsAre(testing::Key("Boost"), testing::Key("Gems")));
    EXPECT_NEAR(kinds["Gems"], 300, 50);
    gameState()->improvementModifiersState().InvestorGemsChance = 2;
    EXPECT_EQ(Draw()["Gems"], 1000);
}
