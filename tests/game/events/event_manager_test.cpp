/*
 * Checks how saved event records are weighed against the configured schedule: what a cleanup
 * throws away, which event is worth announcing, how reward goals survive a changed balance
 * document and which past events count as missed. A test adds rows with AddEvent, calls Begin to
 * get the game state and then back-dates records with Joined, so ages are measured from StartTime.
 * Later steps move TrackedTs or swap the document and ask the same questions again. The last test
 * needs no game and checks only how progress is turned into a share.
 */
#include "game/events/event_manager.h"

#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_completed_state.h"
#include "game/data/state/event_state.h"
#include "game/events/event_reward_goal_manager.h"
#include "game/events/goal_progress.h"
#include "game/events/popup_event_begin.h"
#include "game/events/popup_event_trophy_room.h"
#include "tests/game/data/state/player_test.h"

namespace {

constexpr int64_t day = 86400;

class EventManagerTest : public PlayerTest {
protected:
    // Uses the existing record if there is one, so a second call for the same id moves its start
    // instead of adding another. The reference is to the game state's own record, and changes made
    // through it count at once.
    EventState& Joined(const std::string& id, int64_t ago) {
        EventState& event = *gameState()->FindOrCreateEventState(id);
        event.StartedTimestamp = StartTime - ago;
        return event;
    }
    // Takes rows as well as saved states, as both have a Key. Null becomes "none", so a missing
    // event can be compared like any other answer.
    static std::string KeyOf(auto event) { return event ? std::string(event->Key) : "none"; }
};

}  // namespace

TEST_F(EventManagerTest, TheStartThrowsAwayWhatIsOverAndOwesNothing) {
    AddEvent("event_owed", StartTime - 30 * day, 3);
    AddEvent("event_seen", StartTime - 9 * day, 3);
    AddEvent("event_live", StartTime - day, 3);
    GameState& game = Begin();
    // These three have no row, so only their age decides: event_lost is one second short of 18
    // days and stays, event_long_lost has reached 18 days and goes. The one with 3day in its key
    // is gone after 17 already.
    Joined("event_3day_lost", 17 * day);
    Joined("event_lost", 18 * day - 1);
    Joined("event_long_lost", 18 * day);
    Joined("event_owed", 29 * day);
    // Created without a start time, so nobody has played it and nothing is owed, although its row
    // still exists.
    game.FindOrCreateEventState("event_seen");
    game.FindOrCreateTournamentState("event_long_lost");
    game.FindOrCreateLocationState("event_live");  // without a record of its own
    TimerManager::SetCountdownTimers({{"Consultant_Offer", 1},
                                      {"event_owed_Consultant_Offer", 1},
                                      {"event_seen_Consultant_Offer", 1},
                                      {"EV_Offer_event_seen", 1},
                                      {"event_long_gone_Consultant_Offer", 1}});
    // Key a has three entries and b has one. The cleanup leaves one for each key, with the better
    // trophy, so Trophy2 remains for a.
    for (auto [id, cup] : {std::pair("a", "Trophy1"), {"a", "Trophy2"}, {"b", "Trophy4"}, {"a", "Trophy2"}})
        game.AllEventCompletedState.push_back(std::make_shared<EventCompletedState>(id, cup));

    EventManager::CleanupEventStateData();
    std::string kept;
    for (auto& event : EventManager::AllEventsWithState()) kept += event->Key + " ";
    for (auto& trophy : game.AllEventCompletedState) kept += trophy->Key + trophy->RewardType + " ";
    EXPECT_EQ(kept, "event_lost event_owed aTrophy2 bTrophy4 ");
    EXPECT_FALSE(game.FindLocationState("event_live"));
    EXPECT_TRUE(game.AllTournamentState.empty());
    EXPECT_EQ(TimerManager::CountdownTimers().size(), 2);
    EXPECT_TRUE(TimerManager::HasTimer("event_owed_Consultant_Offer"));
    // event_lost stands before event_owed in the list but has no row, so the search has to pass
    // over it.
    EXPECT_EQ(KeyOf(EventManager::ActivePlayerEvent()), "event_owed") << "the lost one blocks nothing";
    EXPECT_EQ(KeyOf(EventManager::EventWithUncollectedRewards()), "event_owed");
}

