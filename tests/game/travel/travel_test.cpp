/*
 * Sends the player between shops, cities and events and checks where he ends up, what is paid and
 * saved, and which popups greet him. Tests start a journey through the buttons or the travel
 * manager, then play time until the manager has finished and its screen has closed. Many first
 * change one piece of the shipped configuration, which is kept in the preferences and read again
 * on reload. Shops are "0" and "1"; events have ids of their own, and the shop left for an event
 * stays in the game state.
 */
#include <gmock/gmock.h>

#include "engine/data/text.h"
#include "engine/draw/particle_system.h"
#include "engine/text/text_renderer.h"
#include "game/boot/preloader_scene.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/events/event_manager.h"
#include "game/location/location_skin_manager.h"
#include "game/location/popup_idle_income.h"
#include "game/people/customer_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/travel/popup_content_end.h"
#include "game/travel/popup_location_loading.h"
#include "game/travel/popup_next_level.h"
#include "game/travel/popup_open_location.h"
#include "game/travel/popup_travel_loading.h"
#include "game/travel/travel_manager.h"
#include "game/ui/overlay_message.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

namespace {

constexpr double night = 8 * 3600;
const std::string nextShop = "HUD/Bottom Bar/Season Progress";
const std::string expand = "Popups/Next Shop Popup/Content/Frame/Body/Expand";
const std::string skip = "Popups/Travel Popup/Content/Picture/Skip";

template <class Popup>
bool Shows() {
    return Popup::Instance()->IsVisible();
}

class TravelTest : public GameTest, protected GameAccess {
protected:
    TravelTest() { Configure(); }
    // Drops the changed configuration, so that the next test does not inherit it.
    ~TravelTest() override { GameConfigData::RemoveFromCache(); }

    // For the next start: the configuration as it is shipped, but for one piece of its text.
    void Configure(const std::string& from = "", const std::string& to = "") {
        std::string text = *outside.texts.Load("Config/LocalGameConfig");
        // Without this check a piece that is no longer in the configuration would leave it
        // unchanged, and the test would prove nothing. The empty default is found in any text.
        ASSERT_NE(text.find(from), text.npos) << from;
        outside.preferences.SetText("ConfigData", from.empty() ? text : Replaced(text, from, to));
        GameConfigData::Reload();
    }
    // The old game is ended before the configuration changes, so only the new start meets the
    // change.
    void StartAgainWith(const std::string& from, const std::string& to) {
        world().Quit();
        EndGame();
        Configure(from, to);
        StartGame();
    }

    static std::string Here() { return gameState()->CurrentLocationId; }
    // Waits for both, since the journey and the closing of its screen need not end together.
    static void WaitForTheEnd() {
        WaitUntil([] { return !TravelManager::Instance()->IsTraveling() && !Shows<PopupTravelLoading>(); });
    }
    static void Travel(const std::string& locationId) {
        TravelManager::Instance()->TravelTo(locationId, false);
        WaitForTheEnd();
    }
    // Empty when there is no message, so a test can compare it without asking first.
    static std::string Message() {
        auto message = world().Find<OverlayMessage>();
        return message ? message->Message->text() : "";
    }
    int Sent(const std::string& event) {
        return int(std::ranges::count(outside.recorder.Entries(), event, &Recorder::Entry::name));
    }
};

}  // namespace

