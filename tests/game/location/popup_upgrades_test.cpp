/*
 * Tests buying from the upgrades popup with real taps. One test boots the game and buys the list
 * empty; the others start with the popup open and plenty of cash and look at timing: rows that
 * move after a purchase, quick clicks, and the cards that purchases leave on the screen. The
 * number of items left in the list tells how many were bought.
 */
#include "game/location/popup_upgrades.h"

#include "engine/ui/button.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/popup_upgrades_list.h"
#include "game/ui/hud/toast.h"
#include "game/ui/ui_label.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"
#include "tests/support/reach.h"
#include "tests/support/test_shop.h"

namespace {

class PopupUpgradesTest : public GameTest {};

// The popup is open, and the player can afford all of it.
class BuyingUpgradesTest : public GameTest {
protected:
    BuyingUpgradesTest() {
        shop.Unlock(1);
        shop.Location()._SetCash(1e12);
        PopupUpgrades::Instance()->Show();
        Play(0.5);
    }

    void TapFirstPrice() { Tap("Popups/Upgrades Popup/Content/Frame/Body/List/Rows/Sample/Button"); }
    // Bought upgrades leave the list, so a drop by one is one purchase.
    size_t Left() { return world().Find<PopupUpgradesList>()->GetDataItems().size(); }

    TestShop shop;
};

}  // namespace

TEST_F(PopupUpgradesTest, TheFirstShopsUpgradesAreBoughtUntilNoneIsLeft) {
    Boot();
    auto popup = PopupUpgrades::Instance();
    auto list = world().Find<PopupUpgradesList>(true);
    GrowLocationState& shop = *GameAccess::gameState()->CurrentLocationState();
    shop._SetCash(0);
    Tap("HUD/Bottom Bar/Upgrades");
    ASSERT_TRUE(popup->IsVisible());
    size_t count = list->GetDataItems().size();
    auto buy = [&] {
        Tap("Popups/Upgrades Popup/Content/Frame/Body/List/Rows/Sample/Button");
        Play(0.3);
        return list->GetDataItems().size();
    };
    Play(0.5);
    // With no cash the tap must leave the list as it was.
    EXPECT_EQ(buy(), count);
    Ptr<UpgradeState> first = list->GetDataItems()[0];
    // The cash is written directly and the event raised by hand, so that listeners know the new
    // sum before the tap.
    shop._SetCash(first->UpgradeSetting()->Cost());
    GameEvents::Trigger_CashChanged();
    buy();
    EXPECT_TRUE(first->Unlocked);
    // Less than 1 instead of exactly 0 leaves room for rounding in the price.
    EXPECT_LT(shop.Cash(), 1);

    shop.AddCash(1e12);
    // Each tap has to remove exactly one item. With four upgrades, three are left here and the
    // loop expects 2, 1 and 0.
    for (size_t left = count - 1; left > 0; --left) ASSERT_EQ(buy(), left - 1);
    EXPECT_TRUE(IsActive("Popups/Upgrades Popup/Content/Frame/Body/Completed"));
}

TEST_F(BuyingUpgradesTest, ATapOnARowThatHasMovedAwayBuysNothing) {
    size_t count = Left();
    auto rows = world().Find<PopupUpgradesList>()->CurrentDisplayItems();
    // The spot is noted before the purchase. Once the first row is gone, the second no longer
    // stands where the finger comes down.
    Vec2 secondPrice = rows[1]->GetBelow<Button>()->object().rect().WorldBox().Centre();
    TapFirstPrice();
    Finger().Tap(secondPrice);
    EXPECT_EQ(Left(), count - 1);
    // After this short pause the list takes taps again.
    Play(0.26);
    TapFirstPrice();
    EXPECT_EQ(Left(), count - 2);
}

TEST_F(BuyingUpgradesTest, ADoubleClickBuysOneAndTheNextDeliberateClickTheNext) {
    Vec2 pixel =
        PixelOf(world().Find<PopupUpgradesList>()->CurrentDisplayItems()[0]->GetBelow<Button>()->object());
    // A press lasts 0.06 seconds, so the clicks start 0.20 or 0.42 seconds apart. Three clicks at
    // the quick pace buy one upgrade, and at the slow pace each buys its own.
    for (auto [pause, bought] : {std::pair{0.14, 1u}, {0.36, 3u}}) {
        size_t count = Left();
        for (int click = 0; click < 3; ++click) {
            input().FingerDown(0, pixel);
            Play(0.06);
            input().FingerUp(0, pixel);
            Play(pause);
        }
        // A full second separates the two cases, so the last click of one does not count towards
        // the next.
        Play(1);
        EXPECT_EQ(Left(), count - bought) << pause;
    }
}

TEST_F(BuyingUpgradesTest, QuickPurchasesLeaveOneCardThatCoversNoButton) {
    for (int i = 0; i < 3; ++i) {
        TapFirstPrice();
        Play(0.5);
    }
    auto cards = world().Scene().AllBelow<Toast>();
    // Three purchases must share one card. The assertion also guards the access to cards[0].
    ASSERT_EQ(cards.size(), 1u);
    Box card = cards[0]->object().rect().WorldBox();
    for (const char* screen : {"HUD", "Popups/Upgrades Popup/Content/Frame"})
        for (Button* button : world().Scene().Find(screen)->AllBelow<Button>())
            EXPECT_FALSE(card.Overlaps(button->object().rect().WorldBox())) << button->object().Name();
}
