/*
 * Plays the daily and weekly goals through the real popup and HUD, from earning points to opening
 * chests and the reset at midnight or on Monday. The fixture reads goals from the live game state
 * and their rows and chests from the popup, so a test can change the state directly and then check
 * what the player sees. Time moves in two ways: Play runs the game for some seconds, while BeAway
 * and Restart skip longer spans. Popups that greet the player after such a gap are hidden first,
 * because the goals button has to be free for the tap that opens the list.
 */
#include "game/core/time_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/goal_reward_schedule_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/goal_slot_state.h"
#include "game/data/state/product_station_state.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_end.h"
#include "game/goals/goal_processors.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/popup_goals.h"
#include "game/goals/popup_goals_chests.h"
#include "game/goals/popup_goals_list.h"
#include "game/goals/popup_tournament_rules.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/rewards/popup_crate_open.h"
#include "game/rewards/popup_daily_rewards.h"
#include "game/store/popup_chest_info.h"
#include "game/store/popup_store.h"
#include "game/travel/popup_next_level.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/ui_label.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/test_leaderboards.h"
#include "tests/support/test_shop.h"

namespace {

constexpr double Day = 24 * 3600;

class GoalsTest : public GameTest, protected GameAccess {
protected:
    // Returns a reference to the saved slots, so a test can shrink the list or swap a goal in
    // place.
    static GoalSlots& Slots() { return gameState()->DailyGoalSlots; }
    // Rows come in display order, which changes as goals are collected: the tests count on a
    // collectable goal being in front and a collected one at the back. Fetch them again after each
    // tap.
    static std::vector<PopupGoalsListItem*> GoalRows() {
        return PopupGoals::Instance()->DailyUI->GoalList->CurrentDisplayItems();
    }
    // Looks the chest up by the id of its reward setting, among the daily and the weekly ones. An
    // unknown id throws, which ends the test with a readable message where a null result would
    // crash it.
    static Object& Chest(std::string_view id) {
        for (auto* chest : PopupGoals::Instance()->AllBelow<PopupGoalsChestUI>())
            if (chest->RewardSetting->Id == id) return chest->object();
        throw std::runtime_error("no chest " + std::string(id));
    }

    // Turns all cards of the chest, and says how many gems they showed.
    int OpenChest(std::string_view id) {
        Tap(Chest(id));
        auto crate = PopupCrateOpen::Instance();
        EXPECT_TRUE(crate->IsVisible()) << id;
        int gems = 0;
        // The gems are summed before the first card is turned, from what the cards hold and not
        // from the balance, so the caller can compare the two.
        for (auto& card : crate->CrateCards)
            if (card->DropSetting->LootDropType() == LootDropTypes::Gems)
                gems += card->DropSetting->DroppedValueCeil();
        // The number of taps depends on the cards, so it goes on until the popup closes. The limit
        // of 100 turns a crate that never closes into a failed balance or count later on, not an
        // endless loop.
        for (int taps = 0; crate->IsVisible() && taps < 100; ++taps) {
            Play(0.5);
            auto collect = crate->object().Find("Review/Collect");
            TapOver(collect->ActiveInTree() ? *collect : *crate->object().Find("Content/Tap Area"));
        }
        return gems;
    }

