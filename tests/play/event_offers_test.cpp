/*
 * Plays the offers of a festival: buying with gems and with money, their limits and order, and the
 * popup that promotes them. The player starts with 400 gems, from which the sums in the tests are
 * reckoned. Offers are opened through their icons in the HUD, and purchases with money are
 * answered on a test sheet, which decides whether they are paid, refused or paid later. AddOffer
 * puts further offers into the running event.
 */
#include "engine/data/record.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"
#include "game/events/event_offer_hud.h"
#include "game/events/event_offer_manager.h"
#include "game/events/event_offer_ui.h"
#include "game/events/event_progress_hud.h"
#include "game/events/popup_event_offer.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"
#include "game/location/popup_upgrades.h"
#include "game/store/iap_manager.h"
#include "game/store/popup_store.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

namespace {

// At a festival with two offers: crates for 150 gems, twice, and a pack for money, once.
class EventOffersTest : public GameTest, protected GameAccess {
protected:
    // Adds the difference, so the sum is 400 whatever a new player starts with.
    EventOffersTest() { gameState()->AddGems(400 - gameState()->Gems(), false); }

    // Needs a festival at the current location, as the pointer is followed without a check.
    static EventState& Event() { return *EventManager::CurrentLocationEventState(); }
    static PopupEventOffer& Popup() { return *PopupEventOffer::Instance(); }
    static std::vector<EventOfferHUDIcon*> Icons() { return At("HUD").AllBelow<EventOfferHUDIcon>(); }
    // Icon 0 is the crates for gems and icon 1 the pack for money, as long as both are on offer.
    // Open popups are closed first, since they would cover the icons.
    static void Open(size_t icon) {
        popupController()->HideAll();
        Play(0.6);
        Tap(Icons().at(icon)->object());
    }
    // The offer joins the settings of the event; they alone do not put it on show, so the manager
    // is told to refresh.
    static void AddOffer(const std::string& json) {
        auto offer = std::make_shared<EventOfferSetting>();
        ASSERT_TRUE(FromJson(json, *offer));
        Event().eventSetting()->BalanceSettings()->EventOffers.push_back(offer);
        EventOfferManager::Instance()->RefreshOffers(Event());
    }
    static std::string FirstOnShow() { return Event().ActiveOffers().at(0)->OfferId; }

    TestShop shop{"frost"};
    const std::string buy = "Popups/Event Offer Popup/Content/Frame/Body/Buy";
    const std::string sheet = "Popups/Test Sheet/Content/Frame/Body/";
};

}  // namespace

TEST_F(EventOffersTest, AnOfferIsBoughtWithGemsUntilItsLimit) {
    for (int bought = 1; bought <= 2; ++bought) {
        Open(0);
        Tap(buy);
        EXPECT_FALSE(Popup().IsVisible());
        // From 400 gems the first purchase leaves 250 and the second 100. The restart after each
        // shows that the count towards the limit is saved.
        EXPECT_EQ(gameState()->Gems(), 400 - 150 * bought);
        EXPECT_EQ(InventoryManager::CountItem("event-crate-2"), bought);
        EXPECT_EQ(InventoryManager::CountItem("event-crate-3"), bought);
        Restart();
    }
    Play(0.1);
    EXPECT_EQ(Icons().size(), 1u);
    EXPECT_EQ(FirstOnShow(), "frost-pack");
    BeAway(86400);
    WaitUntil([] { return Icons().empty(); }, 1);
}

TEST_F(EventOffersTest, APlaceCanHaveTokinsOfItsOwn) {
    const Sprite one{"one"}, pack{"pack"};
    LocationSkin& skin = *locationSkinManager()->CurrentLocationSkin();
    skin.TokinSpriteSingle = &one;
    skin.TokinSpriteLargePack = &pack;
    EventOfferSetting offer;
    offer.HudIconName = offer.SubIcon2Name = "Event-Tokin";
    // The same icon name gives the single tokin in the HUD and the large pack as the second sub
    // icon.
    EXPECT_EQ(offer.HudIconSprite(), &one);
    EXPECT_EQ(offer.SubIcon2Sprite(), &pack);
}

TEST_F(EventOffersTest, NothingIsTakenFromWhoHasTooLittleOrComesTooLate) {
    // This leaves 100 gems, too few for the price of 150, and the popup stays open.
    gameState()->DeductGems(300);
    Open(0);
    Tap(buy);
    EXPECT_TRUE(Popup().IsVisible());
    EXPECT_EQ(gameState()->Gems(), 100);

    gameState()->AddGems(300, false);
    Open(0);
    gameState()->TrackedTs += double(Event().TimeRemaining() + 1);  // the tap comes in the frame of the end
    // Called directly, because a tap would let frames pass and the popup could close by itself
    // before it.
    Popup().BuyClicked();
    EXPECT_FALSE(Popup().IsVisible());
    EXPECT_EQ(gameState()->Gems(), 400);
    EXPECT_EQ(InventoryManager::CountItem("event-crate-2"), 0);
}

TEST_F(EventOffersTest, AnOfferForMoneyArrivesOnceItIsPaid) {
    Open(1);
    Tap(buy);
    Play(1);
    // After the refusal the popup is still there and the offer can be bought again. The gems are
    // checked while the second payment is open, so nothing comes before it is paid.
    Tap(sheet + "Refused");
    Tap(buy);
    Play(1);
    EXPECT_EQ(gameState()->Gems(), 400);
    Tap(sheet + "Paid");
    WaitUntil([] { return !Popup().IsVisible(); });
    // The pack brings 500 gems, which makes 900, and a boost; as it is sold once, its icon goes.
    EXPECT_EQ(gameState()->Gems(), 900);
    EXPECT_EQ(InventoryManager::CountItem("profit-2x-4h"), 1);
    EXPECT_EQ(Icons().size(), 1u);
}

