/*
 * Runs the boost popups and their managers against a small configuration of three boosts. It
 * covers the ad boost with its free, video and gem buttons, the queue of consumable boosts, and
 * the refill tiles shown for expired ones. Tests tap buttons or call the managers, then read the
 * results from the game state, the managers and the texts on screen. Several numbers build on the
 * 50 gems a test starts with.
 */
#include <gmock/gmock.h>

#include "engine/data/record.h"
#include "game/boosts/ad_manager.h"
#include "game/boosts/boost_lists.h"
#include "game/boosts/boost_refill_list_item.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/boosts/global_ad_boost_manager.h"
#include "game/boosts/popup_ad_boost.h"
#include "game/boosts/popup_boost_details.h"
#include "game/boosts/popup_boost_expired.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/state/consumable_boost_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/store/popup_confirm_purchase.h"
#include "game/store/popup_lazy_purchase.h"
#include "game/ui/hud/bottom_hud.h"
#include "tests/game/ui/screen_test.h"
#include "tests/support/test_videos.h"

namespace {

class BoostScreensTest : public ScreenTest {
protected:
    BoostScreensTest() {
        Discount("0.8");
        Here();
        Make("Boosts").Add<ConsumableBoostManager>();
        Make("Videos").Add<AdManager>();
        for (const char* name : {"HUD", "Notices", "Popups"}) Open(name);
        Play(0.1);
    }

    // Writes the whole configuration anew, so a test can change the discount midway. Only double
    // has fs, which makes it count as for sale in the store; rare can be bought without it but
    // gets no discount.
    void Discount(const std::string& factor) {
        Configure(
            R"(,"consumableBoosts":[{"k":"double","m":2,"d":60,"qd":5,"gc":25,"fs":"Y","i":"icon-boost"},
            {"k":"rare","m":3,"d":60,"gc":40,"i":"icon-boost"},{"k":"growth","t":1,"m":2,"d":60,"gc":5,"i":"icon-boost"}])",
            R"(,"adSkipGemCost":30,"boostRefillDiscount":)" + factor);
    }
    static const ConsumableBoostSetting& Boost(std::string_view key) {
        return *gameSettingsManager()->FindConsumableBoost(key);
    }
    // Puts the given boosts straight into the popup's list of expired ones and returns the tiles
    // in the same order. With no keys the popup stays closed.
    static std::vector<BoostRefillListItem*> Tiles(std::vector<std::string> keys) {
        PopupBoostExpired& popup = *PopupBoostExpired::Instance();
        popup.FilteredBoosts.clear();
        for (auto& key : keys) popup.FilteredBoosts.push_back(std::make_shared<ConsumableBoostState>(key));
        popup.ShowExpiredBoostPopup();
        return popup.BoostRoot->AllBelow<BoostRefillListItem>();
    }
    // The speed gained belongs to the event alone: location 0 must keep its multiplier of 1.
    void ExpectEventSpeed(const std::string& balance, float factor) {
        AddEvent("event-1", StartTime - 10, 3, balance);
        gameState()->FindOrCreateEventState("event-1");
        gameState()->CurrentLocationId = "event-1";
        PopupAdBoost::Instance()->ShowAdBoost(60);
        PopupAdBoost::Instance()->ExtendAdBoostTimer();
        EXPECT_EQ(PopupAdBoost::Instance()->BoostValue, factor);
        EXPECT_EQ(GlobalAdBoostManager::ActiveProfitMultiplier("event-1"), factor);
        EXPECT_EQ(GlobalAdBoostManager::ActiveProfitMultiplier("0"), 1);
    }
    static double SpeedLeft() { return GlobalAdBoostManager::LocationBoostTimeRemaining("0"); }

    const std::string speed = "Popups/Ad Boost Popup/Content/Frame/Body/";
};

}  // namespace

TEST_F(BoostScreensTest, SpeedIsFreeOnceAndThenCostsAVideoOrGems) {
    auto& videos = TestVideos::Install();
    gameState()->improvementModifiersState().AdBonusDurationIncrease = 1.5f;
    gameState()->improvementModifiersState().AdBoostValue = 1.5f;
    // Time that ran out long ago must not be charged to the new boost, which starts with its full
    // 450 seconds.
    TimerManager::SetTimeLeft("main.2xAd", -1000);
    BottomHUD::Instance()->IncomeBoostPressed();
    EXPECT_EQ(TextAt(speed + "Stage/Offer/Text"), "Everything runs 3x faster for 7m 30s");
    Tap(speed + "Buttons/Free/Collect");
    EXPECT_NEAR(SpeedLeft(), 450, 1);

    // While the video is pending, no tap counts.
    BottomHUD::Instance()->IncomeBoostPressed();
    for (const char* button : {"Video", "Video", "Gems"}) Tap(speed + "Buttons/Ad-Or-Gem/" + button);
    EXPECT_EQ(videos.Shown.size(), 1u);
    videos.Watch();
    Play(0.1);
    EXPECT_NEAR(SpeedLeft(), 900, 5);

    // The first round pays 30 of the 50 gems and adds 450 seconds to the 900. For the second the
    // 20 left are too few, so gems and time both stay as they are.
    for (int purchase = 0; purchase < 2; ++purchase) {
        BottomHUD::Instance()->IncomeBoostPressed();
        Tap(speed + "Buttons/Ad-Or-Gem/Gems");
        EXPECT_EQ(gameState()->Gems(), 20);
        EXPECT_NEAR(SpeedLeft(), 1350, 10);
    }
}

