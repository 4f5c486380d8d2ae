/*
 * Raises tournament points, by hand or through a deed in the shop, and reads from the HUD what
 * banner comes of it and when. The fixture has already joined a tournament and closed the popups,
 * so a test starts with nothing in the way of a banner. Points go in through Accept or a counter
 * of the game state, Play lets time pass, and Shown reads back the banner's text.
 */
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/popup_goals.h"
#include "game/goals/tournament_goal_progress_alert_manager.h"
#include "game/goals/tournament_score_manager.h"
#include "game/goals/tournament_skin.h"
#include "game/location/popup_idle_income.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/test_leaderboards.h"
#include "tests/support/test_shop.h"

namespace {

class PointsBannerTest : public GameTest, protected GameAccess {
protected:
    PointsBannerTest() {
        BootInSecondShop();
        TestLeaderboards::JoinTournament("crate-cup");
        popupController()->HideAll();
    }

    static TournamentGoalProgressAlertManager& Banners() {
        return *TournamentGoalProgressAlertManager::Instance();
    }
    static void Accept(const std::string& goalId, int score) {
        Banners().TriggerProgressAlert({goalId, score});
    }
    static std::string Shown() {
        // An empty string stands for no banner, so comparing with it checks absence; two banners
        // at once fail here whatever the test expects.
        auto banners = Banners().AllBelow<TournamentGoalProgressAlert>();
        EXPECT_LE(banners.size(), 1u);
        return banners.empty() ? "" : TextAt("HUD/Points Won");
    }
};

}  // namespace

TEST_F(PointsBannerTest, ADeedBringsABannerInFrontOfThePopups) {
    PopupGoals::Instance()->Show();
    gameState()->TotalTablesUpgraded += 3;
    WaitUntil(TournamentGoalProgressAlertManager::IsAlerting, 2);
    Play(0.5);
    SavePicture("banner-over-popup");
    EXPECT_EQ(Shown(), "+9");
    EXPECT_EQ(Banners().GetBelow<TournamentGoalProgressAlert>()->IconImage->sprite(),
              TournamentSkinManager::GetSkin("crate-cup")->PointIconSprite);
    EXPECT_EQ(Banners().PanelCanvas->Layer, HUDController::Instance()->ShowInPopupSortingLayer);
    Play(2);
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(Banners().PanelCanvas->Layer, HUDController::Instance()->DefaultSortingLayer);
}

TEST_F(PointsBannerTest, BannersTakeTurnsAndGatherThePointsOfTheirGoal) {
    PopupIdleIncome::Instance()->Show();
    Accept("crates-upgrade", 3);
    Accept("crates-open", 60);
    Accept("gone", 1);
    // Joins the 3 points from above to 3 + 6 = 9, read at the end as +9, though this goal was
    // accepted first and its banner comes after the one for crates-open.
    Accept("crates-upgrade", 6);
    Play(1);
    EXPECT_EQ(Shown(), "");

    popupController()->HideAll();
    Play(0.6);
    SavePicture("banner");
    EXPECT_EQ(Shown(), "+60");
    Play(1.6);  // it is closing
    // Points that come while their banner closes must not be lost: 60 + 60 has to show as +120
    // before the other goal gets its turn.
    Accept("crates-open", 60);
    Play(1.9);
    EXPECT_EQ(Shown(), "+120");
    Play(1);
    EXPECT_EQ(Shown(), "+9");
}

TEST_F(PointsBannerTest, PointsFlyToThePanelOrIntoThePopupAndAtAFestivalToTheBanner) {
    // Asks where the counter hangs in the object tree, so no points have to fly.
    auto fliesInto = [](const Object& part) { return CounterFor(Counter::TournamentPoints)->IsBelow(part); };
    Play(0.1);
    EXPECT_TRUE(fliesInto(At("HUD/Main Game/Tournament")));
    PopupGoalTournament::Instance()->Show();
    EXPECT_TRUE(fliesInto(PopupGoalTournament::Instance()->object()));
    popupController()->HideAll();
    TestShop::TravelTo(TestShop::JoinFestival("harvest"));
    EXPECT_TRUE(fliesInto(At("HUD/Points Won")));
}