    // To a moment before the next midnight, with points earned and the first chests opened.
    void EndADayInThePopup() {
        // Leaves 10 seconds to midnight. The 2 and 1.5 seconds played below use up 3.5 of them, so
        // the popup is open with about 6.5 to go, and the caller's Play(10) carries it over
        // midnight while it is on screen.
        BeAway(MainGameGoalManager::TimeSpanUntilDailyGoalReset() - 10);
        Play(2);
        popupController()->HideAll();
        // Both balances are high enough to tell a reset from none, and the first chests are marked
        // as claimed so that nothing is left to collect. A full but unopened chest would hold back
        // the reset.
        gameState()->DailyGoalPointBalance = 20;
        gameState()->WeeklyGoalPointBalance = 120;
        gameState()->DailyGoalRewardsClaimed = {"daily-1"};
        gameState()->WeeklyGoalRewardsClaimed = {"weekly-1"};
        Tap(button);
        Play(1.5);
    }
    // Expects the popup to be open. Today's points must be gone in either case; weeklyPoints is
    // "0" if a new week began too, and then the tick on the first weekly chest must have gone with
    // them.
    void ExpectANewDay(const std::string& weeklyPoints) {
        EXPECT_EQ(TextAt(body + "Today/Points"), "0");
        EXPECT_EQ(TextAt(body + "Week/Points"), weeklyPoints);
        EXPECT_FALSE(Chest("daily-1").Find("Tick")->ActiveInTree());
        EXPECT_EQ(Chest("weekly-1").Find("Tick")->ActiveInTree(), weeklyPoints != "0");
        EXPECT_FALSE(IsActive(button + "/Count"));
        // The sizes have to match before the loop may index both lists. Comparing the slots
        // themselves shows that the open popup has taken up the new goals and does not go on
        // showing yesterday's.
        ASSERT_EQ(GoalRows().size(), Slots().size());
        for (size_t i = 0; i < Slots().size(); ++i) {
            EXPECT_EQ(GoalRows()[i]->SlotState, Slots()[i]);
            EXPECT_EQ(Slots()[i]->GoalState->Progress(), 0);
        }
    }

    const std::string button = "HUD/Main Game/Goals/Button/Disc";
    const std::string body = "Popups/Goals Popup/Content/Frame/Body/";
};

}  // namespace

TEST_F(GoalsTest, GoalsDoneThroughTapsOpenEachChestOnce) {
    BootInSecondShop();
    Play(1);
    ASSERT_GE(Slots().size(), 4u);
    EXPECT_TRUE(IsActive(button));

    Player player;
    player.HighestLevel = 100;
    player.PlayFor(30);
    std::string given = Slots().front()->GoalState->Description();
    Restart(60);
    // How long two goals take depends on which were given, so play goes on a minute at a time, for
    // 20 minutes at most. The ASSERT_GE below reports it if that was not enough.
    for (int minutes = 0; PopupGoals::GoalsPendingCount() < 2 && minutes < 20; ++minutes) player.PlayFor(60);
    Play(1);
    popupController()->HideAll();
    // Exactly one match means that the goal outlived the restart and was not given a second time.
    EXPECT_EQ(std::ranges::count(Slots(), given, [](auto& slot) { return slot->GoalState->Description(); }),
              1);
    int done = PopupGoals::GoalsPendingCount();
    ASSERT_GE(done, 2);
    EXPECT_EQ(TextAt(button + "/Count"), std::to_string(done));
    SavePicture("goals-button");

    Tap(button);
    int points = 0;
    for (int goal = 0; goal < done; ++goal) {
        // The points are read before the tap, since collecting moves the row away from the front
        // and the next finished goal takes its place.
        points += GoalRows().front()->SlotState->GoalState->GoalPointDrop;
        Tap(*GoalRows().front()->CollectButton);
    }
    Play(0.2);
    SavePicture("goals-collected");
    EXPECT_EQ(TextAt(body + "Today/Points"), std::to_string(points));
    EXPECT_EQ(TextAt(body + "Week/Points"), std::to_string(points));
    EXPECT_EQ(GoalRows().back()->ProgressLabel->text(), "Goal Completed");
    EXPECT_FALSE(IsActive(button + "/Count"));

    // Taken before the first chest is opened, so that the totals at the end cover six chests:
    // daily-1 here and five more after the restart.
    int crates = gameState()->TotalCratesOpened, gems = gameState()->Gems();
    gems += OpenChest("daily-1");
    // The points do not reach this chest yet, so a tap explains it and opens nothing.
    Tap(Chest("weekly-3"));
    EXPECT_TRUE(PopupChestInfo::Instance()->IsVisible());

    Restart();
    Play(1);
    popupController()->HideAll();
    Tap(button);
    int most = Chest("weekly-3").Get<PopupGoalsChestUI>()->RewardSetting->RequiredPoints();
    popupController()->HideAll();
    // Tops the balance up to exactly what the dearest weekly chest needs. With 30 points collected
    // and 200 required, 170 would be added.
    gameState()->AddGoalPoints(most - points, "A busy week");
    Tap(button);
    for (auto chest : {"daily-2", "daily-3", "weekly-1", "weekly-2", "weekly-3"}) gems += OpenChest(chest);
    // Both were opened before, one of them before the restart. A second tap may only bring the
    // notice, and the crate count below must stay at six more than at the start.
    for (auto chest : {"daily-1", "weekly-3"}) Tap(Chest(chest));
    EXPECT_EQ(TextAt("Notices/Messages"), "Already claimed!");
    EXPECT_EQ(gameState()->TotalCratesOpened, crates + 6);
    EXPECT_EQ(gameState()->Gems(), gems);
    // Opening chests spends no points: the balance is still the full sum.
    EXPECT_EQ(gameState()->DailyGoalPointBalance, most);

    BeAway(Day);
    Play(1);
    popupController()->HideAll();
    Tap(button);
    Tap(Chest("weekly-3"));
    EXPECT_EQ(gameState()->TotalCratesOpened, crates + 6);
}

