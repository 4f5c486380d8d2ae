/*
 * Chooses a product to be ordered more often and follows that choice until its time is up, it is
 * stopped, or the player changes shop. The fixture makes the choice by tapping through the popup,
 * so every test starts with it just made. ExpectAllAgreeOn then compares three views of the one
 * state: the button in the popup, the icon in the HUD and the share of a thousand orders drawn.
 */
#include "engine/draw/image.h"
#include "engine/ui/button.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state_query.h"
#include "game/location/location_scene.h"
#include "game/location/popup_preferred_product.h"
#include "game/location/preferred_product_hud.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/transform_toggle.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

namespace {

// In the first shop that has one, with two stations of one table each, the second product has just been
// chosen.
class PopularProductTest : public GameTest, protected GameAccess {
protected:
    PopularProductTest() {
        gameState()->HasClickedReviewPopup = true;
        shop.Unlock(2);
        shop.OpenCrates();
        Open();
        Tap(body + "Buttons/Select");
        auto rows = Popup().GetBelow<PopupPreferredProductList>()->CurrentDisplayItems();
        // Two stations are unlocked, so the third row can't be chosen and has no button; the
        // second row can.
        EXPECT_FALSE(rows.at(2)->GetBelow<Button>());
        product = rows.at(1)->ProductId;
        Tap(rows.at(1)->GetBelow<Button>()->object());
        Play(0.1);
    }

    static PopupPreferredProduct& Popup() { return *PopupPreferredProduct::Instance(); }
    static PreferredProductHUD& Hud() { return *world().Find<PreferredProductHUD>(); }
    static void Open() {
        Play(0.5);
        popupController()->HideAll();
        Tap(*Hud().Root);
        Play(0.5);
    }
    // Of a thousand.
    int OrdersForTheProduct() const {
        int orders = 0;
        for (int i = 0; i < 1000; ++i) orders += LocationScene::Instance()->ChooseProduct() == product;
        return orders;
    }
    // Popup, HUD and customers, by the button that the popup offers.
    void ExpectAllAgreeOn(const std::string& button) const {
        Open();
        EXPECT_EQ(Popup().ButtonToggle->ActiveContentName(), button);
        EXPECT_EQ(Hud().ProductIcon->sprite()->Name != "Icon-Popular-Product", button == "Stop");
        EXPECT_EQ(Hud().ProductIcon->material() != nullptr, button == "Cooldown");
        // A product that isn't preferred weighs 1 against the other station's 1, giving 1000 * 1 /
        // 2 = 500 orders; a weight of 3 would give 750. The margin of 50 allows for chance.
        float weight = button == "Stop" ? gameSettingsManager()->Defaults().PreferredStationWeight : 1;
        EXPECT_NEAR(OrdersForTheProduct(), 1000 * weight / (weight + 1), 50);
    }

    TestShop shop{&DefaultSettings::PreferredShowAtLevel};
    // Read after shop is built, as members are made in the order they are declared; moved above
    // it, they would name the places of an earlier state.
    const std::string home = gameState()->CurrentLocationId, next = GameStateQuery::NextLocationId();
    const int duration = gameSettingsManager()->Defaults().PreferredProductDuration;
    int product = 0;
    const std::string body = "Popups/Popular Product Popup/Content/Frame/Body/";
};

}  // namespace

TEST_F(PopularProductTest, ItIsOrderedMoreOftenUntilItsTimeIsUp) {
    EXPECT_FALSE(IsActive(body + "Grid"));
    // A tenth of a second has gone since the choice, so the whole seconds left are one fewer.
    EXPECT_EQ(TextAt(body + "Stage/Time"), OrvantisTimespanExtensions::ToReadableString(duration - 1, 3));
    ExpectAllAgreeOn("Stop");
    Restart(duration / 4);
    ExpectAllAgreeOn("Stop");
    EXPECT_NEAR(Hud().CircleFill->Fill(), 0.75, 0.01);
    // With the quarter from before, more than the whole duration has now passed.
    Restart(duration);
    ExpectAllAgreeOn("Select");
}

TEST_F(PopularProductTest, WhoStopsItWaitsForTheRestOfItsTime) {
    Box stop = At(body + "Buttons/Stop/Button").rect().WorldBox();
    for (auto* row : Popup().GetBelow<PopupPreferredProductList>(true)->CurrentDisplayItems())
        EXPECT_FALSE(stop.Overlaps(row->GetBelow<Button>(true)->object().rect().WorldBox()))
            << "a second click there would stop product " << row->ProductId;
    Tap(body + "Buttons/Stop/Button");
    ExpectAllAgreeOn("Cooldown");
    // Opening the popup takes a second, which still leaves some of the last 10; the Play below
    // uses them up.
    BeAway(duration - 10);
    ExpectAllAgreeOn("Cooldown");
    Play(10);
    EXPECT_TRUE(IsActive(body + "Buttons/Select"));
}

TEST_F(PopularProductTest, TheChoiceStaysInItsShopAndTheWaitTravelsAlong) {
    TestShop::TravelTo(next);
    Open();
    EXPECT_TRUE(IsActive(body + "Buttons/Cooldown"));
    TestShop::TravelTo(home);
    ExpectAllAgreeOn("Stop");

    TestShop::TravelTo(TestShop::JoinFestival("harvest"));
    EXPECT_FALSE(Hud().Root->Active());
    BeAway(duration);
    TestShop::TravelTo(home);
    ExpectAllAgreeOn("Select");
}