TEST_F(TravelTest, ACompleteShopIsLeftForTheNextWithItsCrateTheNewCityAndTheWelcome) {
    TestShop shop;
    shop.BuyEverything();
    // Takes one level from a complete shop: the progress falls to 99% and the button must not
    // start a journey.
    --shop.Location().FindProductStationStateByStationId(1)->Level;
    Tap(nextShop);
    Play(0.5);
    TapOver(expand);
    EXPECT_EQ(TextAt("Popups/Next Shop Popup/Content/Frame/Body/Way/Progress"), "99%");
    EXPECT_FALSE(TravelManager::Instance()->IsTraveling());

    ++shop.Location().FindProductStationStateByStationId(1)->Level;
    PopupNextLevel::Instance()->Show();
    Tap(expand);
    Play(1.5);
    // The travel screen must survive this, as the sign is read right after it.
    popupController()->HideAll();
    EXPECT_EQ(TextAt("Popups/Travel Popup/Content/Picture/Sign"), "Traveling to\nPalm Bay");
    // The next shop gets its state only on arrival, and the old one loses its own by then.
    EXPECT_FALSE(gameState()->FindLocationState("1"));
    WaitForTheEnd();
    EXPECT_EQ(Here(), "1");
    EXPECT_EQ(gameState()->PreviousLocationId, "0");
    EXPECT_FALSE(gameState()->FindLocationState("0"));
    EXPECT_GT(Sent("location_end_reward"), 0);

    while (!PopupCrateOpen::Instance()->CrateDropRoot->Active()) {
        // Leaves the loop if the crate closes too early; otherwise the condition might never be
        // met. The new city has to wait until the crate is done.
        ASSERT_TRUE(Shows<PopupCrateOpen>());
        ASSERT_FALSE(Shows<PopupOpenNewCity>());
        PopupCrateOpen::Instance()->OnPlayerTap();
        Play(0.5);
    }
    EXPECT_FALSE(Shows<PopupOpenNewCity>());
    // The popups follow in a fixed order: crate, new city, welcome. Each has to be closed before
    // the next is shown.
    PopupCrateOpen::Instance()->HideCratePopup();
    Play(1);
    SavePicture("new-city");
    EXPECT_FALSE(Shows<PopupOpenLocation>());
    Tap("Popups/New City Popup/Content/Frame/Body/Ok");

    // Clears those who are already there, so that the empty list below proves that nobody came in
    // while the welcome was open.
    CustomerManager::Instance()->CustomerRoot->DestroyChildren();
    shop.Unlock(1);
    Play(20);
    SavePicture("welcome");
    EXPECT_EQ(TextAt("Popups/Welcome Popup/Content/Frame/Title"), "Sweet Leaf Bakery");
    EXPECT_GT(Sent("location_start"), 0);
    EXPECT_TRUE(CustomerManager::Instance()->AllCustomers().empty());
    Tap("Popups/Welcome Popup/Content/Frame/Body/Ok");
    Play(1.5);
    SavePicture("confetti");
    EXPECT_TRUE(IsActive("Popups/Welcome Popup/Confetti"));
    // Long enough for the confetti to end and for customers to come again.
    Play(10);
    EXPECT_FALSE(IsActive("Popups/Welcome Popup/Confetti"));
    EXPECT_FALSE(CustomerManager::Instance()->AllCustomers().empty());
}

TEST_F(TravelTest, TheNextShopIsNeverSavedWithoutTheCrateForTheLast) {
    TestShop shop;
    std::string savedBefore;
    // Looks at the saved game at the very moment the crate pays its gems. If shop "1" were already
    // saved there, a game cut off now would have lost the crate.
    GameEvents::OnGemsAdded.Add(&world().Scene(), [&](int) {
        savedBefore = outside.preferences.GetText(GameStateSaveManager::GameDataPrefsKey);
    });
    int gems = gameState()->Gems();
    Travel("1");
    // Also shows that the gems came in; without them the handler would not run and the empty text
    // would pass the check below.
    EXPECT_GT(gameState()->Gems(), gems);
    EXPECT_THAT(savedBefore, testing::Not(testing::HasSubstr(R"("clid":"1")")));
}

