/*
 * Runs the game with its cheat panel, presses the panel's buttons by their paths, and checks the
 * game's state, the texts on the panel and its messages. Each test begins by starting a game of
 * its own, in a first shop, the second one, a festival or as a new player. Many cheats take effect
 * over several frames, so the tests let time pass with Play or WaitUntil before they look at the
 * result.
 */
#include <gmock/gmock.h>

#include "engine/clock.h"
#include "engine/draw/atlases.h"
#include "engine/draw/graphics.h"
#include "engine/engine.h"
#include "engine/touch/input.h"
#include "engine/ui/button.h"
#include "game/app/test_group_manager.h"
#include "game/core/build_info_manager.h"
#include "game/core/coroutine_manager.h"
#include "game/core/time_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/goal_slot_state.h"
#include "game/data/state/goal_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/devtools/cheat_controller.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_begin.h"
#include "game/location/scene_art_manager.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/travel/tutorial/tutorial_manager.h"
#include "game/ui/hud/bottom_hud.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/devtools/tools_test.h"
#include "tests/support/test_shop.h"

using testing::HasSubstr;

namespace {

class CheatsTest : public ToolsTest {
protected:
    // Cash belongs to the current location, while gems and tokins are read from the game itself.
    static double Cash() { return Game().CurrentLocationState()->Cash(); }
    static const GameSettings& Settings() { return GameAccess::gameSettingsManager()->Settings(); }

    // Replaces what a field holds. Ten backspaces remove at most ten characters, so a longer text
    // would keep some of its own. The short Play between lets the game handle those keys before
    // the new text comes.
    static void Enter(const std::string& field, const std::string& text) {
        Press(field);
        for (int i = 0; i < 10; ++i) input().KeyDown(Key::Backspace);
        Play(0.04);
        input().Type(text);
        Play(0.04);
    }
};

}  // namespace

TEST_F(CheatsTest, TheToolsLayoutsReadWithoutAMistake) {
    Boot();
    EXPECT_TRUE(layouts().Template("FakeTouch"));
    // Comparing with an empty list, rather than counting, makes a failure print the mistakes
    // themselves.
    EXPECT_EQ(layouts().Mistakes(), std::vector<std::string>());
    EXPECT_TRUE(BuildInfoManager::DevelopmentMode());
}

// Goes through all buttons of the panel in one running game, so each has to work in the state that
// the ones before it left behind.
TEST_F(CheatsTest, EveryButtonCanBePressedInARunningShop) {
    BootInSecondShop();
    OpenPanel();
    SavePicture("cheats");
    int pressed = 0;
    for (Button* button : Cheat(".").AllBelow<Button>()) {
        // No controller is left after this button, which would end the round early, so it is
        // pressed last of all.
        if (button->object().Name() == "Hide Cheats") continue;
        // The name goes into every failure message of this round, which would not tell the button
        // otherwise.
        SCOPED_TRACE(button->object().Name());
        OpenPanel();
        Tap(button->object());
        // When a press has put the panel away, crates are being opened. The next button has to
        // wait until the tenth is done.
        if (!CheatController::Instance()->IsVisible()) {
            WaitUntil([] { return Message() == "Opened crate 10 of 10"; }, 60);
            Play(3);
        }
        // Whatever question or page the button opened is closed again, so that it doesn't stay
        // over the next one. Unload stands before Back, because Back leaves the page that Unload
        // is on.
        for (const char* way :
             {"Confirm/Cancel", "Test Groups/Page/Back", "Memory/Page/Unload", "Memory/Page/Back"})
            if (InPanel(way).ActiveInTree()) Tap(InPanel(way));
        Play(0.2);
        EXPECT_EQ(TakeErrors(), std::vector<std::string>());
        ++pressed;
    }
    // Without this, a panel in which no buttons are found would pass.
    EXPECT_GT(pressed, 30);
    SavePicture("cheats-end");
    Press("Switches/Hide Cheats");
    EXPECT_FALSE(CheatController::Instance());
}

