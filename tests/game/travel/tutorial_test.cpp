/*
 * Plays through the tutorials from booted game states and checks what the player can and cannot
 * touch on the way. GuidedTest holds the player, the finger and the waiting helpers; its two
 * subclasses differ in how they boot, one as a new player and the other in the second shop with
 * the costume tutorial marked as done. A typical test waits for a highlight, acts on it or around
 * it, and lets game time pass with Play() before it looks, because highlights take time to close
 * in and to fade. Progress is read from the game state: step number, completion flags, cash.
 */
#include "engine/data/record.h"
#include "engine/draw/screen.h"
#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"
#include "game/app/popup_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/improvement_state.h"
#include "game/data/state/product_station_state.h"
#include "game/data/state/upgrade_state.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/popup_equipment.h"
#include "game/location/draggable_camera.h"
#include "game/location/location_scene.h"
#include "game/location/popup_upgrades.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/travel/popup_next_level.h"
#include "game/travel/popup_stash.h"
#include "game/travel/tutorial/tutorial_arrow_controller.h"
#include "game/travel/tutorial/tutorial_hiding.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/travel/tutorial/tutorial_manager.h"
#include "game/ui/hud/bottom_hud.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/reach.h"

namespace {

// The accessors look their object up at every call and keep nothing, so they can be used again
// after a Restart(). They dereference the result unchecked: the scene, the station or the camera
// asked for has to exist by then.
class GuidedTest : public GameTest {
protected:
    static GameState& Game() { return *GameAccess::gameState(); }
    static TutorialHighlightController& Highlight() { return *TutorialHighlightController::Instance(); }
    static StationController& Station(int id) { return *LocationScene::Instance()->FindStationById(id); }
    static Vec2 SpotOf(const StationController& station) { return station.TapSpot->Position().XY(); }
    static bool CanDragView() { return MainCamera()->Get<DraggableCamera>()->Enabled(); }

    static void WaitForHighlight() {
        // A goal is set while the hole around it is still wide. The extra second lets the hole
        // close, so that taps beside the goal are really outside it. A test that needs the wide
        // hole has to wait for the goal alone.
        WaitUntil([] { return Highlight().Goal().has_value(); }, 120);
        Play(1);
    }
    // By nothing but what is highlighted.
    void FollowUntil(const std::function<bool()>& holds, double longest) {
        // The condition is tested before each tap, so nothing is tapped when it holds already. The
        // deadline is fixed once, from the game time at the call; with a limit of 5 and half a
        // second played per round, about eleven rounds are the most there can be.
        for (double end = world().Frame().Now + longest; !holds(); Play(0.5)) {
            // An exception ends the whole test body. A fatal assertion in a helper would return
            // only from the helper, and the caller would go on in a state that was never reached.
            if (world().Frame().Now > end) throw std::runtime_error("the tutorial doesn't get there in time");
            player.FollowTutorial();
        }
    }

    Player player;
    Finger finger;
};

class TutorialTest : public GuidedTest {
protected:
    TutorialTest() { BootAsNewPlayer(); }
};

class LaterTutorialsTest : public GuidedTest {
protected:
    LaterTutorialsTest() {
        BootInSecondShop(true);
        // The flag is set in the booted game and followed by a restart, so that the game comes up
        // with the costume tutorial already done. Tests that want that tutorial clear the flag and
        // restart once more.
        Game().HasCompletedCostumeTutorial = true;
        Restart();
    }
};

}  // namespace

TEST_F(TutorialTest, WhoTapsOnlyWhatIsHighlightedServesACustomerWithinAMinute) {
    // The minute counts from the start of game time: what the boot has used up is taken off, so 3
    // seconds of booting would leave 57.
    FollowUntil([] { return Game().CurrentLocationState()->Cash() > 0; }, 60 - world().Frame().Now);
}

