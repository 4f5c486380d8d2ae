/*
 * Tests the popup that tells what was earned during an absence and offers the same sum once more
 * for gems or a video. The income counts as paid before the popup opens, so closing it adds
 * nothing. Some tests open it directly; others send a time sync and leave it to the idle income
 * manager to decide.
 */
#include "game/location/popup_idle_income.h"

#include "game/boosts/ad_manager.h"
#include "game/location/idle_income_manager.h"
#include "game/store/popup_not_enough_currency.h"
#include "tests/game/ui/screen_test.h"
#include "tests/support/test_videos.h"

namespace {

class PopupIdleIncomeTest : public ScreenTest {
protected:
    PopupIdleIncomeTest() {
        // The tests count on these two numbers: doubling costs 10 gems, and an absence has to
        // reach 60 seconds.
        Configure("", R"(,"adSkipGemCost":10,"idleProfitPopupMinTimeAway":60)");
        Open("Popups");
        Open("Notices");
        Here()._SetCash(3000);
    }
    PopupIdleIncome& popup() { return *PopupIdleIncome::Instance(); }
    const std::string body = "Popups/Idle Income Popup/Content/Frame/Body/";
};

}  // namespace

TEST_F(PopupIdleIncomeTest, CollectingPaysNothingMoreAndDoublingPaysOnceMore) {
    popup().ShowForTimestep({3600, 1000, TimestepReason::Sync});
    EXPECT_EQ(TextAt(body + "Profit"), "1.0 K");
    EXPECT_EQ(TextAt(body + "Time/Text"), "1h / 2h");
    popup().Hide();
    EXPECT_EQ(Here().Cash(), 3000);

    gameState()->AddGems(10, false);
    int gems = gameState()->Gems();
    popup().ShowForTimestep({3600, 1000, TimestepReason::Sync});
    popup().PayGemsClicked();
    // The 3000 from the start plus the 1000 shown, paid for with 10 gems.
    EXPECT_EQ(Here().Cash(), 4000);
    EXPECT_EQ(gameState()->Gems(), gems - 10);
    EXPECT_FALSE(popup().IsVisible());

    // Without gems the offer stays open and pays nothing, and the popup for missing currency
    // appears.
    gameState()->DeductGems(gameState()->Gems());
    popup().ShowForTimestep({3600, 1000, TimestepReason::Sync});
    popup().PayGemsClicked();
    EXPECT_EQ(Here().Cash(), 4000);
    EXPECT_TRUE(popup().IsVisible());
    EXPECT_TRUE(PopupNotEnoughCurrency::Instance()->IsVisible());
}

TEST_F(PopupIdleIncomeTest, OpensAfterALongAbsenceOnceTheTutorialIsDone) {
    Make("Idle").Add<IdleIncomeManager>();
    Play(0.04);
    struct Case {
        bool tutorialDone;
        double seconds, income;
        bool opens;
    };
    // Each of the first three cases breaks one condition: the tutorial, the 60 seconds, or the
    // income. The one that opens comes last because nothing hides the popup between cases.
    for (auto [tutorialDone, seconds, income, opens] :
         {Case{false, 100, 5, false}, Case{true, 59, 5, false}, Case{true, 100, 0.5, false},
          Case{true, 100, 5, true}}) {
        gameState()->HasCompletedTutorial = tutorialDone;
        gameStateManager()->OnTimeSync({seconds, income, TimestepReason::Sync});
        Play(0.04);
        EXPECT_EQ(popup().IsVisible(), opens) << seconds << " " << income;
    }
}

TEST_F(PopupIdleIncomeTest, ANightThatBeginsUnderItIsAddedAndDoubledWithTheRest) {
    Make("Idle").Add<IdleIncomeManager>();
    gameState()->HasCompletedTutorial = true;
    Play(0.04);
    // The second sync arrives while the popup is open. Twice 600 seconds make 20 minutes, and 1000
    // + 500 make 1500.
    for (double income : {1000., 500.}) {
        gameStateManager()->OnTimeSync({600, income, TimestepReason::Sync});
        Play(0.04);
    }
    EXPECT_EQ(TextAt(body + "Profit"), "1.5 K");
    EXPECT_EQ(TextAt(body + "Time/Text"), "20m / 2h");
    EXPECT_EQ(popup().TimeAwayIncome(), 1500);
    // Two calls pay once: 3000 + 1500 is 4500, where a second payment would make it 6000.
    for (int time = 0; time < 2; ++time) popup().AwardDoubleEarnings();
    EXPECT_EQ(Here().Cash(), 4500);
}

TEST_F(PopupIdleIncomeTest, AVideoWatchedToItsEndPaysOnceMoreAndNeverTwice) {
    auto& videos = TestVideos::Install();
    Make("Videos").Add<AdManager>();
    popup().ShowForTimestep({3600, 1000, TimestepReason::Sync});
    Play(0.5);
    Tap(body + "Double/Buy/Video");
    // A video that is broken off pays nothing and leaves the popup open, so the same button can be
    // tapped again.
    videos.BreakOff();
    Play(4);
    EXPECT_TRUE(popup().IsVisible());
    EXPECT_EQ(Here().Cash(), 3000);
    Tap(body + "Double/Buy/Video");
    videos.Watch();
    Frames(1);
    EXPECT_FALSE(popup().IsVisible());
    // The popup has closed by now, so a second report of a finished video must not bring the cash
    // to 5000.
    videos.Watch();
    Frames(1);
    EXPECT_EQ(Here().Cash(), 4000);
}
