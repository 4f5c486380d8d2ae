/*
 * Lets a simulated player go through a tournament from its join popup to its reward, with restarts
 * between, and checks that points, rank and gems agree with what the shop shows. Points are
 * checked against Worth, taken once after joining and once after playing, so only what was built
 * in between counts. Popups that come up unasked are answered by the player, since they would
 * stand in the way of the next tap.
 */
#include "game/data/config/rows/tournament_event_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/popup_tournament_join.h"
#include "game/goals/tournament_event_manager.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "game/rewards/popup_crate_open.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/test_leaderboards.h"
#include "tests/support/test_shop.h"

namespace {

const std::string panel = "HUD/Main Game/Tournament/Panel/Disc";
const std::string board = "Popups/Tournament Popup/Content/Frame/";

class TournamentPlayTest : public GameTest, protected GameAccess {
protected:
    static Ptr<TournamentEventState> Tournament() { return PopupGoalTournament::TournamentState(); }

    // What the shop as it stands is worth in the tournament of upgrades. A station's first level is no
    // upgrade.
    static int Worth() {
        // A station at level 1 gives 5 + 95 = 100, and at level 3 with no milestone 15 + 95 = 110,
        // so taking 5 off the unlock cancels the first level.
        return 5 * GameStateQuery::StationLevelCount() + 50 * GameStateQuery::StationMilestonesReached() +
               (100 - 5) * GameStateQuery::StationUnlockedCount();
    }

    // Until his last points have arrived.
    void PlayFor(double seconds) {
        player.PlayFor(seconds);
        Play(5);
        ClosePopups();
    }
    void ClosePopups() {
        // Waits a second before the first look, so popups still on their way are met too, and ends
        // when none is left to answer.
        for (Play(1); player.AnswerPopup();) Play(0.5);
    }

    Player player;
};

}  // namespace

TEST_F(TournamentPlayTest, ATournamentIsJoinedUnaskedPlayedAndCollectedOnce) {
    BootInSecondShop();
    LocationScene::Instance()->FindStationById(1)->BuyStationClicked();
    TestLeaderboards::GoToTournament("shop-cup");
    gameState()->TournamentTypesSeen.clear();
    gameState()->HasSetPlayerName = true;
    Announcements::AreWanted = true;
    // The join popup is looked for first, so the player doesn't answer it away; any other popup is
    // answered, and the comma makes that round count as not yet.
    WaitUntil([&] { return PopupTournamentJoin::Instance()->IsVisible() || (player.AnswerPopup(), false); });
    Announcements::AreWanted = false;
    Tap("Popups/Tournament Join Popup/Content/Frame/Body/Start");
    Play(1);
    EXPECT_EQ(TextAt(board + "Body/Placement/Own/Rank"), "Unranked");
    EXPECT_EQ(Tournament()->TournamentViewCount, 1);
    Tap(board + "Close");

    // Taken after joining: the station bought before then must earn nothing.
    int worthAtStart = Worth();
    PlayFor(90);
    Restart(60);
    ClosePopups();
    PlayFor(60);
    SavePicture("tournament-panel");
    int points = Worth() - worthAtStart;
    EXPECT_GT(points, 0);
    EXPECT_EQ(Tournament()->Points, points);
    int rankWhenLeaving = Tournament()->PlayerRank();

    Restart(4 * 86400);
    ClosePopups();
    EXPECT_EQ(TextAt(panel + "/Caption"), "COLLECT");
    Tap(panel);
    EXPECT_FALSE(IsActive(board + "Body/State/Ended/Collect")) << "the last ranks haven't come yet";
    Play(1);
    // A higher number is a worse place: others are expected to have gone past while the player was
    // away.
    EXPECT_GT(Tournament()->PlayerRank(), rankWhenLeaving);
    // Read before the tap, as the reward must be paid exactly once, here and after the restart.
    int gems = gameState()->Gems() + std::stoi(TextAt(board + "Body/Placement/Own/Rewards/1"));
    Tap(board + "Body/State/Ended/Collect");
    EXPECT_TRUE(PopupCrateOpen::Instance()->IsVisible());
    EXPECT_EQ(gameState()->Gems(), gems);

    Restart();
    ClosePopups();
    EXPECT_EQ(gameState()->Gems(), gems);
    EXPECT_FALSE(IsActive(panel));

    EXPECT_EQ(TestLeaderboards::JoinTournament("shop-cup").PlayerScore(), 0);
    EXPECT_EQ(gameState()->TournamentTypesSeen.size(), 1u);
    EXPECT_TRUE(TournamentEventManager::ActiveTournamentState()->GoalSlots.size() > 1);
}

TEST_F(TournamentPlayTest, ARewardCollectedAtAFestivalGoesToTheMainGame) {
    TestShop shop("2");
    gameState()->HasSetPlayerName = true;
    TestLeaderboards::JoinTournament();
    TestLeaderboards::Score(99000);
    TestShop::TravelTo(TestShop::JoinFestival("frost"));
    ClosePopups();
    size_t atHome = gameState()->EquipmentInventory.size(), cards = 0;
    PopupGoalTournament::Instance()->Show();
    Play(1);
    for (auto& reward : Tournament()->CurrentRewardSetting()->Rewards) cards += size_t(reward.CardCount());
    // Without a card in the reward the comparison at the end would hold even if nothing arrived.
    ASSERT_GT(cards, 0u);
    Tap(board + "Body/State/Ended/Collect");
    EXPECT_EQ(gameState()->EquipmentInventory.size(), atHome + cards);
}