TEST_F(TutorialTest, OnlyTheHoleTakesTouches) {
    Play(0.2);
    finger.Tap(SpotOf(Station(1)));
    EXPECT_FALSE(StationUnlockTooltip::Instance()->IsShowing()) << "before the worker waits there";
    WaitForHighlight();
    // The view is remembered because the drag below begins on station 1, inside the hole. Even a
    // touch that is let through there must not move the camera.
    Vec3 view = MainCamera()->object().Position();
    finger.Tap(SpotOf(Station(2)));
    TapOver("HUD/Menu");
    EXPECT_FALSE(StationUnlockTooltip::Instance()->IsShowing());
    EXPECT_FALSE(PopupSettings::Instance()->IsVisible());
    finger.Drag(SpotOf(Station(1)), {0, -200});
    EXPECT_EQ(MainCamera()->object().Position(), view);
}

TEST_F(TutorialTest, WhoHasLookedAroundBeforeIsNotLockedIn) {
    screen().SetSize({1560, 720});
    Play(0.2);
    finger.Tap(SpotOf(Station(2)));
    ASSERT_TRUE(StationUnlockTooltip::Instance()->IsShowing()) << "with a price that he can't pay";
    // The camera is moved away from the stations, so the highlight has to bring its goal back into
    // view by itself.
    MainCamera()->object().SetPosition(Vec2{0, -500});
    WaitForHighlight();
    EXPECT_TRUE(MainView().World.Contains(*Highlight().Goal()));
    FollowUntil([] { return Game().TutorialStepNumber == 3; }, 5);

    WaitForHighlight();
    // Two very short touches in a row on the station must not spoil the step: following the
    // highlight still has to reach step 4 within five seconds.
    for (int tap = 0; tap < 2; ++tap) finger.Hold(SpotOf(Station(1)), 0.02);
    FollowUntil([] { return Game().TutorialStepNumber == 4; }, 5);
}

// While the hole closes in, it is large enough for the neighbours.
TEST_F(TutorialTest, ANeighbourThatIsTappedTooEarlyTakesNoTooltipAway) {
    auto& tooltip = *StationUnlockTooltip::Instance();
    Vec2 neighbour = SpotOf(Station(2)) - Vec2{60, 0};
    // WaitForHighlight() would not do here, since its extra second lets the hole close before the
    // early tap.
    WaitUntil([] { return Highlight().Goal().has_value(); }, 120);
    finger.Tap(neighbour);
    Play(1);
    finger.Tap(*Highlight().Goal());
    ASSERT_TRUE(tooltip.IsShowingFor(Station(1)));
    // The hole for the next goal starts wide again. Waiting until it covers the neighbour makes
    // sure that the touch gets through and could do harm, rather than being swallowed by the mask.
    WaitUntil([&] { return Highlight().IsPositionInsideMask(neighbour); }, 0.4);
    finger.Hold(neighbour, 0.02);
    EXPECT_TRUE(tooltip.IsShowingFor(Station(1)));
    FollowUntil([] { return Game().TutorialStepNumber == 3; }, 5);
}

TEST_F(TutorialTest, ItLeadsToTheFirstUpgradeThatHeCanPay) {
    auto balance = GameAccess::gameSettingsManager()->CurrentLocationBalanceSetting();
    // Rows 0 to 3 get a price out of reach and row 4 costs 1, so the tutorial has to pass over
    // four upgrades. The const_cast writes into the loaded settings themselves, which is where the
    // game reads its prices.
    for (size_t row = 0; row < 5; ++row)
        ASSERT_TRUE(FromJson(row < 4 ? R"({"cost": 1e12})" : R"({"cost": 1})",
                             const_cast<UpgradesSetting&>(*balance->Upgrades[row])));
    FollowUntil([] { return Game().TutorialStepNumber == 6; }, 120);
    EXPECT_TRUE(Game().CurrentLocationState()->FindUpgradeState(balance->Upgrades[4]->Key)->Unlocked);
}

