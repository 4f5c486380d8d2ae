/*
 * Checks what passing time does to a game: the pay for time away, the timers, and the income rate
 * on which the pay rests. Earn plants a rate directly and Step lets time pass at once through
 * AddSeconds, which pays; Play goes frame by frame and pays nothing. Later tests measure the rate
 * from sales, and the last one prices the skipping of a wait.
 */
#include "game/app/analytics_manager.h"
#include "game/data/state/event_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/data/state/income_tracker.h"
#include "game/data/state/time_to_earn_query.h"
#include "game/gear/equipment_inventory_manager.h"
#include "tests/game/data/state/player_test.h"

class TimeStepTest : public PlayerTest {
protected:
    TimeStepTest() { Begin(); }

    void Earn(GrowLocationState& location, double perSecond) {
        auto data = std::make_shared<TrackerData>();
        // With 15 equal samples, as many as a filled tracker holds, the average is exactly
        // perSecond.
        data->Samples = std::vector(15, perSecond);
        location.IncomeTrackerData = data;
    }
    void Step(double seconds, TimestepReason reason) { gameStateManager()->AddSeconds(seconds, reason); }
};

TEST_F(TimeStepTest, TimeAwayIsPaidUpToALimitAndRunsTheTimers) {
    Earn(Here(), 2);
    Earn(*gameState()->FindOrCreateLocationState("1"), 3);
    TimerManager::SetTimeLeft("soon", 10);
    TimerManager::SetTimeLeft("late", 9000);
    std::vector<Timestep> heard;
    gameStateManager()->OnTimeSync.Add(&*gameStateManager(),
                                       std::function([&](const Timestep& step) { heard.push_back(step); }));

    Step(8000, TimestepReason::Sync);
    // Of the 8000 seconds only 7200 are paid, the idleProfitTimeMax of the configuration, while
    // the timers run for all of them: 10 becomes -7990. The current place gets its money as cash,
    // the other one keeps it uncollected.
    EXPECT_EQ(Here().Cash(), 100 + 2 * 7200);
    EXPECT_EQ(gameState()->FindLocationState("1")->UncollectedCash, 3 * 7200);
    EXPECT_EQ(TimerManager::GetTimeLeft("soon"), -7990);
    EXPECT_EQ(TimerManager::GetTimeLeft("late"), 1000);
    ASSERT_EQ(heard.size(), 1);
    EXPECT_EQ(heard[0].Seconds, 8000);
    EXPECT_EQ(heard[0].Income, 2 * 7200);
    EXPECT_EQ(heard[0].ToString(), "[Timestep Seconds=2h 13m 20s, Income=14.4 K, Reason=Sync]");

    Step(1, TimestepReason::Sync);
    Step(50, TimestepReason::Boost);
    // By now 7200 + 1 + 50 seconds are paid, yet neither the short sync nor the boost was
    // announced.
    EXPECT_EQ(Here().Cash(), 100 + 2 * 7251);
    EXPECT_EQ(heard.size(), 1);
}

TEST_F(TimeStepTest, BoughtImprovementsStretchTimeAway) {
    Earn(Here(), 2);
    auto& improvements = gameState()->improvementModifiersState();
    improvements.OfflineEarningIncrease = 1.5;
    improvements.OfflineTimeIncrease = 2;
    Step(1000, TimestepReason::Sync);
    // 1000 seconds count as 1500. Below, the limit is 2 * 7200 = 14400 and applies after the
    // factor 1.5, so 100000 seconds pay for 14400.
    EXPECT_EQ(Here().Cash(), 100 + 2 * 1500);
    Step(100000, TimestepReason::Sync);
    EXPECT_EQ(Here().Cash(), 100 + 2 * (1500 + 14400));
}

TEST_F(TimeStepTest, EachPlaceIsPaidByTheGearThatIsWornThere) {
    Make("Analytics").Add<AnalyticsManager>();
    eventTables = R"(,"equipment":[{"k":"crystal","t":4,"m1":"OfflineEarnMax"},
        {"k":"clover","t":4,"m1":"OfflineEarnSpeed"}],
        "equipLevels":[{"k":"crystal","r":0,"m1":2},{"k":"clover","r":0,"m1":1.5}])";
    AddEvent("event_a", StartTime - 3600, 7);
    auto& home = Here();
    auto& festival = *gameState()->FindOrCreateLocationState("event_a");
    auto wear = [](std::string_view key, std::string_view place) {
        auto& charm = *EquipmentInventoryManager::AddItem(key, RarityLevels::Common, 1, place);
        EquipmentInventoryManager::EquipItem(charm, {}, place);
    };
    wear("crystal", "0");
    wear("clover", "event_a");
    Earn(home, 2);
    Earn(festival, 2);
    for (auto* place : {"0", "event_a"}) {
        gameState()->CurrentLocationId = place;
        // LifeTimeEarning grows for the current place and the other alike, so the same sums hold
        // whichever is current. An hour counts 1.5-fold where the clover is worn; a day is cut to
        // 14400 seconds with the crystal and to 7200 without.
        home.LifeTimeEarning = festival.LifeTimeEarning = 0;
        Step(3600, TimestepReason::Boost);
        EXPECT_EQ(home.LifeTimeEarning, 2 * 3600);
        EXPECT_EQ(festival.LifeTimeEarning, 2 * 3600 * 1.5);
        Step(86400, TimestepReason::Boost);
        EXPECT_EQ(home.LifeTimeEarning, 2 * (3600 + 2 * 7200));
        EXPECT_EQ(festival.LifeTimeEarning, 2 * (3600 * 1.5 + 7200));
    }
}

