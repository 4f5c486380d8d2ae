/*
 * Checks the three goal managers, for daily, advisor and tournament goals, against small
 * configurations written in the tests. A goal remembers where its counter stood and gets its
 * progress through a processor chosen by its type. The tests assign goals, change counters in the
 * game state, call CheckForGoalProgress and look at the slots. Many swap the configuration
 * halfway, as running goals must cope with rows that move, vanish or come back.
 */
#include <gmock/gmock.h>

#include "game/data/state/event_state.h"
#include "game/goals/advisor_goal_manager.h"
#include "game/goals/goal_processors.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/tournament_goal_manager.h"
#include "tests/game/data/config/config_test.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A goal's row that asks for three of something.
std::string Row(const std::string& id, const std::string& type, const std::string& more = "") {
    // The target is drawn from 3 up to but not including 4, so it is 3 each time. `more` is put in
    // just before the closing brace and must bring its own leading comma.
    return R"({"id":")" + id + R"(","gtp":")" + type +
           R"(","gcmn":3,"gcmx":4,"gpmn":5,"gpmx":6,"mx":9,"w":1)" + more + "}";
}

std::vector<std::string> Ids(const GoalSlots& slots) {
    std::vector<std::string> ids;
    // An empty slot gives an empty string, so the positions still match the slots.
    for (auto& slot : slots) ids.push_back(slot->IsAssigned() ? slot->GoalState->GoalId : "");
    return ids;
}

class GoalManagersTest : public ConfigTest {
protected:
    GoalManagersTest() {
        // The managers below are members and exist before this body runs, so they get their first
        // frame with the clock already set.
        game().TrackedTs = StartTime;
        Frames(1);
    }
    void Reconfigure(const std::string& tables) {
        Configure(tables);
        // The trigger lets the managers react as they would to a new configuration during play.
        // Configure alone only changes the tables.
        GameEvents::Trigger_GameConfigReloaded();
    }
    void RunTournament(const std::string& goals) {
        // The cup is open throughout and takes its goals from group g. event1 began 9200 seconds
        // before StartTime and runs for three days. Calling this again replaces the goals but
        // keeps the record of the cup, so the player stays in it.
        Reconfigure(R"("tournaments":[{"k":"cup","tgg":"g","sts":1,"ets":2000000000}],)"
                    R"("events":[{"k":"event1","sts":1893490000,"dd":3}],"tournamentGoals":[)" +
                    goals + "]");
        game().FindOrCreateTournamentState("cup")->JoinedTimestamp = StartTime;
    }

    MainGameGoalManager& daily = Make("Daily").Add<MainGameGoalManager>();
    AdvisorGoalManager& advisor = Make("Advisor").Add<AdvisorGoalManager>();
    TournamentGoalManager& tournament = Make("Tournament").Add<TournamentGoalManager>();
    const std::string inGroup = R"(,"tgg":"g")";
};

}  // namespace

TEST_F(GoalManagersTest, EachTypeCountsItsOwnDeeds) {
    RunTournament("");
    GameState& g = game();
    EventState& event = *g.FindOrCreateEventState("event1");
    event.StartedTimestamp = StartTime;
    // WatchAd stands here twice because two counters add to it.
    const std::pair<std::string, int*> deeds[] = {
        {"WatchAd", &g.TotalAdsViewed},
        {"WatchAd", &g.VipAdsSkipped},
        {"OpenCrate", &g.TotalCratesOpened},
        {"ClaimDailyDeal", &g.TotalDailyDealsClaimed},
        {"ClaimFreeCrate", &g.TotalFreeChestsCollected},
        {"ClaimDailyLogin", &g.TotalDailyLoginRewardsClaimed},
        {"UnlockRow", &g.TotalTablesPurchased},
        {"UpgradeRow", &g.TotalTablesUpgraded},
        {"UpgradeRowMilestone", &g.TotalTableMilestonesPurchased},
        {"EarnTournamentPoints", &g.TotalTournamentPointsEarned},
        {"ClaimAdOffer", &g.TotalAdOffersClaimed},
        {"InviteFriend", &g.TotalInviteShareCount},
        {"UpgradeEventRowMilestone", &event.TotalTableMilestonesPurchased},
        {"CollectEventTokins", &event.TokinsEarned},
        {"CollectEventSkillPoints", &event.SkillPointsEarned},
        {"WatchEventAd", &event.AdsWatchedInEvent},
    };
    for (auto& [done, counter] : deeds) {
        *counter = 7;
        // Only one counter is above 0 at a time, so a type that read a wrong one would show 7
        // where 0 is expected. Types are compared and not counters, so both entries of WatchAd
        // must see either of its counters.
        for (auto& [type, other] : deeds)
            EXPECT_EQ(MakeGoalProcessor(type, nullptr)->CurrentValue(), type == done ? 7 : 0) << type;
        *counter = 0;
    }
}