TEST_F(TravelTest, AJourneyWithinTheCityHasNoScreenAndIsSavedAtOnce) {
    // Puts both shops into one city, so there is no new city to travel to.
    Configure("city-2", "city-1");
    TestShop shop;
    TravelManager::Instance()->TravelTo("1", true);
    WaitUntil([] { return Here() == "1"; }, 0.2);
    EXPECT_FALSE(Shows<PopupTravelLoading>());
    // Only a tenth of a second passes before the game ends, so the arrival has to be saved by
    // then.
    Play(0.1);
    EndGame();
    Boot();
    Play(0.1);
    EXPECT_EQ(Here(), "1");
    EXPECT_TRUE(Shows<PopupOpenLocation>());
    // The welcome was shown by the last start and must not come twice.
    Restart();
    Play(0.1);
    EXPECT_FALSE(Shows<PopupOpenLocation>());
}

TEST_F(TravelTest, ANewGameIsNotGreetedButAnArrivalThatWasCutShortIs) {
    TestShop shop;
    Play(0.1);
    EXPECT_FALSE(popupController()->IsPopupVisible());
    Travel("1");
    // Starts anew before the greeting was answered, so it has to be made up for: first the new
    // city, then the welcome.
    Restart();
    Tap("Popups/New City Popup/Content/Frame/Body/Ok");
    EXPECT_TRUE(Shows<PopupOpenLocation>());
    Restart();
    Play(0.1);
    EXPECT_FALSE(popupController()->IsPopupVisible());
}

TEST_F(TravelTest, ToAnEventAndBackTheShopIsAsItWasLeftAndWhatItEarnedIsPaidOnce) {
    TestShop shop;
    std::string event = TestShop::JoinFestival("harvest");
    shop.Buy(0.5);
    Play(120);
    Travel(event);
    ASSERT_EQ(Here(), event);
    // Keeps the figures from the departure, to compare them with the shop after the return.
    GrowLocationState left = *gameState()->FindLocationState("0");
    int levels = left.FindProductStationStateByStationId(1)->Level;
    EXPECT_FALSE(Shows<PopupCrateOpen>());
    Play(0.5);
    SavePicture("welcome-event");
    EXPECT_EQ(TextAt("Popups/Welcome Popup/Content/Frame/Title"), "Harvest Market");
    EXPECT_FALSE(IsActive(nextShop));
    // Asking for the next shop at an event must do nothing, just as its button is hidden there.
    PopupNextLevel::Instance()->Show();
    EXPECT_FALSE(Shows<PopupNextLevel>());

    Restart(night);
    Play(1);
    popupController()->HideAll();
    Tap("HUD/Event/Return");
    Play(1);
    // The picture is turned round for the way home and is back to normal once the screen has
    // closed.
    EXPECT_TRUE(PopupTravelLoading::Instance()->IsFlipped());
    Tap(skip);
    WaitUntil([] { return Here() == "0"; }, 0.2);
    // The growth of the lifetime earnings is the measure for the rest: cash and the popup must
    // both show this sum. Paid twice, the cash would be higher by another whole amount.
    double earned = shop.Location().LifeTimeEarning - left.LifeTimeEarning;
    EXPECT_GT(earned, 1000);
    // The tolerance grows with the sum, one part in a million, because large doubles can't be
    // compared to a fixed fraction.
    EXPECT_NEAR(shop.Location().Cash(), left.Cash() + earned, 1e-6 * earned);
    EXPECT_NEAR(PopupIdleIncome::Instance()->TimeAwayIncome(), earned, 1e-6 * earned);
    EXPECT_EQ(shop.Location().UncollectedCash, 0);
    EXPECT_EQ(shop.Location().FindProductStationStateByStationId(1)->Level, levels);
    EXPECT_TRUE(gameState()->FindLocationState(event));
    WaitForTheEnd();
    EXPECT_TRUE(Shows<PopupIdleIncome>());
    EXPECT_FALSE(PopupTravelLoading::Instance()->IsFlipped());
    EXPECT_TRUE(IsActive(nextShop));
}