TEST_F(GoalsTest, MidnightBeginsTheDayAnewAndMondayTheWeek) {
    BootInSecondShop();
    // A day and a half before Monday is noon on Saturday. The first EndADayInThePopup then ends
    // Saturday, with a day and a few seconds left of the week, and the second ends Sunday.
    BeAway(MainGameGoalManager::TimeSpanUntilWeeklyGoalReset() - 1.5 * Day);

    EndADayInThePopup();
    EXPECT_NEAR(MainGameGoalManager::TimeSpanUntilWeeklyGoalReset(), Day, 10);
    Play(10);
    ExpectANewDay("120");
    EXPECT_TRUE(TextAt(body + "Week/Timer").starts_with("Weekly goals reset in: 23:59:"));

    EndADayInThePopup();
    Play(10);
    using namespace std::chrono;
    EXPECT_EQ(weekday(floor<days>(TimeManager::NowDateTime())), Monday);
    ExpectANewDay("0");

    // Also on the same day of another week, and in the same week of another year.
    for (double away : {7 * Day, 364 * Day}) {
        EndADayInThePopup();
        // The popup was left shortly before midnight, and the 60 seconds taken off bring the
        // player back on the same weekday, a minute earlier in the day. After 7 days the weekday
        // alone would not show that time has passed; after 364 days, which are 52 whole weeks,
        // neither would the number of the week.
        Restart(away - 60);
        Play(2);
        popupController()->HideAll();
        Tap(button);
        ExpectANewDay("0");
    }
}

TEST_F(GoalsTest, WhatWasEarnedOnSundayIsCollectedOnMondayBeforeNewGoalsCome) {
    BootInSecondShop();
    // Noon on Sunday, so the restart a day later falls on Monday.
    BeAway(MainGameGoalManager::TimeSpanUntilWeeklyGoalReset() - Day / 2);
    Play(2);
    // Finishes a goal by hand. Its 12 points are not in the balances yet: they must still count
    // for Sunday's day and week when they are collected on Monday.
    GoalState& done = *Slots().front()->GoalState;
    done.HasHitTargetValue = true;
    done.GoalPointDrop = 12;
    gameState()->WeeklyGoalPointBalance = 100;
    Restart(Day);
    Play(2);
    popupController()->HideAll();
    Play(0.1);
    EXPECT_EQ(TextAt(button + "/Count"), "2") << "a goal and a chest";

    Tap(button);
    for (auto period : {"Today", "Week"})
        EXPECT_EQ(TextAt(body + period + "/Timer"), Language::Lookup("goals-waiting", ""));
    SavePicture("goals-waiting");
    Tap(*GoalRows().front()->CollectButton);
    OpenChest("daily-1");
    // Time for a reset that must not come yet, because the weekly chest is still full. The week
    // shows 100 + 12 = 112, and only after that chest is opened does everything start anew.
    Play(2);
    EXPECT_EQ(TextAt(body + "Week/Points"), "112");
    OpenChest("weekly-1");
    Play(2);
    ExpectANewDay("0");
}