TEST_F(GoalManagersTest, EachCategoryGivesOneGoalThatCanBeDoneHere) {
    // Category A has two rows, but "later" asks for a level this shop hasn't reached, so "open" is
    // taken. C offers only a type that no processor knows and gets no slot.
    Reconfigure(R"("goals2":[)" + Row("later", "UpgradeRow", R"(,"c":"A","ml":5)") + "," +
                Row("videos", "WatchAd", R"(,"c":"B")") + "," + Row("open", "UnlockRow", R"(,"c":"A")") +
                "," + Row("unknown", "Dance", R"(,"c":"C")") + "]");
    daily.ResetDailyGoals();
    EXPECT_THAT(Ids(daily.AllGoalSlots()), ElementsAre("videos", "open"));
    EXPECT_FALSE(daily.AllGoalSlots().front()->IsAdvisorSlot());
}

TEST_F(GoalManagersTest, ProgressIsToldOnceAStepAndAFinishedGoalStaysFinished) {
    Reconfigure(R"("goals2":[)" + Row("gems", "SpendCurrency", R"(,"gt":"Gem")") + "]");
    // Gems spent before the goal was given don't count: the goal starts at 10.
    game().TotalGemsSpent = 10;
    daily.ResetDailyGoals();
    std::vector<std::string> told;
    MainGameGoalManager::OnGoalProgress.Add(&daily, [&](GoalSlotState& slot) {
        told.push_back(slot.GoalState->GoalProcessor()->ProgressAlertText());
    });
    // 10 is no progress, 11 is one step, the second 11 tells nothing new, and 20 is ten steps,
    // shown as 3 of 3. After that neither 30 nor the fall to 0 is told, and the goal can still be
    // claimed.
    for (int spent : {10, 11, 11, 20, 30, 0}) {
        game().TotalGemsSpent = spent;
        daily.CheckForGoalProgress();
    }
    EXPECT_THAT(told, ElementsAre("1 / 3", "3 / 3"));
    EXPECT_EQ(daily.PendingClaimCount(), 1);
    daily.AllGoalSlots().front()->Claim();
    EXPECT_EQ(daily.PendingClaimCount(), 0);
}

TEST_F(GoalManagersTest, AGoalThatLeavesTheConfigurationIsReplacedByOneOfAnotherType) {
    Reconfigure(R"("goals2":[)" + Row("old", "WatchAd") + "]");
    daily.ResetDailyGoals();
    // The advisor's row comes first but isn't meant for daily slots, so the slot takes "new" and
    // counts as unseen again.
    Reconfigure(R"("goals2":[)" + Row("advice", "UnlockRow", R"(,"c":"Advisor")") + "," +
                Row("new", "UpgradeRow") + "]");
    GoalSlotState& slot = *daily.AllGoalSlots().front();
    EXPECT_EQ(slot.GoalState->GoalId, "new");
    EXPECT_FALSE(slot.HasSeen);

    Reconfigure(R"("goals2":[)" + Row("new", "UpgradeRow") + "," + Row("other", "WatchAd") + "]");
    // A skip avoids the type the slot has just had, so with two goals of different types they take
    // turns.
    for (auto expected : {"other", "new", "other", "new"}) {
        daily.SkipGoalInSlot(slot);
        EXPECT_EQ(slot.GoalState->GoalId, expected);
    }
}

TEST_F(GoalManagersTest, AGoalThatIsDoneOutlivesItsRowUntilItIsCollected) {
    Reconfigure(R"("goals2":[)" + Row("old", "WatchAd") + "]");
    daily.ResetDailyGoals();
    game().TotalAdsViewed = 3;
    daily.CheckForGoalProgress();
    // The row of the finished goal is gone now. An unfinished goal would be replaced here, but
    // this one keeps its slot and its processor until the player has collected it.
    Reconfigure(R"("goals2":[)" + Row("new", "UpgradeRow") + "]");
    daily.CheckForGoalProgress();
    GoalSlotState& slot = *daily.AllGoalSlots().front();
    EXPECT_EQ(slot.GoalState->GoalId, "old");
    EXPECT_TRUE(slot.GoalState->GoalProcessor());
    EXPECT_TRUE(slot.IsReadyToClaim());
}