TEST_F(TravelTest, WithoutItsSkinOrItsBalanceTheNextShopStaysLockedAndTheOldOneSellsOn) {
    // Three ways to fail: a skin that does not exist, a balance set that does not exist, and an
    // existing set without the entry asked for.
    for (auto [from, to] :
         {std::pair{"\"loc1\"", "\"lost\""}, {"shelf.1", "lost.1"}, {"shelf.1", "shelf.9"}}) {
        SCOPED_TRACE(to);
        // The game of the pass before is ended before its configuration is replaced.
        EndGame();
        Configure(from, to);
        TestShop shop;
        shop.Unlock(1);
        Travel("1");
        SavePicture("travel-error");
        EXPECT_EQ(Message(), "There was a problem traveling to Sweet Leaf Bakery.  Try again later.");
        EXPECT_EQ(Here(), "0");
        EXPECT_EQ(GameStateQuery::HighestUnlockedLocation(), "0");
        double cash = shop.Location().Cash();
        // Rising cash shows that the old shop still sells after the failed journey.
        WaitUntil([&] { return shop.Location().Cash() > cash; });
        // Takes the errors out, so that expected ones don't count against the test, and allows
        // only those about the lost balance set.
        for (const std::string& error : TakeErrors())
            EXPECT_TRUE(error.ends_with("Balance-Sets/lost")) << error;
    }
}

TEST_F(TravelTest, AFestivalThatEndsWithNoWayHomeTriesItOnceAMinute) {
    TestShop shop;
    Travel(TestShop::JoinFestival("harvest"));
    // Changed after the arrival, so the player is at the festival when the way back to shop "0" is
    // lost.
    Configure("counter.0", "lost.0");
    // Away for just the time that is left, so the festival is over on return.
    BeAway(double(EventManager::CurrentLocationEventState()->TimeRemaining()));
    int journeys = 0;
    for (int seconds = 0; seconds < 110; ++seconds) {
        bool showed = Shows<PopupTravelLoading>();
        Play(1);
        // Counts only the seconds in which the screen appears, not those in which it stays. One
        // try a minute gives two within 110 seconds; a third would need about 120.
        journeys += Shows<PopupTravelLoading>() && !showed;
    }
    EXPECT_EQ(journeys, 2);
    Configure();
    // With the balance back, the next try, at most a minute away, must succeed.
    WaitUntil([] { return Here() == "0"; }, 60);
    TakeErrors();
}

TEST_F(TravelTest, WhoArrivesAtAFestivalThatHasJustEndedIsBroughtHome) {
    TestShop shop;
    std::string event = TestShop::JoinFestival("harvest");
    TravelManager::Instance()->TravelTo(event, false);
    Play(2);
    // The festival ends while the player is still on his way. He arrives all the same and is then
    // sent back.
    BeAway(double(gameState()->FindEventState(event)->TimeRemaining()));
    WaitUntil([&] { return Here() == event; });
    WaitForTheEnd();
    EXPECT_EQ(Here(), "0");
}

// The lid is shut on the way.
TEST_F(TravelTest, ANightOnTheWayIsNoDelayAndIsShownWhereItWasEarned) {
    TestShop shop;
    shop.Buy(0.5);
    Play(120);
    std::string event = TestShop::JoinFestival("harvest");
    popupController()->HideAll();
    // Holds the total at departure for now; further down it becomes the difference, which is what
    // the shop earned meanwhile.
    double earned = shop.Location().LifeTimeEarning;
    TravelManager::Instance()->TravelTo(event, true);
    Play(2);
    BeAway(night);
    EXPECT_FALSE(Shows<PopupIdleIncome>());
    WaitForTheEnd();
    // Eight hours have passed on the way, yet the journey must not be reported as taking too long.
    EXPECT_EQ(Message(), "");
    EXPECT_EQ(Here(), event);
    // The night was earned in shop "0", so the event shows nothing and the popup waits for the
    // return.
    EXPECT_FALSE(Shows<PopupIdleIncome>());

    Travel("0");
    Play(0.1);
    EXPECT_TRUE(Shows<PopupIdleIncome>());
    EXPECT_GT(earned = shop.Location().LifeTimeEarning - earned, 1000);
    // Less strict than one part in a million, as the difference can also hold sales from the
    // seconds around the night.
    EXPECT_NEAR(PopupIdleIncome::Instance()->TimeAwayIncome(), earned, 1e-3 * earned);
}