TEST_F(TutorialTest, APopupThatComesBetweenCanBeClosed) {
    WaitForHighlight();
    PopupSettings::Instance()->Show();
    Tap("Popups/Settings Popup/Content/Frame/Close");
    // Closing the popup must leave the highlight in place, and the step must still be completable
    // afterwards.
    EXPECT_TRUE(TutorialHighlightController::IsShowing());
    FollowUntil([] { return Game().TutorialStepNumber == 3; }, 5);
}

TEST_F(TutorialTest, AStepWhoseGoalWasMetBeforeARestartLeavesNothingHeld) {
    Play(0.2);
    // The station is bought by a direct call, ahead of the highlight, so the step finds its goal
    // already met when the game comes up again.
    Station(1).BuyStationClicked();
    Restart();
    // Nothing is tapped in this wait: the tutorial has to move on to step 3 by itself.
    WaitUntil([] { return Game().TutorialStepNumber == 3; }, 1);
    EXPECT_FALSE(Station(1).IgnoreTouches);
}

TEST_F(TutorialTest, AStepThatEndsWithItsLocationLetsGo) {
    FollowUntil([] { return Game().TutorialStepNumber == 3; }, 60);
    EXPECT_TRUE(BottomHUD::Instance()->TutorialHideUpgradeBadge) << "though the first step is hidden";
    FollowUntil([] { return PopupUpgrades::Instance()->IsVisible(); }, 300);
    PopupUpgrades::Instance()->Hide();
    // While the step runs, Hide() leaves the popup open. This is the hold that the change of
    // location has to release, so the test is worthless if it isn't there to begin with.
    ASSERT_TRUE(PopupUpgrades::Instance()->IsVisible());

    // The two events are raised by hand, in the order of a real change, without any location being
    // loaded. The same Hide() that was refused above must then work, once the highlight has had
    // 0.6 to fade.
    GameEvents::Trigger_BeforeLocationChange();
    GameEvents::Trigger_LocationChanged();
    Play(0.6);
    PopupUpgrades::Instance()->Hide();
    EXPECT_FALSE(PopupUpgrades::Instance()->IsVisible());
    EXPECT_FALSE(TutorialHighlightController::IsShowing());
    EXPECT_TRUE(CanDragView());
}

TEST_F(TutorialTest, AHighlightThatFollowsAFadeStays) {
    WaitForHighlight();
    // Hide(false) fades out. The camera is free at once, but IsShowing() stays true for a while,
    // and the check after 0.3 proves that the Show() below falls into the middle of the fade.
    Highlight().Hide(false);
    EXPECT_TRUE(CanDragView());
    Play(0.3);
    EXPECT_TRUE(TutorialHighlightController::IsShowing());
    Highlight().Show(*Station(1).Outline, {});
    // A full second outlasts the old fade, so an ending of it that still switched the new
    // highlight off would be noticed.
    Play(1);
    EXPECT_TRUE(TutorialHighlightController::IsShowing());
    EXPECT_FALSE(CanDragView());
}

TEST_F(TutorialTest, ThePlayerIsFreeWhileTheHighlightedThingIsGone) {
    WaitForHighlight();
    // The order matters: the outline first goes away, which must free the camera, and then
    // returns, which must bring back both the highlight and the lock.
    for (bool isThere : {false, true}) {
        Station(1).Outline->SetActive(isThere);
        Play(0.1);
        EXPECT_EQ(TutorialHighlightController::IsShowing(), isThere);
        EXPECT_EQ(CanDragView(), !isThere);
    }
}

