/*
 * Checks events and tournaments: the reward track, offers, the end of an event and payment by
 * rank. The tests start with Join(), which configures an event and a tournament, starts the game
 * and enters the event. They then set progress or move TrackedTs and look at the loot boxes and
 * remaining times that result. Rewards go through two steps, as settings and state are first
 * turned into a LootBoxSetting, whose entries are what the tests compare.
 */
#include "game/core/api_response.h"
#include "game/data/config/rows/loot_box_setting.h"
#include "game/data/config/rows/tournament_event_setting.h"
#include "game/data/state/event_completed_state.h"
#include "game/data/state/event_state.h"
#include "tests/game/data/state/player_test.h"

class EventTest : public PlayerTest {
protected:
    // Joined a day ago, with two days to go.
    EventState& Join() {
        // Must be set before AddEvent. No Configure call follows here, so the cup and its rewards
        // reach the game only through the calls below.
        eventTables = R"(,"tournaments":[{"k":"cup","sts":0,"ets":)" + std::to_string(StartTime - 5) +
                      R"(,"erg":"g"}],"tournamentRewards":[
            {"k":"first","g":"g","t":"1","lx":99,"rm":1,"rmx":3,"r":[{"t":"Gems","v":"40"}]},
            {"k":"rest","g":"g","t":"1","lx":99,"rm":4,"rmx":10,"r":[{"t":"Gems","v":"5"},{"t":"Card","v":"2:caps"}]}])";
        AddEvent("event_a", StartTime - 86400, 3, R"(,"ab":0,"eventRewards":[
            {"k":"1","gt":5,"rd":{"t":"Gems","v":"10"}},
            {"k":"2","gt":10,"tph":"Trophy2","rd":{"t":"CardReward2","v":"3"}},
            {"k":"3","gt":20,"tph":"Trophy3","rd":{"t":"Gems","v":"9"}}],
            "eventOffers":[{"k":"speed","pl":1,"d":3600,"rws":[{"t":2,"v":"5"},{"t":1,"v":"3"}]}])");
        Begin().CurrentLocationId = "event_a";
        EventState& event = *gameState()->FindOrCreateEventState("event_a");
        event.StartedTimestamp = StartTime - 86400;
        return event;
    }
};

TEST_F(EventTest, TheTrackGivesWhatWasReached) {
    EventState& event = Join();
    for (const char* key : {"1", "2", "3"}) event.FindOrCreateRewardGoalState(key);
    // Reaches the goals at 5 and 10 but not the one at 20.
    event.TotalTableMilestonesPurchased = 10;
    EXPECT_EQ(event.NextGoalReward()->Key, "3");
    // Progress alone earns no trophy. That takes HasHitTargetValue, which the loop below sets for
    // goals whose progress is complete.
    EXPECT_EQ(event.HighestTrophyEarned(), "None");
    for (auto& goal : event.RewardGoalState) goal->HasHitTargetValue = goal->Progress() >= 1;
    EXPECT_EQ(event.TotalRewardsEarned(), 2);
    EXPECT_EQ(event.HighestTrophyEarned(), "Trophy2");

    auto box = event.GetEarnedRewardsLootBox();
    // One entry for each earned goal: the gems of the first and the card of the second. The third
    // goal, still open, adds nothing.
    ASSERT_EQ(box.BoxEntries.size(), 2);
    EXPECT_EQ(box.CratePrefab, "Trophy Crate");
    EXPECT_EQ(box.BoxEntries[0].TableId, "gems");
    EXPECT_EQ(box.BoxEntries[0].QuantityMax, 10);
    EXPECT_EQ(box.BoxEntries[1].TableId, "tools");  // the event's own card
    EXPECT_EQ(box.BoxEntries[1].QuantityMax, 3);

    event.FindOrCreateTournamentState("own")->Points = 5;
    // The points are still there because the second call returns the same state and doesn't make a
    // new one. For a name that isn't the event's own, the result is null.
    EXPECT_EQ(event.FindOrCreateTournamentState("own")->Points, 5);
    EXPECT_FALSE(event.FindOrCreateTournamentState("other") || event.FindOrCreateTournamentState(""));

    event.PendingMilestoneLootTables = {"x", "y"};
    // Each pending table gets an entry of its own, while asking by id makes a box for that table
    // alone.
    EXPECT_EQ(event.GetPendingMilestoneDropLootBox().BoxEntries.size(), 2);
    EXPECT_EQ(event.GetMilestoneDropLootBoxById("x").BoxEntries.size(), 1);
}