TEST_F(TravelTest, AWatchedJourneyThatTakesTooLongSaysSoAndStillArrives) {
    // Sets the limit to 1 and moves the old number to a key of its own: "limit":20 would become
    // "limit":1,"usual":20. The text stays valid JSON whatever the number was.
    Configure("\"maxWaitTravelLocations\":", "\"maxWaitTravelLocations\":1,\"usual\":");
    TestShop shop;
    TravelManager::Instance()->TravelTo("1", true);
    WaitUntil([] { return Message().starts_with("There was a problem downloading"); }, 3);
    // The message is only a notice; the journey goes on behind it and ends in shop "1".
    WaitForTheEnd();
    EXPECT_EQ(Here(), "1");
}

// Skipped at once, begun anew on the way, and begun anew while the last screen is still closing.
TEST_F(TravelTest, HoweverJourneysFollowEachOtherTheLastOneCountsAndItsScreenCloses) {
    TestShop shop;
    std::string event = TestShop::JoinFestival("harvest");
    TravelManager::Instance()->TravelTo("1", false);
    Play(3.2);
    // Replaces the journey to shop "1" before it arrives. That shop must never get a state.
    TravelManager::Instance()->TravelTo(event, false);
    WaitUntil([&] { return Here() == event; }, 4);
    EXPECT_FALSE(gameState()->FindLocationState("1"));
    // The first pass starts while the screen of the last journey is still closing, the second
    // interrupts the first. Both times the screen must show the way home.
    for (int i = 0; i < 2; ++i) {
        TravelManager::Instance()->TravelTo("0", false);
        Play(0.1);
        EXPECT_TRUE(PopupTravelLoading::Instance()->IsFlipped());
    }
    Tap(skip);
    // Time for the arrival and for the screen to close; a close left over from an earlier journey
    // must not keep it open.
    Play(0.7);
    EXPECT_EQ(Here(), "0");
    EXPECT_FALSE(Shows<PopupTravelLoading>());
}

TEST_F(TravelTest, AStartAtAnEventThatIsLostOrHasNoArtBringsThePlayerHome) {
    TestShop shop;
    std::string event = TestShop::JoinFestival("harvest");
    // The first loss renames the event itself, the second only the skin it asks for.
    const std::pair<std::string, std::string> losses[] = {{'"' + event + '"', "\"event_other\""},
                                                          {"\"ls\":\"harvest\"", "\"ls\":\"lost\""}};
    for (auto& [from, to] : losses) {
        SCOPED_TRACE(to);
        Travel(event);
        ASSERT_EQ(Here(), event);
        double cash = gameState()->FindLocationState("0")->Cash();
        // A sum added while the player is away marks the saved shop: he must come home to this
        // state and not to a fresh one.
        gameState()->FindLocationState("0")->AddCash(500);
        StartAgainWith(from, to);
        WaitUntil([] { return world().SceneIndex() == 1; });
        Play(1);
        EXPECT_EQ(Here(), "0");
        EXPECT_TRUE(IsActive("Game/Location/Leaf & Jar"));
        EXPECT_EQ(shop.Location().Cash(), cash + 500);
        // What belongs to the event is kept although it can't be entered, so nothing is lost if it
        // comes back.
        EXPECT_TRUE(gameState()->FindLocationState(event));
        EXPECT_TRUE(gameState()->FindEventState(event));
        // Restores the configuration, because the next pass has to travel to the event again.
        Configure();
        Restart();
    }
}