TEST_F(TutorialTest, SkippingItGivesEverythingBack) {
    Object& gems = At("HUD/Gems");
    Object& cash = At("HUD/Cash");
    Make("Hider").Add<TutorialHideElement>().ObjectToHide = &gems;
    auto& early = Make("Early").Add<TutorialHideElement>();
    early.ObjectToHide = &cash;
    // Only this element gets a number of stations. It may come back during the tutorial, while the
    // gems have to wait for the end.
    early.ShowWithStations = 3;
    WaitForHighlight();
    EXPECT_FALSE(gems.Active() || cash.Active());
    // Reaches the threshold of 3 exactly, without buying anything.
    Game().TotalTablesPurchased = 3;
    Play(0.1);
    EXPECT_TRUE(cash.Active());
    EXPECT_FALSE(gems.Active());
    EXPECT_TRUE(TutorialRoot::Instance()->IsAnyTutorialActive());
    TutorialManager::Instance()->SkipTutorial();
    Play(0.6);
    EXPECT_TRUE(gems.Active());
    EXPECT_FALSE(TutorialRoot::Instance()->IsAnyTutorialActive());
    EXPECT_FALSE(TutorialHighlightController::IsShowing());
    // A real tap on the bar shows that the buttons work again, which the flags checked above don't
    // prove.
    Tap("HUD/Bottom Bar/Upgrades");
    EXPECT_TRUE(PopupUpgrades::Instance()->IsVisible());
}

TEST_F(LaterTutorialsTest, NothingWaitsForTheSpeedBoost) {
    auto isSuggested = [] { return TutorialArrowController::Instance()->IsShowing(); };
    Play(0.1);
    EXPECT_TRUE(Game().HasCompletedTutorial);
    WaitUntil([] { return IsActive("HUD/Bottom Bar/Income Boost/Face"); });
    EXPECT_FALSE(isSuggested());
    // The two levels are what brings the arrow; until then the boost button is there without being
    // pointed at.
    Station(2).productStationState()->AddLevels(2);
    // The arrow has to come in the running game and once more after a restart, as long as the
    // suggestion hasn't been followed or skipped.
    for (bool isNewStart : {false, true}) {
        if (isNewStart) Restart();
        WaitUntil(isSuggested);
    }
    TutorialManager::Instance()->SkipTutorial();
    Restart();
    Play(1);
    EXPECT_FALSE(isSuggested());
}

TEST_F(LaterTutorialsTest, WhoMovesOnWithoutThemGetsTheirButtons) {
    Play(0.1);
    ASSERT_FALSE(IsActive("HUD/Bottom Bar/Stash/Face"));
    // A state for location "2" stands for a player who has moved on. At the next start the tips
    // tutorial must count as completed though it was never played, and its button must appear.
    Game().FindOrCreateLocationState("2");
    Restart();
    Play(0.1);
    EXPECT_TRUE(Game().HasCompletedCustomerTipsTutorial);
    EXPECT_TRUE(IsActive("HUD/Bottom Bar/Stash/Face"));
}

TEST_F(LaterTutorialsTest, WhoHasPressedAButtonBeforeCanPressItWhereItIsHighlighted) {
    auto popup = PopupNextLevel::Instance();
    auto icon = BottomHUD::Instance()->NextLevelButtonIcon;
    // The first round presses the button with no highlight, the second under one. The popup is
    // closed at the end of each round, so the second can't pass on what the first has opened.
    for (bool isLed : {false, true}) {
        if (isLed) Highlight().Show(*icon, {});
        Play(1);
        ASSERT_EQ(TutorialHighlightController::IsShowing(), isLed);
        ASSERT_FALSE(popup->IsVisible());
        finger.Tap(icon->object().rect().WorldBox().Centre());
        EXPECT_TRUE(popup->IsVisible()) << isLed;
        popup->Hide();
    }
}

