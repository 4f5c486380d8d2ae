/*
 * Follows the buttons around the shop that lead to the store: the store button with its count,
 * featured offers, the sale tag, free crates and the news. The tests change the state behind a
 * button, let time pass, tap it and check what is shown and where the store opens. Popups that
 * come up by themselves are closed first where they would cover the buttons.
 */
#include "game/store/hud_offers.h"

#include "engine/clock.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/inventory_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/free_crates.h"
#include "game/store/iap_manager.h"
#include "game/store/popup_lazy_purchase.h"
#include "game/store/popup_not_enough_currency.h"
#include "game/store/popup_store.h"
#include "game/store/store_button_controller.h"
#include "game/ui/hud/hud_alert_processor.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/game/ui/screen_test.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

namespace {

struct HudOffersTest : GameTest, protected GameAccess {
    // Closes every popup, not just the store, and tells whether the store was among them.
    static bool CloseStore() {
        bool wasOpen = PopupStore::Instance()->IsVisible();
        popupController()->HideAll();
        return wasOpen;
    }
};

using SideButtonsTest = ScreenTest;

}  // namespace

TEST_F(HudOffersTest, TheStoreButtonCountsWhatWaitsAndHidesBehindPopups) {
    Boot();
    StoreButtonController& button = *StoreButtonController::Instance();
    InventoryManager::AddItem("crate-2", 1);
    InventoryManager::AddItem("income-2h", 2);
    // One crate and two boosts are held, which makes three; the free deal and the full stack of
    // free crates are added to them.
    const int held = 3, freeDeals = 1, freeCrates = gameSettingsManager()->Defaults().MaxFreeCratesStacking;
    const int waiting = held + freeDeals + freeCrates;
    EXPECT_EQ(TextAt("HUD/Bottom Bar/Store/Face/Look/Count"), std::to_string(waiting));

    Tap("HUD/Free Crate/Crate/Face");
    EXPECT_FALSE(button.IsVisible());
    // Brings the button back over the open crate for a short time only: it is there after one
    // second and gone after two.
    button.ShowForDoober();
    Play(1);
    EXPECT_TRUE(button.IsVisible());
    Play(1);
    EXPECT_FALSE(button.IsVisible());
    popupController()->HideAll();
    // The claimed free crate no longer counts.
    EXPECT_EQ(button.BadgeCount, waiting - 1);
    Tap("HUD/Bottom Bar/Store");
    EXPECT_TRUE(CloseStore());
}

TEST_F(HudOffersTest, ABoughtOfferMakesRoomForTheNext) {
    TestShop shop("2");
    // Reads the products in the order of their icons, each followed by a space.
    auto shown = [] {
        std::string products;
        for (auto* icon : world().Find<FeaturedDealHUD>()->CurrentDisplayItems())
            products += icon->Info->Sku + " ";
        return products;
    };
    EXPECT_EQ(shown(), "plantaro.starter plantaro.permanentprofit ");
    IAPManager::Instance()->BuyProductID("plantaro.starter", {}, {});
    Tap("Popups/Test Sheet/Content/Frame/Body/Paid");
    popupController()->HideAll();
    EXPECT_EQ(shown(), "plantaro.permanentprofit plantaro.adskip ") << "no consultant was hired yet";
    Tap(*At("HUD/Main Game/Offers/List/Icons").Child(0));
    EXPECT_TRUE(CloseStore());
}

TEST_F(HudOffersTest, TheSaleTagShowsWhileTheSaleLasts) {
    const std::string tag = "HUD/Gem Sale/Sale/Tag";
    TestShop shop("1");
    SaleSetting sale = gameSettingsManager()->Settings().Sales.back();
    // Leaves 60 seconds of the sale. Three are played before the tag is read, so the 60 played
    // later end after the sale.
    Restart(double(sale.EndTimestamp) - 60 - Clock::UnixSeconds());
    Play(2);
    popupController()->HideAll();
    Play(1);
    SavePicture("gem-sale");
    EXPECT_EQ(TextAt(tag), std::to_string(sale.Multiplier) + "x");
    Tap(tag);
    EXPECT_TRUE(CloseStore());
    Play(60);
    EXPECT_FALSE(IsActive(tag));
}

