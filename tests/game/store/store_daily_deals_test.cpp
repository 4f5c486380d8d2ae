/*
 * Opens the daily deals section with fixed offers, taps its tiles and checks gems, boosts and what
 * the tiles show. A substitute manager fills three of the four slots, so tile 0 is free, tile 1
 * costs gems, tile 2 costs a video and tile 3 is locked. Tiles count from 0, slots from 1. The
 * fixture rotates the deals before it opens the section.
 */
#include "tests/game/store/store_daily_deals.h"

#include "engine/files.h"
#include "game/boosts/ad_manager.h"
#include "game/data/state/daily_deal_slot_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/store/popup_not_enough_currency.h"
#include "tests/game/store/daily_deal_manager.h"
#include "tests/game/ui/screen_test.h"
#include "tests/support/test_videos.h"

namespace {

// Offers the same deals every day.
class FixedDeals : public DailyDealManager {
public:
    std::vector<Ptr<DailyDealSlotState>> GetSlotStateList() override {
        std::vector<Ptr<DailyDealSlotState>> slots;
        for (int index : {1, 2, 3, 4}) slots.push_back(gameState()->FindDailyDealSlot(index));
        return slots;
    }
    // Slot 4 gets no offer; the configuration keeps it locked by "rl":"1".
    void AssignUnassignedSlots() override {
        for (auto [index, deal, count] : {std::tuple{1, "gift", 20}, {2, "boosts", 3}, {3, "video", 10}}) {
            gameState()->FindDailyDealSlot(index)->AssignedOffer = deal;
            gameState()->FindDailyDealSlot(index)->AssignedOfferDropCount = count;
        }
    }
    void RotateDailyDeals() override {
        for (auto slot : GetSlotStateList()) slot->HasPurchased = false;
        // 18750 seconds are 5h 12m 30s. The spare half minute keeps the countdown at "5h 12m"
        // while a test takes its few steps.
        TimerManager::SetTimeLeft("daily_deals", 5 * 3600 + 750);
    }
};

class StoreDailyDealsTest : public ScreenTest {
protected:
    StoreDailyDealsTest() {
        RegisterDailyDealComponents();
        layouts().ReadFolder(ProjectPath("tests"));
        Configure(R"(,"dailyDealSlots":[{"k":1,"rl":"0"},{"k":2,"rl":"0"},{"k":3,"rl":"0"},{"k":4,"rl":"1"}],
            "dailyDeals":[{"k":"gift","rt":1,"ed":"Tuesday"},{"k":"boosts","rt":3,"rv":"double","cg":4.9},
            {"k":"video","rt":1,"cg":1,"av":1}],"consumableBoosts":[{"k":"double","i":"icon-boost","m":2,"d":1800}])",
                  R"(,"newPlayerProbationTime":2000000000)");
        Here();
        Make("Deals").Add<FixedDeals>().RotateDailyDeals();
        for (const char* name : {"HUD", "Notices", "Popups"}) Open(name);
        section = Open("Daily Deals Trial").Find("Content/Frame/Body/Daily Deals");
        Play(0.1);
    }

    Ref<Object> InTile(int tile, std::string_view path) {
        return section->Child("Tiles")->Child(tile)->Find(path);
    }
    // Empties the purse first, so the result is exact whatever was in it.
    void SetGems(int gems) {
        gameState()->DeductGems(gameState()->Gems());
        gameState()->AddGems(gems, false);
    }

    Ref<Object> section;
};

}  // namespace

TEST_F(StoreDailyDealsTest, AFreeDealIsClaimedOnceAndALockedOneNotAtAll) {
    SetGems(0);
    EXPECT_TRUE(InTile(0, "Today")->Active());
    EXPECT_FALSE(InTile(1, "Today")->Active());
    Tap(*InTile(0, "Free/Collect"));
    // The handler is called directly, since a claimed tile need not offer its button any more. A
    // second grant would make 40 gems instead of 20.
    InTile(0, ".")->Get<StoreDailyDealSlot>()->Clicked();
    Tap(*InTile(3, "Locked"));
    SavePicture("daily-deals-claimed");
    EXPECT_TRUE(InTile(0, "Claimed")->Active());
    EXPECT_EQ(gameState()->Gems(), 20);
    EXPECT_EQ(gameState()->TotalDailyDealsClaimed, 1);
}

TEST_F(StoreDailyDealsTest, APaidDealCostsItsPriceRoundedUp) {
    SavePicture("daily-deals");
    // Three boosts at 4.9 gems come to 14.7, so the price is 15: with 14 the popup opens and
    // nothing is granted, with 15 no gem is left.
    SetGems(14);
    Tap(*InTile(1, "Button"));
    EXPECT_TRUE(PopupNotEnoughCurrency::Instance()->IsVisible());
    EXPECT_EQ(InventoryManager::CountItem("double"), 0);
    PopupNotEnoughCurrency::Instance()->Hide();
    SetGems(15);
    Tap(*InTile(1, "Button"));
    EXPECT_EQ(gameState()->Gems(), 0);
    EXPECT_EQ(InventoryManager::CountItem("double"), 3);
}

TEST_F(StoreDailyDealsTest, AVideoWatchedToItsEndPaysForADeal) {
    auto& videos = TestVideos::Install();
    Make("Videos").Add<AdManager>();
    SetGems(0);
    // The broken-off video comes first: it must pay nothing and still leave the deal open for the
    // second pass.
    for (bool watched : {false, true}) {
        Tap(*InTile(2, "Video/AdCollect/Ads"));
        EXPECT_TRUE(InTile(2, "Video/Loading")->Active());
        watched ? videos.Watch() : videos.BreakOff();
        Play(4);
        EXPECT_EQ(gameState()->Gems(), watched ? 10 : 0);
    }
}

TEST_F(StoreDailyDealsTest, NewOffersCostTwentyGems) {
    // A claimed tile makes the renewal visible, because new offers clear the claim.
    Tap(*InTile(0, "Free/Collect"));
    // 7290 seconds are 2h 1m 30s. A refused refresh leaves this countdown alone, a paid one sets
    // it back to 5h 12m.
    TimerManager::SetTimeLeft("daily_deals", 7290);
    for (auto [gems, left, wait] : {std::tuple{19, 19, "2h 1m"}, {20, 0, "5h 12m"}}) {
        SetGems(gems);
        Tap(*section->Find("Header/Refresh"));
        EXPECT_EQ(gameState()->Gems(), left);
        // Gems are left only in the refused case, so the same number tells whether the claim must
        // still stand.
        EXPECT_EQ(InTile(0, "Claimed")->Active(), left > 0);
        EXPECT_EQ(section->Find("Header/Next")->Get<TextRenderer>()->text(),
                  std::string("New offers will appear in ") + wait);
    }
}