TEST_F(EventManagerTest, AnEventIsAnnouncedWhileItIsWorthIt) {
    // The event lasts one day and so ends 3601 seconds from now. More than 3600 seconds must be
    // left for an announcement, which is why a single second makes the difference below.
    AddEvent("event_a", StartTime + 3601 - day, 1);
    GameState& game = Begin();
    EXPECT_EQ(KeyOf(PopupEventBegin::EventToShowInterstitialFor()), "event_a");
    game.TrackedTs += 1;
    EXPECT_EQ(KeyOf(PopupEventBegin::EventToShowInterstitialFor()), "none") << "only an hour is left";

    AddEvent("event_b", StartTime + 4000, 1);
    Joined("event_a", 10);
    // The clock is now 5001 seconds past the start: event_a ended at 3601 and event_b began at
    // 4000. Only the uncollected record of event_a still holds the announcement back.
    game.TrackedTs += 5000;
    EXPECT_EQ(KeyOf(PopupEventBegin::EventToShowInterstitialFor()), "none") << "rewards wait";
    EventManager::RemoveEventState("event_a");
    EXPECT_EQ(KeyOf(PopupEventBegin::EventToShowInterstitialFor()), "event_b");
    game.FindOrCreateEventState("event_b")->HasSeenEventStartedInterstitial = true;
    EXPECT_EQ(KeyOf(PopupEventBegin::EventToShowInterstitialFor()), "none");
}

// With 3 milestones bought, only the goal at 2 is reached and those at 5 and 9 stay open. The
// goals are created after the purchases, yet the targets are the row's totals: the second is 5,
// not 3 + 5.
TEST_F(EventManagerTest, GoalsOutliveAMissingDocumentAndReachedOnesTheirRowsToo) {
    AddEvent("event_a", StartTime - day, 3, R"(,"eventRewards":[
        {"k":"1","gt":2,"tph":"Trophy1","rd":{"t":"Gems","v":"7"}},{"k":"2","gt":5},{"k":"3","gt":9}])");
    Begin().CurrentLocationId = "event_a";
    EventState& event = Joined("event_a", 10);
    event.TotalTableMilestonesPurchased = 3;
    auto& goals = Make("Goals").Add<EventRewardGoalManager>();
    Play(0.1);
    ASSERT_EQ(event.RewardGoalState.size(), 3);
    EXPECT_EQ(event.AllClearedGoals().size(), 1);
    EXPECT_EQ(event.RewardGoalState[1]->TargetValue, 5) << "however late it is made";

    auto balances = EventBalanceManager::Instance();
    std::string document = services().preferences.GetText("evBalance_e");
    // An empty document means that no reward row can be found. The scan must not take this for
    // removed goals, or the player would lose his progress.
    services().preferences.SetText("evBalance_e", "");
    balances->ClearBalanceCache("e");
    goals.ScanForInvalidGoals();
    EXPECT_EQ(event.RewardGoalState.size(), 3);
    TakeErrors();

    const std::string reached = R"("k":"1","gt":2)", unreached = R"({"k":"2","gt":5},)";
    // The first change gives the reached goal another key at the same target, the second puts an
    // unreached goal at 8 in its place. Each starts from the unchanged document and also drops
    // goal 2. The reached goal keeps its trophy and 7 gems from what was saved, and its renamed
    // twin must not count as a second reward.
    for (const std::string& change : {R"("k":"one","gt":2)", R"("k":"new","gt":8)"}) {
        balances->SaveBalance("e", Replaced(Replaced(document, unreached, ""), reached, change), "");
        Play(0.1);
        EXPECT_EQ(event.TotalRewardsEarned(), 1);
        EXPECT_EQ(event.HighestTrophyEarned(), "Trophy1");
        EXPECT_EQ(event.GetEarnedRewardsLootBox().BoxEntries.at(0).QuantityMax, 7);
        EXPECT_FALSE(event.FindRewardGoalState("2"));
    }
}

TEST_F(EventManagerTest, OnlyWhoHasATrophyHasMissedEvents) {
    for (auto [id, daysAgo] :
         {std::pair("event_before", 30), {"event_won", 15}, {"event_missed", 8}, {"event_live", 1}})
        AddEvent(id, StartTime - daysAgo * day, 3);
    // event_before ended 27 days ago, before the installation 20 days ago, and event_live is still
    // running. Once event_won has its trophy, only event_missed is left.
    Begin().InstallTimestamp = StartTime - 20 * day;
    EXPECT_TRUE(PopupEventTrophyRoom::GetAllMissedEvents().empty());
    gameState()->FindOrCreateEventCompletedState("event_won", "Trophy3");
    auto missed = PopupEventTrophyRoom::GetAllMissedEvents();
    ASSERT_EQ(missed.size(), 1);
    EXPECT_EQ(missed[0]->Key, "event_missed");
}

TEST(GoalProgressTest, AWayWithoutALengthIsFullOrEmpty) {
    // The parentheses keep the preprocessor from splitting the braces at their comma. With a
    // length of 0 there is nothing to divide by, so the sign of the progress decides between full
    // and empty.
    EXPECT_EQ((GoalProgress{5, 10}).Share(), 0.5f);
    EXPECT_EQ((GoalProgress{0, 0}).Share(), 1);
    EXPECT_EQ((GoalProgress{-2, 0}).Share(), 0);
}