TEST_F(CheatsTest, MoneyGrowsByMultiplesAndStaysInRange) {
    Boot();
    // The amounts below are exact, so the balances have to start from zero.
    Press("Money/Reset Currencies");
    for (const char* cheat : {"Add Cash", "Add Gems", "Add Tokins", "Add Goal Points"})
        Press(std::string("Money/") + cheat);
    EXPECT_EQ(Cash(), 510);
    EXPECT_EQ(Game().Gems(), 23);
    EXPECT_EQ(Game().Tokins(), 30);
    EXPECT_EQ(Game().DailyGoalPointBalance, 30);

    // The balance is 510.5 now, and Set Cash must replace it, not add to it: "1e3" is read as
    // 1000, and Add Cash makes that 51,000.
    Game().CurrentLocationState()->AddCash(0.5);
    Enter("Money/Cash", "1e3");
    Press("Money/Set Cash");
    Press("Money/Add Cash");
    EXPECT_EQ(Cash(), 51'000);
    // A text that is no number leaves the cash as it was.
    Enter("Money/Cash", "much");
    Press("Money/Set Cash");
    EXPECT_EQ(Cash(), 51'000);
    Enter("Money/Referrals", "7");
    Press("Money/Set Referrals");
    EXPECT_EQ(Game().TotalReferralCount, 7);

    // Thirty presses are enough to reach the upper limit. It is a billion, which a 32-bit int can
    // still hold.
    for (int i = 0; i < 30; ++i) Press("Money/Add Gems");
    EXPECT_EQ(Game().Gems(), 1'000'000'000);
    Press("Money/Reset Currencies");
    EXPECT_EQ(Cash() + Game().Gems() + Game().Tokins(), 0);
}

TEST_F(CheatsTest, ASkipMovesTimersButOnlyTheResetMovesTheClock) {
    Boot();
    OpenPanel();
    // The two dots leave the seconds open, since some time passes while the game starts.
    EXPECT_THAT(TextAt(Panel + std::string("Notes/Time")),
                testing::MatchesRegex("Tue, 01 Jan 12:00:.. UTC\n<size=60%>Time Skip: <i>None</i></size>"));
    TimerManager::SetTimeLeft("tea", 30'000);
    int sessions = Game().SessionCount;
    Press("Time/Skip 6 Hours");
    EXPECT_EQ(Message(), "Time Travel: +6h");
    // Six hours are 21,600 seconds, so 30,000 become 8,400. The tolerance of 5 covers the time
    // that the test itself takes.
    EXPECT_NEAR(TimerManager::GetTimeLeft("tea"), 8400, 5);
    EXPECT_EQ(Game().SessionCount, sessions + 1);
    // The timers have moved by six hours, but the game's time is still within a minute of the
    // start.
    EXPECT_LT(TimeManager::Time(), StartTime + 60);

    // This puts the tracked time a day ahead of the clock; the reset has to bring it back to the
    // clock's time.
    Game().TrackedTs += 86400;
    Press("Time/Reset Cooldowns");
    EXPECT_NEAR(Game().TrackedTs, Clock::UnixSeconds(), 1);
    EXPECT_EQ(TimerManager::GetTimeLeft("tea"), 0);
}

TEST_F(CheatsTest, CratesGearAndGoalsAreHandedOut) {
    BootInSecondShop();
    int crates = Game().TotalCratesOpened;
    Press("Things/10 Rare Crates");
    WaitUntil([] { return Message() == "Opened crate 10 of 10"; }, 60);
    EXPECT_EQ(Game().TotalCratesOpened, crates + 10);
    // The crates' own popup must be gone as well, not just the last message shown.
    EXPECT_FALSE(GameAccess::popupController()->IsPopupVisible());

    size_t owned = Game().EquipmentInventory.size();
    Press("Things/Epic Gear");
    // Each piece of gear in the settings comes once, except "Strain0". The difference is compared,
    // so gear that the player already had doesn't matter.
    EXPECT_EQ(Game().EquipmentInventory.size() - owned,
              size_t(std::ranges::count_if(Settings().Equipment,
                                           [](auto& gear) { return gear.Key != "Strain0"; })));
    EXPECT_EQ(Message(), "+1 Epic Of All Costumes");

    Press("Progress/Finish Goals");
    ASSERT_FALSE(Game().DailyGoalSlots.empty());
    // A slot without a goal has nothing to claim and is let through.
    for (auto& slot : Game().DailyGoalSlots) EXPECT_TRUE(!slot->IsAssigned() || slot->IsReadyToClaim());
}

// Ten crates of the festival bring exactly 10 gems each, 100 in all.
TEST_F(CheatsTest, AFestivalsCratesAreItsOwn) {
    TestShop shop("harvest");
    int gems = Game().Gems();
    Press("Things/10 Rare Crates");
    WaitUntil([] { return Message() == "Opened crate 10 of 10"; }, 60);
    EXPECT_EQ(Game().Gems(), gems + 10 * 10);
}

TEST_F(CheatsTest, ResetsUndoWhatWasReached) {
    BootInSecondShop();
    // The goals are finished first, so that the reset has something to undo.
    Press("Progress/Finish Goals");
    Game().WeeklyGoalPointBalance = 70;
    Press("Progress/Reset Goals");
    Play(2);
    EXPECT_EQ(Game().WeeklyGoalPointBalance, 0);
    ASSERT_FALSE(Game().DailyGoalSlots.empty());
    for (auto& slot : Game().DailyGoalSlots) EXPECT_FALSE(slot->IsReadyToClaim());

    Game().ReferralCrateIdsCollected = {"first"};
    Press("Progress/Reset Referral Crates");
    EXPECT_THAT(Game().ReferralCrateIdsCollected, testing::IsEmpty());
}

TEST_F(CheatsTest, EveryOfferOfTheHostIsClaimed) {
    BootInSecondShop();
    int claimed = Game().TotalAdOffersClaimed, gems = Game().Gems();
    Press("Things/All Host Offers");
    // One claim is expected for each offer in the settings. std::ssize gives a signed number, to
    // match the signed difference.
    EXPECT_EQ(Game().TotalAdOffersClaimed - claimed, std::ssize(Settings().AdOffers));
    EXPECT_GT(Game().Gems(), gems);
}

TEST_F(CheatsTest, ThePicturesOfClosedScreensAreUnloaded) {
    Boot();
    // The test draws, and the pictures' memory is what it measures, so it needs a surface even
    // without a window.
    ASSERT_TRUE(graphics().OpenOffScreen(320, 180));
    Tap("HUD/Bottom Bar/Store");
    Play(1);
    DrawWorld();
    GameAccess::popupController()->HideAll();
    Press("Inspect/Memory");
    DrawWorld();
    // The store is closed and the world has been drawn again, yet its pictures still take memory.
    // This also proves that there is something for Unload to free.
    EXPECT_GT(atlases().Bytes("store"), 0);
    Tap(InPanel("Memory/Page/Unload"));
    EXPECT_EQ(atlases().Bytes("store"), 0);
    graphics().Close();
}

TEST_F(CheatsTest, TheTutorialCanBeSkippedThroughItsHighlight) {
    BootAsNewPlayer();
    // The highlight must be showing before the press, or the test would not prove that the press
    // gets through it. The instance may not exist yet, so it is checked first.
    WaitUntil([] {
        return TutorialHighlightController::Instance() &&
               TutorialHighlightController::Instance()->IsShowing();
    });
    Press("Progress/Skip Tutorial");
    Play(3);
    EXPECT_TRUE(Game().HasCompletedTutorial);
    EXPECT_FALSE(TutorialHighlightController::Instance()->IsShowing());
}

TEST_F(CheatsTest, SkippingTheGearTutorialLeavesTheOtherOnes) {
    BootInSecondShop(true);
    WaitUntil(TutorialHighlightController::IsShowing, 60);
    // The flag is required to be set here, so that finding it cleared at the end is the work of
    // the skip.
    ASSERT_TRUE(BottomHUD::Instance()->TutorialIgnoreUpgradePress);
    Press("Progress/Skip Tutorial");
    Play(1);
    EXPECT_TRUE(Game().HasCompletedCostumeTutorial);
    EXPECT_FALSE(Game().HasCompletedCustomerTipsTutorial);
    // The tutorials' root stays active, because the one about customer tips is still to come.
    EXPECT_TRUE(TutorialRoot::Instance()->object().ActiveInTree());
    EXPECT_FALSE(TutorialHighlightController::IsShowing());
    EXPECT_FALSE(BottomHUD::Instance()->TutorialIgnoreUpgradePress);
}

TEST_F(CheatsTest, AfterAResetANewGameRunsAlsoAfterARestart) {
    BootInSecondShop();
    std::string player = Game().PlayerID();
    Press("Progress/Reset Game");
    Tap(InPanel("Confirm/Reset"));
    // The scene is made anew after the reset, and there may be no manager for a while, hence the
    // check for null.
    WaitUntil([] { return SceneArtManager::Instance() && SceneArtManager::Instance()->HasInitialized(); });
    EXPECT_EQ(Game().CurrentLocationId, "0");
    EXPECT_TRUE(CheatController::Instance());
    Play(2);
    Restart();
    EXPECT_EQ(Game().CurrentLocationId, "0");
    // A different player after the restart shows that the old game didn't come back from disk.
    EXPECT_NE(Game().PlayerID(), player);
}

TEST_F(CheatsTest, EventsAreResetAtHome) {
    TestShop shop("harvest");
    // The id is noted now, because the reset takes the player to another location.
    std::string event = Game().CurrentLocationId;
    Press("Progress/Reset Events");
    WaitUntil([] { return !EventManager::IsCurrentLocationEvent(); });
    Play(10);
    // The event has left traces in three places: its location, its own state and its tournament.
    // All of them have to go.
    EXPECT_FALSE(Game().FindLocationState(event));
    EXPECT_FALSE(Game().FindEventState(event));
    EXPECT_FALSE(Game().AllTournamentState.contains(event));
}

TEST_F(CheatsTest, ABalanceCanBeTriedAsAnEventOfItsOwn) {
    BootInSecondShop();
    CoroutineManager::Spawn(CheatController::WaitAndLoadEvent("frost"));
    WaitUntil([] { return PopupEventBegin::Instance()->IsVisible(); });
    Play(2);
    SavePicture("test-event");
    auto event = PopupEventBegin::Instance()->EventSetting;
    // The end of the key is left open; its beginning names the balance that is tried.
    EXPECT_THAT(event->Key, testing::StartsWith("event_test_frost_"));
    EXPECT_EQ(event->LocationSkinId(), "frost");
    EXPECT_EQ(event->EventRequiredLocationUnlocked(), "2");
}

TEST_F(CheatsTest, SwitchesTellTheirState) {
    Boot();
    // Presses a switch and reads a label afterwards, which is on the button itself or among the
    // notes.
    auto pressAndRead = [](const std::string& cheat, const std::string& label) {
        Press("Switches/" + cheat);
        return TextAt(Panel + label);
    };
    EXPECT_EQ(pressAndRead("Quality", "List/Rows/Switches/Quality"), "Auto-detect Quality:\nOff");
    // The -1 is what a missing key reads as here, so another number means that an override has
    // been stored.
    EXPECT_NE(outside.preferences.GetInt("QualityOverride", -1), -1);
    EXPECT_EQ(pressAndRead("Quality", "List/Rows/Switches/Quality"), "Auto-detect Quality:\nOn");
    EXPECT_THAT(pressAndRead("Config Group", "Notes/Config"), HasSubstr(">dev</color>\nVersion: ..."));
    EXPECT_THAT(pressAndRead("Config Group", "Notes/Config"), HasSubstr(">default</color>"));
}

TEST_F(CheatsTest, TestGroupsAreJoinedAndLeftByHand) {
    Boot();
    // The game reads these same settings, so the groups are added in place, past the const. They
    // are cleared at the end of the test.
    auto& tests = const_cast<GameSettings&>(Settings()).TestGroups;
    for (const char* id : {"host_cooldown", "event_room3", "long_over"}) {
        tests.emplace_back().TestId = id;
        // The size already counts the new group: at 1 and 2 the end lies a day ahead, at 3 it was
        // a second before the start.
        tests.back().EndTimestamp = StartTime + (tests.size() < 3 ? 86400 : -1);
    }
    Press("Switches/Test Groups");
    Tap(InPanel("Test Groups/Page/Available/List/Rows/event_room3/Buttons/Add Button"));
    EXPECT_TRUE(TestGroupManager::IsInGroup("event_room3"));
    SavePicture("test-groups");

    std::string joined = Panel + std::string("Test Groups/Page/Joined/List/Rows");
    EXPECT_EQ(TextAt(joined), "event_room3 <color=green>(live)</color>");
    Tap(joined + "/event_room3/Buttons/Remove Button");
    EXPECT_FALSE(TestGroupManager::IsInGroup("event_room3"));
    EXPECT_EQ(At(joined).ChildCount(), 0);

    // This is "event_room3", which the player has just left by hand. Odds of 100 leave nothing to
    // chance, so he is in it again unless the redraw keeps his old lot.
    tests[1].Odds = 100;
    Tap(InPanel("Test Groups/Page/Back"));
    Press("Switches/Redraw Test Groups");
    EXPECT_TRUE(TestGroupManager::IsInGroup("event_room3")) << "the lot that he had is forgotten";
    tests.clear();
}
