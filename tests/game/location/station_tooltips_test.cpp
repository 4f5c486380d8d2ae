/*
 * Drives the bubbles over the stations with a simulated finger and checks what gets opened, bought
 * or ignored. World places are turned into pixels and fed in as touches, so these pass through the
 * same input as a player's, and the results are read from levels, cash and visible tooltips. Much
 * depends on the time between touches: a quick further tap is taken as part of the one before, a
 * later one as a new wish. Pauses here are therefore part of the test and not mere waiting.
 */
#include "engine/draw/image.h"
#include "engine/text/text_renderer.h"
#include "engine/ui/button.h"
#include "game/app/popup_rate_us.h"
#include "game/app/popup_settings.h"
#include "game/core/core_extensions.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/options_state.h"
#include "game/data/state/product_station_state.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_button.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/location/touch_box.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/ui/overlay_message.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"
#include "tests/support/reach.h"
#include "tests/support/test_shop.h"

namespace {

// The first shop, without customers and with two stations open.
class StationTooltipsTest : public GameTest {
protected:
    StationTooltipsTest() {
        // Without customers there are no sales, so cash changes only through the test and its
        // purchases and can be compared exactly.
        shop.Location().NumCustomers = 0;
        shop.Unlock(2);
        SetCash(1000);
        Play(1);
    }

    void SetCash(double cash) {
        shop.Location()._SetCash(cash);
        // Setting the cash does not by itself tell those who show it; the button's colour, for
        // one, is read right after this call.
        GameEvents::Trigger_CashChanged();
    }
    StationController& Station(int number) { return *shop.Scene().AllStations()[size_t(number - 1)]; }
    int Level() { return Station(1).CurrentLevel(); }
    // Of all levels from the present one up to another, bought one by one.
    double PriceUpTo(int last) {
        // A separate state with the same station id, so that counting through the levels leaves
        // the real station alone.
        ProductStationState state(Station(1).productStationState()->StationId);
        double price = 0;
        // Each level is rounded down by itself, as it is paid for by itself: two prices of 1.6
        // cost 1 + 1 = 2, not 3.
        for (state.Level = Level(); state.Level < last; ++state.Level)
            price += std::floor(state.GetUpgradePriceForNextLevels(1));
        return price;
    }
    static Vec2 PlaceOf(const BaseComponent& thing) { return thing.object().Position().XY() + Vec2{0, 30}; }
    void TapStation(int number) {
        finger.Tap(PlaceOf(Station(number)));
        // Long enough for the bubble to open or close, and for the next tap to count as a new one.
        Play(0.5);
    }
    // Too short a way for a drag, though the view goes along.
    void Slip(Vec2 from, Vec2 pixels) {
        // The start is turned into pixels once; the way is then given in pixels, whatever the view
        // does meanwhile.
        Vec2 start = MainCamera()->WorldToScreen(from);
        input().FingerDown(0, start);
        Play(0.04);
        input().FingerMoved(0, start + pixels);
        Play(0.04);
        input().FingerUp(0, start + pixels);
        Play(0.3);
    }
    static StationUpgradeTooltip& Tooltip() { return *StationUpgradeTooltip::Instance(); }
    static Vec2 UpgradeButton() { return Tooltip().Button()->object().rect().WorldBox().Centre(); }

    TestShop shop;
    Finger finger;
};

}  // namespace

TEST_F(StationTooltipsTest, AFingerOnTheUpgradeButtonBuysALevelAndTheLongerItStaysTheMore) {
    struct Case {
        double Seconds;
        int Levels;
    };
    TapStation(1);
    // Up to 0.3 seconds it stays at one level; by 0.5 a second is bought and by 0.6 a third. The
    // cases build on each other, so the level goes 1, 2, 3, 5, 8.
    for (Case c : {Case{0.04, 1}, {0.3, 1}, {0.5, 2}, {0.6, 3}}) {
        int wanted = Level() + c.Levels;
        // Worked out before the finger goes down, since the price is counted from the present
        // level.
        double cash = shop.Location().Cash() - PriceUpTo(wanted);
        finger.Hold(UpgradeButton(), c.Seconds);
        EXPECT_EQ(Level(), wanted) << c.Seconds;
        EXPECT_EQ(shop.Location().Cash(), cash) << c.Seconds;
    }
}

TEST_F(StationTooltipsTest, ALockedStationHasNoUpgradeBubble) {
    Language::SetSelectedLanguage("German");
    // Called directly, because a tap on a locked station would open the unlock tooltip instead.
    Tooltip().ShowFor(&Station(3));
    Play(0.3);
    EXPECT_FALSE(Tooltip().Button()->object().ActiveInTree());
    EXPECT_EQ(world().Find<OverlayMessage>()->GetBelow<TextRenderer>()->text(),
              "Erst freischalten, dann ausbauen");
}