TEST_F(TimeStepTest, NegativeCashIsEvenedOutWhenAGameIsLoaded) {
    auto& away = *gameState()->FindOrCreateLocationState("1");
    Here()._SetCash(-5);
    away._SetCash(-7);
    Play(0.1);
    EXPECT_EQ(Here().Cash(), 0);
    EXPECT_EQ(away.Cash() + away.UncollectedCash, 0);
}

TEST_F(TimeStepTest, AnEndedEventEarnsNothing) {
    AddEvent("event_a", StartTime - 2 * 86400, 1);
    auto& shop = *gameState()->FindOrCreateLocationState("event_a");
    Earn(shop, 5);
    Step(10, TimestepReason::Sync);
    EXPECT_EQ(shop.UncollectedCash, 50);
    // The end of the event stops the pay only once the event has a state; until then the shop
    // earned its 5 * 10.
    gameState()->FindOrCreateEventState("event_a");
    Step(10, TimestepReason::Sync);
    EXPECT_EQ(shop.UncollectedCash, 50);
}

TEST_F(TimeStepTest, FramesMoveTheClockAndPlayTimeButPayNothing) {
    Earn(Here(), 2);
    world().Scene().AddChild("Clock").Add<TimeManager>();
    TimerManager::SetTimeLeft("timer", 3);
    Play(2);
    PlayFrame(5.01);  // no play, but a pause
    // 3 - 2 = 1: the frame of 5.01 seconds counts for neither timer, clock nor play time.
    EXPECT_NEAR(TimerManager::GetTimeLeft("timer"), 1, 1e-9);
    EXPECT_NEAR(TimeManager::TimeFractional(), StartTime + 2, 1e-3);
    EXPECT_NEAR(gameState()->TimeSpentInGame, 2, 1e-9);
    EXPECT_EQ(Here().Cash(), 100);
    Play(1.02);
    EXPECT_TRUE(TimerManager::HasFinished("timer", false));
    EXPECT_EQ(TimerManager::TimeUntilNextTimerFinishes(), gameState()->CountdownTimers["grow_box_free"]);
}

TEST_F(TimeStepTest, IncomeIsMeasuredFromSales) {
    world().Scene().AddChild("Income").Add<IncomeTracker>();
    Station(11).Level = 2;
    auto sell = [&](double price, double after) {
        Play(after);
        IncomeTracker::OnSale(price);
    };
    sell(0, 2);
    sell(15, 0.6);
    Here().AddCash(15);  // a present
    sell(15, 0.6);
    // Two sales of 15 in 1.2 seconds make one sample of 30 / 1.2 = 25, averaged over 15 places
    // with zeros in the rest. The three small sales then add 15 / 1.2 = 12.5; the present adds
    // nothing.
    EXPECT_NEAR(Here().ProfitPerSecond(), 25.0 / 15, 1e-6);
    for (int i = 0; i < 3; ++i) sell(5, 0.4);
    EXPECT_NEAR(Here().ProfitPerSecond(), (25 + 12.5) / 15, 1e-6);

    double rate = Here().ProfitPerSecond();
    Step(10, TimestepReason::Sync);
    Play(2);
    Step(10, TimestepReason::Sync);
    EXPECT_EQ(Here().ProfitPerSecond(), rate);  // time away is no sale

    EXPECT_EQ(TimeToEarnQuery::Formatted(rate * 59), "< 1m");
    EXPECT_EQ(TimeToEarnQuery::Formatted(rate * 3661), "1h 1m");
    EXPECT_EQ(TimeToEarnQuery::Formatted(1e300), "> 3 months");
    sell(15, 1);
    EXPECT_EQ(Here().IncomeTrackerData->SampleCount(), 15);
    rate = Here().ProfitPerSecond();
    Here().MeasuredIncome.reset();
    EXPECT_EQ(Here().ProfitPerSecond(), rate) << "at the next start, however short the visit";
}

TEST_F(TimeStepTest, TheMostThatIsMeasuredGrowsWithThePrices) {
    Station(11).Level = 2;  // makes 4
    auto sellMuch = [&] {
        for (int i = 0; i < 15; ++i) {
            Play(1);
            IncomeTracker::OnSale(1000);
        }
        return Here().ProfitPerSecond();
    };
    // Sales of 1000 a second are cut to ten times what the station makes. The second round
    // replaces the samples of the first, so the doubled limit shows in full.
    EXPECT_EQ(sellMuch(), 10 * 4);
    gameState()->HasPurchasedPermanentProfitMult = true;
    EXPECT_EQ(sellMuch(), 10 * 4 * 2);
}

TEST_F(TimeStepTest, WaitsHaveTheirPrice) {
    Configure(R"(,"timeSkipCosts":[{"k":"a","miS":0,"maS":600,"miG":1,"maG":7},
        {"k":"b","miS":1200,"maS":3600,"miG":10,"maG":20},{"k":"c","miS":3600,"maS":3600,"miG":30,"maG":40}])");
    // 2400 lies halfway from 1200 to 3600 and costs 15, halfway from 10 to 20. 900 falls between
    // two rows and takes the least of the next one; 9999 is past them all and costs the 30 of the
    // last row, whose range has no width.
    for (auto [seconds, gems] :
         {std::pair(60., 1), {61., 2}, {600., 7}, {900., 10}, {2400., 15}, {9999., 30}})
        EXPECT_EQ(TimerManager::GemCostToSkip(seconds), gems) << seconds;
}