TEST_F(EventOffersTest, APackThatIsPaidLateIsTheNextFestivals) {
    Open(1);
    Tap(buy);
    Play(1);
    Tap(sheet + "Paid Later");
    std::string over = Event().Key;
    TestShop::TravelTo("0");
    // With the event's state gone the payment has no festival to go to, and it must stay open
    // instead of being used up.
    EventManager::RemoveEventState(over);
    Play(40);
    EXPECT_EQ(gameState()->TotalPurchaseCount, 0) << "without a festival it stays open";

    TestShop::TravelTo(TestShop::JoinFestival("harvest"));
    // The same product at the next festival stands for that festival's pack. The late payment is
    // delivered there, and once only: 400 + 500 gems and a purchase count of 1.
    IAPManager::Instance()->BuyProductID("plantaro.event.festival", {}, {});  // which tells of it again
    WaitUntil([] { return gameState()->TotalPurchaseCount == 1; });
    EXPECT_EQ(gameState()->Gems(), 900);
    EXPECT_EQ(InventoryManager::CountItem("event-crate-3"), 1);
    EXPECT_EQ(EventOfferManager::GetPurchaseCount(Event(), "harvest-pack"), 1);
}

TEST_F(EventOffersTest, ACardInTheStoreLeadsToItsOfferAndBack) {
    Tap("HUD/Bottom Bar/Store");
    Play(0.5);
    SavePicture("store-at-a-festival");
    Tap(PopupStore::Instance()->GetBelow<EventOfferUI>()->object());
    EXPECT_FALSE(PopupStore::Instance()->IsVisible());
    Tap(buy);
    // The store was closed for the offer and comes back after the purchase, as that is where the
    // player came from.
    EXPECT_TRUE(PopupStore::Instance()->IsVisible());
    EXPECT_EQ(gameState()->Gems(), 250);
}

TEST_F(EventOffersTest, ASlotShowsTheOverrideElseTheLatestAndAnOfferMayWaitForAnother) {
    // The new offer names frost-crates as the one to be bought before it, so it stays hidden at
    // first.
    AddOffer(R"({"k":"sequel","rp":"frost-crates","d":600})");
    EXPECT_EQ(FirstOnShow(), "frost-crates");
    Play(1);
    // One purchase is enough to let the sequel through, although the crates could be bought twice.
    EventOfferManager::PurchaseOffer(Event(), "frost-crates", "");
    EXPECT_EQ(FirstOnShow(), "sequel");
    for (int i = 0; i < 3; ++i) EventOfferManager::PurchaseOffer(Event(), "sequel", "");
    EXPECT_EQ(FirstOnShow(), "sequel") << "it has no limit";

    AddOffer(R"({"k":"urgent","oo":"True","d":600})");
    // The second in between makes the next offer the later one. It would win by its time, but the
    // override keeps the slot.
    Play(1);
    AddOffer(R"({"k":"late","d":600})");
    EXPECT_EQ(FirstOnShow(), "urgent");
}

TEST_F(EventOffersTest, ThePromotionWaitsForItsTimeAndAFreeScreenAndEndsWithTheVisit) {
    Announcements::AreWanted = true;
    // Five seconds before the delay is over nothing may show. The 10 seconds under the upgrades
    // popup go past it, and the promotion then waits for that popup and for the overlay to go.
    Play(gameSettingsManager()->Defaults().EventPromoDelay - 5);
    EXPECT_FALSE(Popup().IsVisible());
    PopupUpgrades::Instance()->Show();
    Play(10);
    EXPECT_FALSE(Popup().IsVisible());
    Ref<EventProgressHUD> celebration = At("HUD").GetBelow<EventProgressHUD>();
    celebration->ShowOverlay();
    popupController()->HideAll();
    Play(0.1);
    EXPECT_FALSE(Popup().IsVisible());
    celebration->HideOverlay();
    Play(0.1);
    ASSERT_TRUE(Popup().IsVisible());
    EXPECT_EQ(Popup().Source, "assigned_interstitial");

    AddOffer(R"({"k":"more","d":600})");
    std::string festival = Event().Key;
    // Travelling away and back to the same festival must not promote again, even with a new offer
    // there.
    for (const std::string& location : {std::string("0"), festival}) {
        TestShop::TravelTo(location);
        popupController()->HideAll();
        Play(1);
        EXPECT_FALSE(Popup().IsVisible());
    }
}

TEST_F(EventOffersTest, WhoHasRenovatedIsRemindedOnHisReturnButNotEachTime) {
    Announcements::AreWanted = true;
    // Tells whether a short absence brings up the offer, and closes it so that the next call
    // starts from a free screen.
    auto isShownOnReturn = [] {
        BeAway(1);
        bool isShown = Popup().IsVisible();
        popupController()->HideAll();
        return isShown;
    };
    EXPECT_FALSE(isShownOnReturn());
    // A renovation is what calls for the reminder: the first return after it shows the offer, the
    // second does not.
    shop.Location().PrestigeCount = 1;
    EXPECT_TRUE(isShownOnReturn());
    EXPECT_FALSE(isShownOnReturn());
}