TEST_F(StationTooltipsTest, AFingerThatDragsOrComesFromElsewhereBuysNothing) {
    TapStation(1);
    for (float way : {120, 30}) {
        // The finger lands on the button but moves on as a drag; even the shorter way must not
        // buy.
        finger.Drag(UpgradeButton(), {0, way});
        EXPECT_EQ(Level(), 1) << way;
        Play(1);
    }
    // This one lands below the button and moves up towards it, so the press did not begin there.
    finger.Drag(UpgradeButton() - Vec2{0, 62}, {0, 20});
    EXPECT_EQ(Level(), 1);
}

TEST_F(StationTooltipsTest, WithMaxItBuysUpToTheNextMilestoneAndOnlyWhenLetGo) {
    GameAccess::gameState()->Options.GrowRoomUpgradeOption = LevelUpgradeOptions::Max;
    TapStation(1);
    finger.Down(UpgradeButton());
    Play(1);
    // Holding for a second would buy several levels one by one. With Max nothing happens until
    // release, and then the purchase stops at the milestone, level 5, although there may be cash
    // for more.
    EXPECT_EQ(Level(), 1);
    finger.Up();
    EXPECT_EQ(Level(), 5);
}

TEST_F(StationTooltipsTest, WhoHasSpentTheLastCashCanLetTheButtonGo) {
    // Enough for exactly one level, so the button can no longer buy while the finger is still on
    // it.
    SetCash(PriceUpTo(2));
    TapStation(1);
    Object& face = *Tooltip().Button()->object().Find("Face");
    finger.Down(UpgradeButton());
    Play(0.1);
    EXPECT_GT(face.LocalScale().x, 1);
    finger.Up();
    Play(0.3);
    EXPECT_EQ(Level(), 2);
    // The pressed face is enlarged; it must shrink back even though the button has lost its use in
    // the meantime.
    EXPECT_EQ(face.LocalScale().x, 1);
    finger.Tap(UpgradeButton());
    EXPECT_EQ(Level(), 2);
}

TEST_F(StationTooltipsTest, AMilestonePaysAGemAndItsTableComesInACrate) {
    // One below the milestone, so a single purchase reaches level 10.
    Station(1).productStationState()->Level = 9;
    int gems = GameAccess::gameState()->Gems();
    TapStation(1);
    finger.Tap(UpgradeButton());
    EXPECT_EQ(GameAccess::gameState()->Gems(), gems + 1);
    EXPECT_EQ(Station(1).NumUnlockedTables(), 1);
    // Closes the bubble, which is still open, before the crate is tapped; the second after it
    // gives the crate time to arrive.
    TapStation(1);
    Play(1);
    auto crate = Station(1).GetBelow<UpgradeDeliveryCrate>();
    ASSERT_TRUE(crate);
    finger.Tap(PlaceOf(*crate));
    EXPECT_EQ(Station(1).NumUnlockedTables(), 2);
}

TEST_F(StationTooltipsTest, OneTooltipShowsAtATime) {
    auto& unlock = *StationUnlockTooltip::Instance();
    TapStation(1);
    EXPECT_TRUE(Tooltip().IsShowing());
    TapStation(1);
    EXPECT_FALSE(Tooltip().IsShowing());
    TapStation(1);
    // The bubble must come back to this place after another station's tooltip has been shown in
    // between.
    float x = Tooltip().object().Position().x;
    TapStation(4);
    EXPECT_FALSE(Tooltip().IsShowing());
    EXPECT_TRUE(unlock.IsShowing());
    TapStation(1);
    EXPECT_FALSE(unlock.IsShowing());
    EXPECT_EQ(Tooltip().object().Position().x, x);
    // A tap on a free spot closes the bubble too.
    finger.Tap({0, -150});
    EXPECT_FALSE(Tooltip().IsShowing());
}

TEST_F(StationTooltipsTest, ADoubleClickOpensAStationAndBuysNothingBehindAPopupThatItCloses) {
    // The second click must not count as the tap that closes what the first has opened.
    DoubleClickAt(MainCamera()->WorldToScreen(PlaceOf(Station(1))));
    EXPECT_TRUE(Tooltip().IsShowing());

    PopupSettings::Instance()->Show();
    Play(1);
    PopupSettings::Instance()->Hide();
    // The presses come about 0.14, 0.32 and 0.5 seconds after the popup was told to hide. The
    // first two must still be held back from the button behind it; the third buys.
    for (int levels : {1, 1, 2}) {
        Play(0.14);
        Vec2 pixel = MainCamera()->WorldToScreen(UpgradeButton());
        input().FingerDown(0, pixel);
        // Down and up arrive with no frame between them, as a very short click can.
        input().FingerUp(0, pixel);
        Play(0.04);
        EXPECT_EQ(Level(), levels);
    }
}

TEST_F(StationTooltipsTest, AHandThatTapsOnLeavesOpenWhatItHasOpened) {
    for (int tap = 0; tap < 8; ++tap) {
        finger.Tap(PlaceOf(Station(1)));
        EXPECT_TRUE(Tooltip().IsShowing()) << tap;
        // The gaps are too short for a new wish, so eight taps in a row leave the bubble open.
        // After the longer pause below a single tap closes it again.
        Play(0.13);
    }
    Play(0.3);
    TapStation(1);
    EXPECT_FALSE(Tooltip().IsShowing());
}