TEST_F(GoalManagersTest, ATournamentsGoalBeginsAnewWithItsOwnRowAndNoneCountsTwice) {
    std::string levels = Row("levels", "UpgradeRow", inGroup),
                stations = Row("stations", "UnlockRow", inGroup);
    // "other group" has no group and isn't assigned. The other three get a slot each, in the order
    // of their rows.
    RunTournament(Row("videos", "WatchAd", inGroup) + "," + Row("other group", "WatchAd") + "," + levels +
                  "," + stations);
    tournament.AssignAvailableGoals();
    EXPECT_THAT(Ids(tournament.AllGoalSlots()), ElementsAre("videos", "levels", "stations"));

    // The rows move up.
    RunTournament(levels + "," + stations);
    // Lets the slots follow the moved rows before any counter changes, so that no progress is
    // credited to a neighbour.
    tournament.CheckForGoalProgress();
    game().TotalTablesUpgraded = 3;
    game().GlobalTablesPurchased = 1;
    // Holds on to the running state, because the next check puts a new one in its place once this
    // one has scored.
    Shared<GoalState> scored(tournament.FindGoalState("levels"));
    tournament.CheckForGoalProgress();
    EXPECT_THAT(Ids(tournament.AllGoalSlots()), ElementsAre("levels", "stations"));
    EXPECT_TRUE(scored->HasHitTargetValue);
    // All three upgrades belong to the goal that scored. Its successor starts at 3, so they can't
    // be counted again.
    EXPECT_EQ(scored->ProgressDeltaFromStart(), 3);
    EXPECT_EQ(tournament.FindGoalState("levels")->ValueAtStart, 3);
    // A tournament goal wants one step more than its start: begun anew at 1, it asks for 2.
    EXPECT_EQ(tournament.FindGoalState("stations")->TargetValue, 2);
}

TEST_F(GoalManagersTest, AnEventsGoalScoresFromTheFirstStepOfTheNextEvent) {
    RunTournament(Row("EventStars", "UpgradeEventRowMilestone", inGroup));
    EventState& event = *game().FindOrCreateEventState("event1");
    event.StartedTimestamp = StartTime;
    event.TotalTableMilestonesPurchased = 20;
    tournament.AssignAvailableGoals();
    // A new event starts its counter at 0. A goal that held on to its start of 20 would wait for
    // 21 milestones, so it starts again from 0 and wants 1.
    event.TotalTableMilestonesPurchased = 0;
    tournament.CheckForGoalProgress();
    EXPECT_EQ(tournament.FindGoalState("EventStars")->TargetValue, 1);

    event.HasCollectedRewards = true;
    // Ten days later the three days of the event are long over, and its goal has no slot any more.
    game().TrackedTs += 10 * 24 * 3600;
    EXPECT_THAT(tournament.AllGoalSlots(), IsEmpty());
}

TEST_F(GoalManagersTest, TheAdvisorsGoalsAreGivenOnceAndRemembered) {
    std::string north = R"(,"cty":"north")", first = Row("first", "UpgradeRow", north);
    Reconfigure(R"("advisorGoals":[)" + first + "," + Row("second", "WatchAd", north) + "]");
    // "first" is done already and isn't given again. The second call to AssignAdvisorGoals must
    // not add "second" twice either.
    game().CompletedAdvisorGoals = {"first"};
    game().TotalAdsViewed = 2;
    advisor.AssignAdvisorGoals();
    advisor.AssignAdvisorGoals();
    EXPECT_THAT(Ids(advisor.AllUnclaimedGoalSlots()), ElementsAre("second"));
    EXPECT_EQ(advisor.CompletedGoalCountForCountry("north"), 1);
    EXPECT_FALSE(advisor.CountryPendingGoal("north"));
    game().TotalAdsViewed = 3;  // in all, not since it was given
    EXPECT_TRUE(advisor.CountryPendingGoal("north"));

    // With "second" gone from the tables, the completed "first" is all that north has, so the
    // country counts as finished until the goals are reset.
    Reconfigure(R"("advisorGoals":[)" + first + "]");
    EXPECT_THAT(Ids(advisor.AllGoalSlots()), ElementsAre("first"));
    EXPECT_TRUE(advisor.IsCountryMaxed("north"));
    advisor.ResetAllGoals();
    EXPECT_FALSE(advisor.IsCountryMaxed("north"));
}