TEST_F(BoostScreensTest, AnEventPromisesItsOwnSpeed) { ExpectEventSpeed(R"(,"ab":3)", 3); }
TEST_F(BoostScreensTest, AnEventThatNamesNoSpeedDoesNotStandStill) { ExpectEventSpeed("", 1); }

TEST_F(BoostScreensTest, OnlyABoostWithAddedTimeIsSavedWithIt) {
    // rare runs first and double waits. The second double lengthens the waiting one instead of
    // queueing again, which saves 60 in ad; rare got no extra time and is saved without that
    // field.
    for (auto key : {"rare", "double", "double"}) ConsumableBoostManager::ActivateBoost(Boost(key));
    Frames(1);
    EXPECT_THAT(ToJson(gameState()->ActiveConsumableBoosts),
                testing::ContainsRegex(R"("bk":"rare","hs":true\}.*"bk":"double","hs":false,"ad":60)"));
    PopupBoostDetails::Instance()->Show();
    // 60 seconds of its own, 60 added and the 5 of qd make 125.
    EXPECT_EQ(TextAt("Popups/Boosts Popup/Content/Frame/Body/Queue/Rows/Waiting/Boosts/Sample/Time"),
              "2m 5s");
}

TEST_F(BoostScreensTest, ABoostThatIsNoLongerKnownHoldsNothingUpAndGrowthIsNotSold) {
    // An unknown key at the head of the queue must not keep rare from starting, nor be counted as
    // active.
    gameState()->ActiveConsumableBoosts.push_back(std::make_shared<ConsumableBoostState>("gone"));
    EXPECT_FALSE(ConsumableBoostManager::BuyBoost(Boost("growth")));
    // rare takes 40 of the 50 gems, so the 25 for double can no longer be paid.
    EXPECT_TRUE(ConsumableBoostManager::BuyBoost(Boost("rare")));
    EXPECT_FALSE(ConsumableBoostManager::BuyBoost(Boost("double")));
    Frames(1);
    PopupBoostDetails::Instance()->Show();
    EXPECT_EQ(gameState()->Gems(), 10);
    EXPECT_EQ(ConsumableBoostManager::ActiveProfitMultiplier(), 3);
    EXPECT_EQ(PopupBoostDetails::CurrentActiveBoostCount(), 1);
    auto held = PopupBoostDetails::Instance()->GetBelow<HeldBoostsList>(true);
    EXPECT_THAT(held->GetDataItems(), testing::IsEmpty()) << "what the store doesn't sell can't be extended";
}

TEST_F(BoostScreensTest, ARefillOfWhatIsForSaleIsDiscounted) {
    struct Case {
        const char* discount;
        int price;
        bool showsBadge;
    };
    // The 25 of double is multiplied by the discount: 0.5 comes out at 12, and 1.2 raises the
    // price to 30. A discount of 0 counts as none. The badge shows only when the price went down.
    for (auto [discount, price, showsBadge] :
         {Case{"0", 25, false}, {"1.2", 30, false}, {"0.5", 12, true}, {"0.8", 20, true}}) {
        Discount(discount);
        auto tiles = Tiles({"rare", "double"});
        EXPECT_EQ(tiles.at(0)->GetGemCost(), price) << discount;
        EXPECT_EQ(tiles.at(0)->DiscountedRoot->Active(), showsBadge) << discount;
        EXPECT_EQ(tiles.at(1)->GetGemCost(), 40);
    }
    EXPECT_EQ(BoostRefillListItem::GetDiscountBadgeLabel(), "20% Off!");
    Tiles({});
    EXPECT_FALSE(PopupBoostExpired::Instance()->IsVisible());
}

TEST_F(BoostScreensTest, ARefillAsksFirstAndReportsOnlyWhatWasPaid) {
    gameState()->HasCompletedTutorial = true;
    BoostRefillListItem& tile = *Tiles({"double"}).at(0);
    int purchases = 0;
    tile.OnPurchased = [&](auto&, bool) { purchases++; };
    // At a discount of 0.8 double costs 20. Two purchases bring 50 gems down to 10, and the third
    // opens the lazy purchase popup instead of calling OnPurchased.
    for (auto question : {"Reactivate", "Extend", "Extend"}) {
        Tap(*tile.object().Find("State/NoInventory/Buy"));
        EXPECT_THAT(TextAt("Popups/Confirm Purchase Popup/Content/Frame/Body/Text"),
                    testing::StartsWith(question));
        Tap(*PopupConfirmPurchase::Instance()->PurchaseButton);
    }
    EXPECT_EQ(purchases, 2);
    EXPECT_EQ(gameState()->Gems(), 10);
    EXPECT_TRUE(PopupLazyPurchase::Instance()->IsVisible());
}