TEST_F(HudOffersTest, EachWayIntoTheStoreEndsAtItsSection) {
    const std::string menu = "Popups/Store Popup/Content/Frame/Body/Menu/";
    auto expectAt = [&](const std::string& section) {
        Play(1);
        EXPECT_TRUE(IsActive(menu + section + "/Chosen")) << section;
        // The store would otherwise keep its place, and the next visit to the same section would
        // pass without moving there.
        PopupStore::Instance()->ScrollToTop();
        popupController()->HideAll();
        Play(0.5);
    };
    TestShop shop;
    Tap("HUD/Gems");
    expectAt("Gems");
    // The sum is far beyond what the shop has, so the popup opens. Missing cash leads to the
    // boosts and missing gems to the gems.
    for (auto [missing, section] : {std::pair{"Gems", "Gems"}, {"Cash", "Boosts"}}) {
        PopupLazyPurchase::Instance()->ShowLazyPurchase(missing, 1e15, nullptr, [] {});
        Tap("Popups/Lazy Purchase Popup/Content/Frame/Body/Answers/Store");
        expectAt(section);
    }
    PopupNotEnoughCurrency::Instance()->ShowForCurrency("Gems");
    Tap("Popups/Not Enough Currency Popup/Content/Frame/Body/Answers/Store");
    expectAt("Gems");
    MakeHUDAlertProcessor("freeCrate")->HandleClick();
    expectAt("Crates");
}

TEST_F(HudOffersTest, AFestivalsFreeCrateIsClaimedOnlyInTheStore) {
    TestShop shop("frost");
    // A day away fills the event crates up to their limit.
    BeAway(86400);
    Play(2);
    popupController()->HideAll();
    Play(1);
    SavePicture("festival-crate");
    EXPECT_FALSE(IsActive("HUD/Free Crate/Crate/Face"));
    Tap("HUD/Event/Free Crate/Crate/Face");
    const int ready = gameSettingsManager()->Defaults().MaxFreeEventCrates;
    // The tap has only opened the store; the full count shows that no crate was claimed by it.
    EXPECT_EQ(FreeEventCrateUIController::GetEventCrateCountReadyToCollect(), ready);
    Play(1);
    EXPECT_TRUE(IsActive("Popups/Store Popup/Content/Frame/Body/Menu/Crates/Chosen"));
    // Calls the store's own button directly, and this time a crate opens and the count drops by
    // one.
    world().Find<FreeEventCrateUIController>()->Clicked();
    EXPECT_TRUE(PopupCrateOpen::Instance()->IsVisible());
    EXPECT_EQ(FreeEventCrateUIController::GetEventCrateCountReadyToCollect(), ready - 1);
}

TEST_F(SideButtonsTest, TheOfferWallNeverShowsAndTheNewsOnlyAfterTheTutorialUnlessHidden) {
    layouts().ReadText("side buttons", R"(<templates>
        <object name="Wall"><OfferwallHUD/><object name="Face"/></object>
        <object name="News"><NewsButton ShowIfUnseedNews="Mark"/><object name="Mark"/></object></templates>)");
    Object& wall = Open("Wall");
    Play(0.1);
    EXPECT_FALSE(wall.Child("Face")->Active());

    // A Ref and not a plain reference, because the object is destroyed at the end and the Ref then
    // reads as empty.
    Ref<Object> news = &Open("News");
    EXPECT_FALSE(news->Active());
    gameState()->HasCompletedTutorial = true;
    // The button decides when it is switched on whether it may stay, so each change of state is
    // followed by a new SetActive.
    news->SetActive(true);
    EXPECT_TRUE(news->Active());
    EXPECT_FALSE(news->Child("Mark")->Active());
    Configure("", R"(,"hideNews":1)");
    // Has to be off first, or switching it on would change nothing and the new setting would go
    // unnoticed.
    news->SetActive(false);
    news->SetActive(true);
    EXPECT_FALSE(news);
}