TEST_F(LaterTutorialsTest, WhoCantPayTheFirstPlantIsNotLockedInTheStash) {
    auto plant = Game().FindOrCreateImprovementState("tips-1");
    plant->Level = 2;  // no longer the free one
    // Leaves no gems at all, so the plant can't be bought and the tutorial has to end without it.
    Game().DeductGems(Game().Gems());
    Station(1).BuyStationClicked();
    Station(1).productStationState()->AddLevels(14);
    FollowUntil([] { return Game().HasCompletedCustomerTipsTutorial; }, 120);
    Play(0.6);
    EXPECT_FALSE(plant->IsUnlocked);
    Tap("Popups/Stash Popup/Content/Frame/Close");
    EXPECT_FALSE(PopupStash::Instance()->IsVisible());
}

TEST_F(LaterTutorialsTest, ADoubleClickTakesTheFreePlantAndTheArrowLeadsOnWithoutBuyingAnything) {
    auto plant = Game().FindOrCreateImprovementState("tips-1");
    // With gems to spare, an unwanted purchase would succeed and show up in the balance. The
    // balance is read after the gift and compared at the end.
    Game().AddGems(1000, false);
    int gems = Game().Gems();
    Station(1).BuyStationClicked();
    Station(1).productStationState()->AddLevels(14);
    FollowUntil([] { return IsActive("Popups/Stash Popup/Content/Frame/Body/List/Details/Root"); }, 120);
    WaitForHighlight();
    // The goal is a point in the world, whereas the click needs a place on the screen.
    DoubleClickAt(MainCamera()->WorldToScreen(*Highlight().Goal()));
    EXPECT_TRUE(plant->IsUnlocked);
    Object& arrow = At("Popups/Stash Popup/Content/Frame/Body/List/Arrow/Look");
    DoubleClick(arrow);
    for (int more = 0; more < 4; ++more) DoubleClickAt(PixelOf(arrow));
    EXPECT_TRUE(Game().HasCompletedCustomerTipsTutorial);
    EXPECT_LT(PopupStash::Instance()->GetBelow<ScrollView>()->NormalizedY(), 0.2f);
    // Level 1 means that the second half of the double click didn't buy another level, and the
    // unchanged gems mean that the first one was free.
    EXPECT_EQ(plant->Level, 1);
    EXPECT_EQ(Game().Gems(), gems);
}

TEST_F(LaterTutorialsTest, WhoFiltersAwayTheHighlightedPieceCanLeaveAndIsLedAgain) {
    Game().HasCompletedCostumeTutorial = false;
    Restart();
    const std::string frame = "Popups/Gear Popup/Content/Frame/";
    // Which the hole leaves free while it closes in.
    auto filter = [&](const char* kind) {
        // The button is clicked directly rather than by a touch at its place, so the filter works
        // wherever the hole is at that moment.
        At(frame + "Body/Inventory/Filters/" + kind).Get<Button>()->Click();
    };
    WaitForHighlight();
    finger.Tap(*Highlight().Goal());
    filter("Clothes");
    Play(0.7);
    EXPECT_FALSE(TutorialHighlightController::IsShowing());
    // The highlighted piece is a hat: "Clothes" takes it off the list and this brings it back,
    // whereupon the highlight must find it again.
    filter("Hats");
    Play(0.1);
    EXPECT_TRUE(Highlight().Goal());
    filter("Clothes");
    Play(0.7);
    Tap(frame + "Close");
    EXPECT_FALSE(PopupEquipment::Instance()->IsVisible());
}

// As the end of a festival closes it.
TEST_F(LaterTutorialsTest, WhoseGearScreenIsClosedForHimIsNotLeftInTheDark) {
    Game().HasCompletedCostumeTutorial = false;
    EquipmentInventoryManager::AddItem("cap", RarityLevels::Common, 1);
    Restart();
    FollowUntil([] { return PopupEquipment::Instance()->IsVisible(); }, 10);
    ASSERT_TRUE(TutorialHighlightController::IsShowing());
    // Closes the popup past its own close button, so the tutorial gets no tap from which it could
    // learn of it.
    PopupController::Instance()->HideAll();
    Play(0.6);
    EXPECT_FALSE(TutorialHighlightController::IsShowing());
}