TEST_F(EventTest, AnOfferEndsWithItsEventAndRaisesTheSpeed) {
    EventState& event = Join();
    auto offer = std::make_shared<EventOfferState>("speed");
    event.EventOffers.push_back(offer);
    EXPECT_TRUE(offer->IsActive());
    EXPECT_EQ(offer->OfferTimeRemaining(), 3600);
    // The event still has 100 seconds here, but the offer has none.
    gameState()->TrackedTs += 2 * 86400 - 100;
    EXPECT_EQ(offer->OfferTimeRemaining(), 0);

    EXPECT_EQ(event.AdBoostMultiplier(), 0);
    // An offer counts only once it is bought. Of its two rewards, the one with "t" 1 gives the 3,
    // and the 5 of the other isn't part of this factor.
    offer->PurchasedTimestamp = TimeManager::Time();
    EXPECT_EQ(event.AdBoostMultiplier(), 3);
}

TEST_F(EventTest, AnEventEnds) {
    EventState& event = Join();
    EXPECT_EQ(event.TimeRemaining(), 2 * 86400);
    EXPECT_FALSE(event.HasUncollectedRewards());
    // Lands exactly on the end, when zero seconds remain, and that already counts as ended.
    gameState()->TrackedTs += 2 * 86400;
    EXPECT_TRUE(event.HasUncollectedRewards());
    // An id without configuration still gets a state, so callers needn't check for null, and that
    // state counts as ended.
    EXPECT_TRUE(gameState()->FindOrCreateEventState("event_unknown")->HasEventEnded());
}

TEST_F(EventTest, ATournamentPaysByRank) {
    Join();
    auto& tournament = *gameState()->FindOrCreateTournamentState("cup");
    tournament.JoinedTimestamp = 1;
    // Both reward rows are for tier "1", so the rank alone decides between them below.
    tournament.AssignedTier = "1";
    // Wraps the text as the server's "data" and tells whether the tournament accepted it.
    auto answer = [&](const std::string& data) {
        return tournament.UpdateLeaderboardFromServer(ApiResponse("{\"data\":" + data + "}", 0, false),
                                                      false);
    };
    EXPECT_FALSE(answer("{}"));
    EXPECT_FALSE(answer(R"({"leaderboard":[1]})"));
    EXPECT_TRUE(
        answer(R"({"leaderboard":{"playerRank":1,"playerScore":12.5,"top":[{"name":"Max","rank":1}]}})"));
    EXPECT_FALSE(answer(R"({"leaderboard":{}})")) << "it doesn't know him";
    // Still the score of the accepted answer: the empty leaderboard after it was refused and
    // overwrote nothing.
    EXPECT_EQ(tournament.Points, 12.5);
    EXPECT_EQ(tournament.Leaderboard->UpdatedTs, StartTime);

    auto box = tournament.GetEarnedRewardsLootBox();
    // Rank 1 lies within "rm" 1 to "rmx" 3, so the row "first" pays.
    ASSERT_TRUE(box);
    EXPECT_EQ(box->CrateSkinType(), CrateSkinType::Trophy3);
    EXPECT_EQ(box->TargetLocationId, "1");

    // Rank 4 falls into the row "rest", whose two rewards make two entries. The next better row is
    // "first".
    tournament.Leaderboard->PlayerRank = 4;
    EXPECT_EQ(tournament.GetEarnedRewardsLootBox()->BoxEntries.size(), 2);
    EXPECT_EQ(tournament.GetEarnedRewardsLootBox()->CrateSkinType(), CrateSkinType::Crate3);
    EXPECT_EQ(tournament.NextRewardSetting()->Key, "first");
    // Without a score there is no box, even at a rank that pays.
    tournament.Leaderboard->PlayerScore = 0;
    EXPECT_FALSE(tournament.GetEarnedRewardsLootBox());

    // The answer counts as failed, yet the ban in it is kept in the game state.
    EXPECT_FALSE(answer(R"({"banned":true})"));
    EXPECT_TRUE(gameState()->IsTournamentBanned);
}