TEST_F(TravelTest, AStartWithABalanceSetThatNobodyHasWaitsForRetry) {
    TestShop shop;
    // An odd sum that shows at the end whether the saved shop came through the failed start.
    shop.Location()._SetCash(1234);
    StartAgainWith("counter.0", "late.0");
    WaitUntil([] { return PreloaderScene::Instance() && PreloaderScene::Instance()->ErrorRoot->Active(); });
    TakeErrors();
    // Supplies the missing set under the name the configuration now asks for, so that Retry finds
    // it.
    outside.preferences.SetText("balanceSet_late", *outside.texts.Load("Balance-Sets/counter"));
    Tap("Loading Screen/Error/Panel/Buttons/Retry");
    WaitUntil([] { return world().SceneIndex() == 1; });
    EXPECT_EQ(shop.Location().Cash(), 1234);
}

TEST_F(TravelTest, AfterTheLastShopThereIsNoNextOne) {
    // Renames shop "1", so that nothing follows "0" and the button opens the end of the content
    // instead.
    Configure(R"("id":"1","n")", R"("id":"9","n")");
    Boot();
    Tap(nextShop);
    EXPECT_TRUE(Shows<PopupContentEnd>());
    EXPECT_FALSE(Shows<PopupNextLevel>());
}

TEST_F(TravelTest, TheLastShopCallsThePlayerUntilHeWasToldThatItIsTheLast) {
    const std::string badge = nextShop + "/Face/Badge";
    Configure(R"("id":"1","n")", R"("id":"9","n")");
    TestShop shop;
    EXPECT_FALSE(IsActive(badge));
    shop.BuyEverything();
    // The badge is looked at again when a station is upgraded, so the event is sent by hand after
    // everything was bought.
    GameEvents::Trigger_OnStationUpgraded();
    EXPECT_TRUE(IsActive(badge));
    EXPECT_TRUE(At(nextShop + "/Face/Burst").Get<ParticleSystem>()->IsPlaying());
    Tap(nextShop);
    EXPECT_FALSE(IsActive(badge));
    // That the player was told has to outlast a restart, or the badge would call him again each
    // time.
    Restart();
    Play(1);
    EXPECT_FALSE(IsActive(badge));
}

TEST_F(TravelTest, TheLoadingScreenEndsOnlyByItsFadeOut) {
    Boot();
    PopupLocationLoading& screen = *PopupLocationLoading::Instance();
    screen.Show();
    screen.SetProgressBarProgress(0);
    // The bar never looks empty: a progress of 0 is shown as 0.05.
    EXPECT_FLOAT_EQ(screen.ProgressBarProgress(), 0.05f);
    // Must not close this screen; it is still visible below after the fade has begun.
    popupController()->HideAll();
    screen.FadeOut();
    Play(0.3);
    // A second call must not start the fade over. It ends between 0.3 and 0.5 seconds after the
    // first call; begun anew here, it would still be running at the last check.
    screen.FadeOut();
    EXPECT_TRUE(screen.IsVisible());
    Play(0.2);
    EXPECT_FALSE(screen.IsVisible());
}

TEST_F(TravelTest, SkinsAreLoadedByEventOrByNameAndOnlyADownloadIsReported) {
    TestShop shop;
    // An event id, the name of a skin, and a name that has none.
    for (auto [id, isThere] :
         {std::pair{TestShop::JoinFestival("harvest"), true}, {"loc2", true}, {"lost", false}}) {
        AddressableLoadProgressReport report;
        locationSkinManager()->LoadForNextLocation(id, [&](auto latest) { report = latest; });
        // The callback writes into the report of this pass, so the pass waits for the load to
        // finish before that variable goes away.
        WaitUntil([&] { return !report.StillLoading(); }, 0.1);
        EXPECT_EQ(report.LoadSuccess(), isThere) << id;
    }
    Travel("1");
    // Skins that are already there are no download. The report made up below, with a single byte,
    // is enough to count as one.
    EXPECT_EQ(Sent("location_download"), 0);
    TravelManager::Instance()->SendLoadLocationAnalytics("1", {.Completed = true, .DownloadSizeBytes = 1});
    EXPECT_GT(Sent("location_download"), 0);
}