TEST_F(GoalsTest, FullChestsWaitUntilTheirOwnerIsBackFromAFestival) {
    BootInSecondShop();
    TestShop::TravelTo(TestShop::JoinFestival("harvest"));
    Play(2);
    gameState()->DailyGoalPointBalance = 12;
    gameState()->WeeklyGoalPointBalance = 100;
    // A day later the festival still runs, and the 12 points must have outlasted midnight, since
    // the chests cannot be opened from there.
    Restart(Day);
    Play(2);
    EXPECT_TRUE(EventManager::IsCurrentLocationEvent());
    EXPECT_EQ(gameState()->DailyGoalPointBalance, 12);

    Restart(7 * Day);
    WaitUntil([] { return PopupEventEnd::Instance()->IsVisible(); });
    popupController()->HideAll();
    Play(2);
    Tap(button);
    for (auto chest : {"daily-1", "weekly-1"}) OpenChest(chest);
    Play(2);
    ExpectANewDay("0");
}

TEST_F(GoalsTest, GoButtonsLeadToWhereTheGoalIsDone) {
    BootInSecondShop();
    TestLeaderboards::JoinTournament();
    const std::pair<const char*, Ref<PopupBase>> ways[] = {{"daily-crate", PopupStore::Instance()},
                                                           {"daily-free-crate", PopupStore::Instance()},
                                                           {"daily-deal", PopupStore::Instance()},
                                                           {"daily-login", PopupDailyRewards::Instance()}};
    auto go = [&](const char* goalId) {
        popupController()->HideAll();
        // With a single slot the front row is sure to be the goal under test. Hiding the popups
        // first clears away what the previous goal led to.
        Slots().resize(1);
        Slots().front()->AssignGoal(gameSettingsManager()->FindDailyGoal(goalId));
        Tap(button);
        Tap(*GoalRows().front()->GoButtonRoot);
    };
    for (auto [goalId, popup] : ways) {
        go(goalId);
        EXPECT_TRUE(popup->IsVisible()) << goalId;
    }
    go("daily-milestone");
    EXPECT_FALSE(popupController()->IsPopupVisible());
    Play(1);
    EXPECT_TRUE(StationUnlockTooltip::Instance()->IsShowing()) << "there is no level to buy yet";
    auto& station = *LocationScene::Instance()->AllStations().front();
    // Set directly instead of bought, so the station has to be refreshed before it offers an
    // upgrade.
    station.productStationState()->Level = 1;
    station.RefreshAll();
    // The second press must work as well as the first, when the tooltip has already been shown.
    for (int time = 0; time < 2; ++time) {
        go("daily-milestone");
        Play(1);
        EXPECT_TRUE(StationUpgradeTooltip::Instance()->IsShowing());
    }
    // With no upgrade left in this shop, the same goal leads on to the next one.
    for (auto& each : LocationScene::Instance()->AllStations())
        each->productStationState()->Level = each->productStationState()->MaxLevel();
    go("daily-milestone");
    Play(1);
    EXPECT_TRUE(PopupNextLevel::Instance()->IsVisible());

    // Called without a row in the popup. The nullptr shows that this way needs nothing from its
    // second argument.
    MakeGoalProcessor(GoalTypes::EarnTournamentPoints, nullptr)->HandleGoPressed();
    EXPECT_TRUE(PopupTournamentRules::Instance()->IsVisible());
}

TEST_F(GoalsTest, ThereAreNoneInTheFirstShopAndNoButtonAtAFestival) {
    TestShop shop;
    Play(2);
    EXPECT_TRUE(Slots().empty());
    EXPECT_FALSE(IsActive(button));

    TestShop::TravelTo("1");
    Play(2);
    EXPECT_TRUE(IsActive(button));
    TestShop::TravelTo(TestShop::JoinFestival("harvest"));
    Play(2);
    EXPECT_FALSE(IsActive(button));
}

TEST_F(GoalsTest, AfterTheLastShopAllGoalsCanStillBeDoneAndFillTheDaysChests) {
    TestShop shop;
    TestShop::TravelTo(gameSettingsManager()->Settings().LevelSettings.back().LocationId);
    shop.BuyEverything();
    // One draw could pass by luck, so twenty sets of goals are drawn. None may ask for an upgrade,
    // as everything is bought, and each set must be worth at least 50 points, as five goals of 10
    // would be.
    for (int today = 0; today < 20; ++today) {
        MainGameGoalManager::Instance()->ResetDailyGoals();
        int points = 0;
        for (auto& slot : Slots()) {
            EXPECT_FALSE(slot->GoalState->GoalType().starts_with("UpgradeRow"));
            points += slot->GoalState->GoalPointDrop;
        }
        EXPECT_GE(points, 50);
    }
}
