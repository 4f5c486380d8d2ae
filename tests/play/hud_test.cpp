/*
 * Plays the game through its heads-up display and checks what the player sees and reaches there:
 * buttons, alerts, badges, the quiet during the tutorial and the pictures kept in memory. HudTest
 * holds the shared steps, and FullHudTest adds a richly equipped player, run once for each screen
 * shape. The tests change the state, restart or play on, let popups settle and then compare.
 * Settling matters because an open popup stands in the way of the next tap and holds back what
 * waits for a free screen.
 */
#include <gmock/gmock.h>

#include "engine/draw/atlases.h"
#include "engine/draw/graphics.h"
#include "engine/draw/screen.h"
#include "engine/engine.h"
#include "engine/ui/button.h"
#include "game/account/popup_email.h"
#include "game/account/popup_rewarded_crates.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/hud_alert_setting.h"
#include "game/data/state/event_state.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_begin.h"
#include "game/events/popup_event_end.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/tournament_event_manager.h"
#include "game/travel/travel_manager.h"
#include "game/travel/tutorial/tutorial_manager.h"
#include "game/ui/hud/hud_alert_controller.h"
#include "game/ui/hud/hud_alert_icon.h"
#include "game/ui/hud/hud_badges.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/reach.h"
#include "tests/support/test_leaderboards.h"
#include "tests/support/test_shop.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;
using testing::Not;

constexpr double day = 86400;

class HudTest : public GameTest, public GameAccess {
protected:
    // Until the screen has been free for a while.
    static void Settle() {
        // Hiding once may not do, since closing one popup can let the next one open. Each round
        // closes what is there and leaves a second for a follower, so the whole takes three
        // seconds of play.
        for (int second = 0; second < 3; ++second) {
            popupController()->HideAll();
            Play(1);
        }
    }
    // So many that all alerts which wait for it are due.
    static void OpenManyStations() {
        const DefaultSettings& rules = gameSettingsManager()->Defaults();
        // The larger of the two thresholds meets both: with 10 and 25 the count becomes 25. Only
        // the counter moves; no station is bought.
        gameState()->TotalTablesPurchased = std::max(rules.AddFriendAlertPlotNumber, rules.EmailPlotCount);
    }
    static std::vector<std::string> Alerts() { return HUDAlertController::Instance()->VisibleAlertTypes; }
    // Of those that wait, the most urgent first, as many as may show at once.
    static void ExpectAlertsFrom(std::vector<std::string> waiting) {
        size_t most = size_t(gameSettingsManager()->Defaults().MaxHUDAlerts);
        // Without the minimum, resize would fill a short list with empty names. With a limit of 2,
        // three waiting alerts are cut to the first two; with a limit of 5 all three stay.
        waiting.resize(std::min(waiting.size(), most));
        EXPECT_EQ(Alerts(), waiting);
    }

    // Those before it are tapped away.
    template <class Popup>
    static void ExpectAlertToOpen(const std::string& type) {
        Play(10);
        // Seven rounds at most, so an alert that never comes ends in the assertion below and not
        // in an endless loop. A round that finds no alert still settles and so gives it time.
        for (int before = 0; before < 7 && !std::ranges::count(Alerts(), type); ++before) {
            // Alerts() returns a copy that lives until this statement ends, so the name stays
            // valid even while the controller drops it from its own list.
            if (!Alerts().empty()) HUDAlertController::Instance()->ClearAlert(Alerts().front());
            Settle();
        }
        // Leaves this helper before an icon is looked up that does not exist; the calling test
        // goes on.
        ASSERT_THAT(Alerts(), Contains(type));
        Tap(HUDAlertController::Instance()->FindUIForAlert(type)->object());
        Play(1);
        EXPECT_TRUE(Popup::Instance()->IsVisible()) << type;
        Settle();
        EXPECT_THAT(Alerts(), Not(Contains(type)));
    }
};

struct ScreenShape {
    const char* Name;
    Vec2 Size;
};

