/*
 * Checks the player's balances (gems, tokins, points, items and cash) and a few values kept once
 * per player, such as the id and the avatar. The fixture starts a game and the tests change its
 * state directly, then read the totals back. Tokins depend on CurrentLocationId, so a test that
 * switches the place sees another balance.
 */
#include <gmock/gmock.h>

#include "game/data/state/event_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/data/state/profile_state.h"
#include "tests/game/data/state/player_test.h"

class BalancesTest : public PlayerTest {
protected:
    // Begin() runs while the reference is bound, so a test body already has a started game.
    BalancesTest() : game(Begin()) {}
    GameState& game;
};

TEST_F(BalancesTest, FreeGemsGoBeforePaidOnes) {
    game.mFreeGems = 3;
    game.AddGems(10, true);
    // The 5 take the 3 free gems first and then 2 of the 10 paid ones, which leaves 8. The refused
    // calls below change nothing, so 5 + 0 + 8 = 13 are spent in the end.
    EXPECT_TRUE(game.DeductGems(5));
    EXPECT_EQ(game.mFreeGems, 0);
    EXPECT_EQ(game.mPaidGems, 8);
    EXPECT_FALSE(game.DeductGems(9));
    EXPECT_FALSE(game.DeductGems(-1));
    EXPECT_TRUE(game.DeductGems(0));
    EXPECT_TRUE(game.DeductGems(8));
    EXPECT_EQ(game.TotalGemsSpent, 13);
    EXPECT_EQ(game.TotalGemsPurchased, 10);
}

TEST_F(BalancesTest, ACardEventHasTokinsOfItsOwn) {
    AddEvent("event_a", StartTime - 10, 3);
    game.AddTokins(7, "");
    // From here on, AddTokins and DeductTokins work on the event. It has 20 - 5 = 15 left, so 16
    // are refused although the main game still holds 7.
    game.CurrentLocationId = "event_a";
    auto event = game.FindOrCreateEventState("event_a");
    game.AddTokins(20, "");
    EXPECT_TRUE(game.DeductTokins(5, ""));
    EXPECT_FALSE(game.DeductTokins(16, ""));
    EXPECT_EQ(event->EventTokins, 15);
    EXPECT_EQ(event->TokinsEarned, 20);
    EXPECT_EQ(game.TotalTokinsSpent(), 5);
    game.CurrentLocationId = "0";
    EXPECT_EQ(game.Tokins(), 7);
    EXPECT_EQ(game.TotalTokinsSpent(), 0);
}

TEST_F(BalancesTest, NoBalanceOverflows) {
    constexpr int most = std::numeric_limits<int>::max();
    // The second round takes each balance past its type's limit if nothing stops it. Free and paid
    // gems together pass it in the first round already.
    for (int time = 0; time < 2; ++time) {
        game.AddGems(most - 10, false);
        game.AddGems(most - 10, true);
        game.AddTokins(most - 10, "");
        game.AddSkillPoints(most - 10, "");
        game.AddGoalPoints(most - 10, "");
        InventoryManager::AddItem("crate-1", most - 10);
        Here().AddCash(std::numeric_limits<double>::max());
    }
    EXPECT_EQ(game.Gems(), most);
    EXPECT_TRUE(game.DeductGems(most));
    EXPECT_EQ(game.Gems(), 0);
    // A sum that wrapped around would be negative, so a lower bound is enough here.
    for (int balance : {game.Tokins(), game.SkillPoints, game.DailyGoalPointBalance,
                        game.TotalGoalPointsCollected, InventoryManager::CountItem("crate-1")})
        EXPECT_GE(balance, most - 10);
    EXPECT_EQ(Here().Cash(), std::numeric_limits<double>::max());
}

TEST_F(BalancesTest, GoalPointsCountTowardsBothChests) {
    game.AddGoalPoints(5, "test");
    EXPECT_EQ(game.DailyGoalPointBalance, 5);
    EXPECT_EQ(game.WeeklyGoalPointBalance, 5);
}

TEST_F(BalancesTest, AfterTheLastDayOfRewardsComesTheFirst) {
    Configure(R"(,"dailyRewards":[{"d":1},{"d":2}])");
    for (int next : {1, 2, 1}) {
        EXPECT_EQ(game.GetDailyRewardIndex(), next);
        // Asking for the index doesn't move it, only this counter does. With two days configured,
        // the third reward is day 1 again.
        ++game.DailyRewardCollectIndex;
    }
}

TEST_F(BalancesTest, ThePlayerKeepsHisId) {
    std::string id = game.PlayerID();
    EXPECT_THAT(id, testing::MatchesRegex("[0-9a-f]{5}-[0-9a-f]{5}-[0-9a-f]{5}"));
    EXPECT_EQ(game.PlayerID(), id);
    EXPECT_EQ(game.mStoredPlayerId, id);
    // The id in the preferences goes before the one in the game state, which stays as it was.
    outside.preferences.SetText("PlayerId", "other");
    EXPECT_EQ(game.PlayerID(), "other");
    EXPECT_EQ(game.mStoredPlayerId, id);
}

TEST_F(BalancesTest, VersionsAreNumbers) {
    // The first part counts hundreds and the second is added: "2.3.1" gives 2 * 100 + 3 = 203, and
    // the third part is dropped.
    for (auto [text, number] : {std::pair("", 168), {"1.68", 168}, {"2.3.1", 203}, {"2", 200}}) {
        game.InstallVersion = text;
        EXPECT_EQ(game.InstallVersionInt(), number) << text;
    }
}

TEST_F(BalancesTest, AnAvatarIsChosenOnce) {
    std::string avatar = ProfileState::GetAvatarSelectionFromGameState();
    EXPECT_FALSE(avatar.empty());
    // Reading the profile must give the avatar chosen above and not draw a new one.
    EXPECT_EQ(ProfileState::FromGameState().AvatarSelection, avatar);
}