TEST_F(StationTooltipsTest, AQuickHandIsHeardAsSoonAsTheBubbleHasOpened) {
    for (int levels : {2, 3}) {
        finger.Tap(PlaceOf(Station(1)));
        EXPECT_TRUE(Tooltip().IsShowing());
        // No pause after the tap that opened the bubble: this press is on another target and must
        // be heard, once, though it follows quickly.
        Vec2 pixel = MainCamera()->WorldToScreen(UpgradeButton());
        input().FingerDown(0, pixel);
        Play(0.06);
        input().FingerUp(0, pixel);
        Play(0.5);
        EXPECT_EQ(Level(), levels);
        // Closes the bubble, so that the second round begins like the first.
        TapStation(1);
    }
}

TEST_F(StationTooltipsTest, AStationOpensForItsPrice) {
    double price = Station(4).productStationSetting()->UnlockCost;
    // One short of the price: the tooltip opens, but its button must not unlock anything.
    SetCash(price - 1);
    TapStation(4);
    auto& unlock = *StationUnlockTooltip::Instance();
    Vec2 button = unlock.UnlockButton->object().rect().WorldBox().Centre();
    finger.Tap(button);
    EXPECT_FALSE(Station(4).IsUnlocked());
    SetCash(price + 50);
    finger.Tap(button);
    EXPECT_TRUE(Station(4).IsUnlocked());
    EXPECT_EQ(shop.Location().Cash(), 50);
    EXPECT_FALSE(unlock.IsShowing());
}

TEST_F(StationTooltipsTest, TheTapThatBuysAStationTapsNothingBehindTheTooltipNorDoesASlowSecondOne) {
    TapStation(3);
    Vec2 button = StationUnlockTooltip::Instance()->UnlockButton->object().rect().WorldBox().Centre();
    // Another open station is moved right under the button, so a tap that went through would show
    // itself by opening that station's bubble.
    Station(2).object().SetPosition(button);
    Vec2 pixel = MainCamera()->WorldToScreen(button);
    // The first tap buys, the second comes 0.46 seconds after it and is still swallowed, and the
    // third reaches the station behind.
    for (bool opens : {false, false, true}) {
        input().FingerDown(0, pixel);
        Play(0.06);
        input().FingerUp(0, pixel);
        Play(0.4);
        EXPECT_TRUE(Station(3).IsUnlocked());
        EXPECT_EQ(Tooltip().IsShowing(), opens);
    }
}

TEST_F(StationTooltipsTest, AFingerThatSlipsAtAnEdgeTapsWhatItLandedOnUnlessItEndsElsewhere) {
    Box box = Station(1).GetBelow<TouchBox>()->WorldBox();
    // Lands 5 inside the right edge and slips outwards, so it ends off the station and does not
    // count. The second begins 5 above the lower edge and slips inwards, which is still a tap.
    Slip({box.Max.x - 5, box.Centre().y}, {15, 0});
    EXPECT_FALSE(Tooltip().IsShowing());
    Slip({box.Centre().x, box.Min.y + 5}, {0, 15});
    EXPECT_TRUE(Tooltip().IsShowing());
}

TEST_F(StationTooltipsTest, ItSpeaksThePlayersLanguageAndShowsWhatCantBeBought) {
    Language::SetSelectedLanguage("German");
    TapStation(1);
    EXPECT_EQ(Tooltip().Root()->Find("Name")->Get<TextRenderer>()->text(), "Blütengläser");
    // German writes decimals with a comma; the exact duration is left open.
    EXPECT_NE(Tooltip().Root()->Find("Takes/Text")->Get<TextRenderer>()->text().find(','), std::string::npos);
    EXPECT_EQ(CoreExtensions::Readable(1234), "1,2 K");
    auto face = Tooltip().Root()->Find("Button/Face")->Get<Image>();
    EXPECT_EQ(face->sprite()->Name, "button-green");
    SetCash(0);
    // Read without playing a frame, so the colour has to follow the event itself.
    EXPECT_EQ(face->sprite()->Name, "button-grey");
}

TEST_F(StationTooltipsTest, OnlyTheThirdShopAsksWhetherThePlayerLikesTheGameAndOnlyOnce) {
    auto popup = PopupRateUs::Instance();
    // The order matters: ids begin at "0", so "2" is the third shop, and its second turn shows
    // that the question is not repeated.
    for (auto [location, isAsked] : {std::pair{"1", false}, {"2", true}, {"2", false}}) {
        GameAccess::gameState()->CurrentLocationId = std::string(location);
        shop.Unlock(1);
        EXPECT_FALSE(popup->IsVisible());
        // The popup comes with a delay, which is why it is checked both before and after this
        // time.
        Play(1.1);
        EXPECT_EQ(popup->IsVisible(), isAsked) << location;
        // Put away, because the next round expects to begin without it.
        if (isAsked) popup->Hide();
    }
}