// A player in the fourth shop, with a boost running, on a day with a festival, a tournament and a sale.
class FullHudTest : public HudTest, public testing::WithParamInterface<ScreenShape> {
protected:
    FullHudTest() {
        // The order matters: screen size and sale are set before TestShop sets up the game, and
        // the boost starts after the four days away, so that they cannot use it up.
        screen().SetSize(GetParam().Size);
        HaveASaleAllTheTime();
        TestShop shop("3");
        shop.Buy(0.5);
        festival = TestShop::JoinFestival("frost");
        Restart(4 * day);
        ConsumableBoostManager::ActivateBoost(*gameSettingsManager()->FindConsumableBoost("profit-2x-4h"));
        gameState()->HasCompleted2xAdTutorial = true;
        WaitUntil(TournamentEventManager::IsPlayerInActiveTournament);
        Settle();
        Settle();
    }

    // Takes back the document with the sale, so that it does not reach the next test.
    ~FullHudTest() override { GameConfigData::RemoveFromCache(); }

    static void HaveASaleAllTheTime() {
        auto config = std::make_shared<GameConfigData>(*GameConfigData::ConfigDataFromBuild());
        SaleSetting& sale = config->Settings.Sales.front();
        sale.StartTimestamp = 0;
        sale.EndTimestamp = std::numeric_limits<int32_t>::max();
        // The braces copy the row before the assignment replaces the vector that it lives in.
        config->Settings.Sales = {sale};
        GameConfigData::SaveToCache(config, "");
    }

    // The one that leaves the place comes last.
    static void ExpectEveryButtonToLeadSomewhere(const std::string& leaves, size_t atLeast) {
        EXPECT_FALSE(Button::AnyCostly()) << "all that lies in the shop is looked at in each frame";
        std::vector<Ref<Object>> buttons;
        // The buttons are collected before the first click, because the clicks open popups and may
        // change the tree. Alert icons are left out, as they come and go.
        for (Button* button : At("HUD").AllBelow<Button>())
            if (!button->Get<HUDAlertIcon>() && &button->object() != &At(leaves))
                buttons.push_back(&button->object());
        // A search that finds too little would otherwise pass, since the loop below would have
        // nothing to check.
        EXPECT_GE(buttons.size(), atLeast);
        for (Ref<Object> button : buttons) {
            SCOPED_TRACE(button->Path());
            // The second click must neither close the popup that the first one opened nor fall
            // through to something else that hides it.
            DoubleClick(*button);
            Play(1);
            EXPECT_TRUE(popupController()->IsPopupVisible());
            Settle();
        }
        Tap(leaves);
        EXPECT_TRUE(TravelManager::Instance()->IsTraveling());
    }

    std::string festival;
};

}  // namespace

// The heights are equal and only the width varies: 1600 by 720 is 20:9, and 960 by 720 is 4:3. The
// names become part of the test names, where a colon is not allowed.
INSTANTIATE_TEST_SUITE_P(At, FullHudTest,
                         testing::Values(ScreenShape{"16x9", {1280, 720}}, ScreenShape{"20x9", {1600, 720}},
                                         ScreenShape{"4x3", {960, 720}}),
                         [](auto& shape) { return shape.param.Name; });

TEST_P(FullHudTest, EveryButtonOfTheMainGameOpensItsScreenAlsoWithADoubleClick) {
    SavePicture(std::string("hud-") + GetParam().Name);
    ExpectEveryButtonToLeadSomewhere("HUD/Festival/Event/Disc", 19);
}

TEST_P(FullHudTest, EveryButtonOfAFestivalOpensItsScreenAlsoWithADoubleClick) {
    TestShop::TravelTo(festival);
    Settle();
    SavePicture(std::string("hud-festival-") + GetParam().Name);
    ExpectEveryButtonToLeadSomewhere("HUD/Event/Return", 15);
}

TEST_F(HudTest, EveryPopupClassStandsInTheGameSceneOnce) {
    Boot();
    Object& workshop = world().Scene().AddChild("Workshop");
    workshop.SetActive(false);
    // Collected before the samples are made, so that they are not counted themselves.
    auto standing = world().FindAll<PopupBase>();
    for (auto& type : ComponentType::All()) {
        if (!type->Name.starts_with("Popup")) continue;
        Component* sample = type->Make(workshop);
        // The name only narrows the choice and the cast decides. A count of 0 means that the scene
        // lacks the popup, 2 that it stands there twice.
        if (dynamic_cast<PopupBase*>(sample))
            EXPECT_EQ(std::ranges::count(standing, type.get(), [](auto* one) { return &one->type(); }), 1)
                << type->Name;
        type->Free(sample);
    }
}

TEST_F(HudTest, TheMostUrgentAlertsShowAndTheNextMovesUp) {
    TestShop shop("2");
    OpenManyStations();
    TestShop::AwaitFestival("teafest");
    Restart();
    Settle();
    ExpectAlertsFrom({"eventJoin", "addFriend", "email"});
    ExpectAlertToOpen<PopupEventBegin>("eventJoin");
    ExpectAlertsFrom({"addFriend", "email"});
    BeAway(gameSettingsManager()->FindHUDAlert("eventJoin")->Cooldown + 1);
    Settle();
    ExpectAlertToOpen<PopupEventBegin>("eventJoin");
    ExpectAlertsFrom({"addFriend", "email"});
    ExpectAlertToOpen<PopupRewardedCrates>("addFriend");
    ExpectAlertToOpen<PopupEmail>("email");

    // The 100 seconds left over must outlast what has been played since eventJoin was answered,
    // which includes at least 14 for each of the two later alerts (10 + 1 + 3). Playing 100 more
    // then completes the cooldown for certain.
    Restart(gameSettingsManager()->FindHUDAlert("eventJoin")->Cooldown - 100);
    Settle();
    EXPECT_THAT(Alerts(), IsEmpty()) << "it stays away for a while";
    Play(100);
    EXPECT_THAT(Alerts(), ElementsAre("eventJoin"));
}

TEST_F(HudTest, AlertsLeadToWhatWasWon) {
    TestShop shop("2");
    TestLeaderboards::JoinTournament();
    TestLeaderboards::Score(100);
    Restart(8 * day);
    ExpectAlertToOpen<PopupGoalTournament>("tournCollect");

    TestShop::JoinFestival("teafest");
    Restart(8 * day);
    ExpectAlertToOpen<PopupEventEnd>("eventCollect");
}

TEST_F(HudTest, TwoBadgesThatCanWaitCallAtOnceAndTheNextOneFollows) {
    TestShop shop("2");
    Settle();
    auto callers = [] {
        std::vector<std::string> names;
        // A badge can be active in the tree and yet be faded out, so its alpha has to be asked
        // too.
        for (auto& badge : At("HUD").Get<HUDBadges>()->Badges)
            if (badge->ActiveInTree() && badge->Get<AlphaGroup>()->Alpha > 0) names.push_back(badge->Path());
        return names;
    };
    EXPECT_THAT(callers(),
                ElementsAre(EndsWith("Free Crate/Crate/Face/Count"), EndsWith("Daily Reward/Button/Badge")));
    // A reward collected just now is no longer due, so its badge gives up its place to the
    // store's.
    gameState()->LastDailyRewardCollectTime = TimeManager::Time();
    Play(0.1);
    EXPECT_THAT(callers(),
                ElementsAre(EndsWith("Free Crate/Crate/Face/Count"), EndsWith("Store/Face/Look/Count")));
}

TEST_F(HudTest, NothingDistractsFromTheTutorial) {
    BootAsNewPlayer();
    Play(5);
    for (const char* button : {"HUD/Main Game/Daily Reward/Button", "HUD/Friends/Button"})
        EXPECT_FALSE(IsActive(button)) << button;
    OpenManyStations();
    Play(15);
    EXPECT_THAT(Alerts(), IsEmpty());
    TutorialManager::Instance()->SkipTutorial();
    Settle();
    Tap("HUD/Main Game/Daily Reward/Button");
    Settle();
    Tap("HUD/Friends/Button");
}

TEST_F(HudTest, LowMemoryGivesBackThePicturesOfClosedScreens) {
    Boot();
    ASSERT_TRUE(graphics().OpenOffScreen(320, 180));
    // The world is drawn before memory runs short, so that the pictures on screen have been in use
    // by then.
    auto lookAndRunShort = [] {
        Play(1);
        DrawWorld();
        world().LowMemory();
    };
    Tap("HUD/Bottom Bar/Store");
    lookAndRunShort();
    EXPECT_GT(atlases().Bytes("store"), 0);
    popupController()->HideAll();
    lookAndRunShort();
    EXPECT_EQ(atlases().Bytes("store"), 0);
    // Shows that only unused pictures went, not simply all of them.
    for (const char* shown : {"ui", "shop-0"}) EXPECT_GT(atlases().Bytes(shown), 0) << shown;
    graphics().Close();
}
