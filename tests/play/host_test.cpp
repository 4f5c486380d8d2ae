/*
 * Tests the character who walks into the shop with an offer that is paid for by a video or by
 * gems. One group of tests runs in each shop and checks where he stands: in view, clear of
 * machines, prices and parcels, and neither losing taps nor stealing them. The others use a shop
 * without stations, where a test sets the offer itself, waits for the character to reach a state,
 * taps him and compares gems, cash or inventory before and after. AdOfferManager holds the current
 * offer, the character's controller follows it through the states Show, Idle, Finished and None,
 * and PopupAdOffer takes the payment.
 */
#include "engine/draw/screen.h"
#include "engine/text/text_renderer.h"
#include "engine/ui/button.h"
#include "game/app/popup_settings.h"
#include "game/boosts/ad_offer_character_controller.h"
#include "game/boosts/ad_offer_manager.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/boosts/popup_ad_offer.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/ad_offer_setting.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"
#include "game/location/location_scene.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/stations/product_station_machine.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_button.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/location/stations/tooltips.h"
#include "game/location/touch_box.h"
#include "game/location/upgrade_decoration.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/people/character_skin.h"
#include "game/rewards/popup_crate_card_drop.h"
#include "game/rewards/popup_crate_open.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"
#include "tests/support/test_videos.h"

namespace {

using State = AdOfferCharacterState;

class HostTest : public GameTest, protected GameAccess {
protected:
    // Without a station the shop earns nothing, and no offer comes but those that a test makes.
    explicit HostTest(const std::string& name = "0") : shop(name) {
        gameState()->HasClickedReviewPopup = true;
    }

    // Looked up on each call, because tests restart the game and travel, and a kept reference
    // might outlive the scene.
    static AdOfferCharacterController& Host() { return *world().Find<AdOfferCharacterController>(); }
    // Waits at most 10 seconds for him to get there, since walking in and out takes time.
    static void WaitFor(State state) {
        WaitUntil([&] { return Host().GetState<State>() == state; }, 10);
    }
    // Makes the offer current as if it had been drawn, then starts its timer so that he comes with
    // it. The key must exist in the settings, as the result is dereferenced.
    static const AdOfferSetting& Offer(const std::string& key) {
        gameState()->CurrentAdOffer = key;
        AdOfferManager::StartOfferTimer();
        return *AdOfferManager::ActiveOffer();
    }
    static int PriceOf(const std::string& key) { return gameSettingsManager()->FindAdOffer(key)->GemPrice; }
    // Taps the place on the screen and not the object, so anything lying over him would catch the
    // finger. That needs him to stand still, hence the wait for Idle. The assertion leaves only
    // this helper; the calling test goes on.
    static void TapHost() {
        WaitFor(State::Idle);
        Play(0.5);
        Finger().Tap(Host().OfferIcon->object().Position().XY());
        ASSERT_TRUE(PopupAdOffer::Instance()->IsVisible());
    }
    // Gives the gems that came or went.
    int Take(const std::string& key, bool forGems) {
        bool hasChoice = Offer(key).PurchaseOption == "ad-gem";
        int gems = gameState()->Gems();
        TapHost();
        Tap(buttons + (forGems ? "Ad-Or-Gems/Gems" : hasChoice ? "Ad-Or-Gems/Video/Ads" : "Ad-Only/Ads"));
        if (!forGems) {
            Play(0.5);
            TapOver("HUD/Gems");  // the offer has lifted it, but not above the video
            Tap("Popups/Fake Ad Popup/Content/Frame/Body/Buttons/Ok");
        }
        WaitFor(State::Finished);
        EXPECT_FALSE(PopupAdOffer::Instance()->IsVisible());
        return gameState()->Gems() - gems;
    }

    TestShop shop;
    const std::string buttons = "Popups/Ad Offer Popup/Content/Frame/Body/Buttons/";
};

class HostInEveryShopTest : public HostTest, public testing::WithParamInterface<std::string> {
protected:
    HostInEveryShopTest() : HostTest(GetParam()) {}
    // The tests here change the window, which is shared by the whole program. Restoring it in the
    // destructor works even when an assertion has ended the test early.
    ~HostInEveryShopTest() override { screen() = {}; }
};

// Each TEST_P below runs once for each of these shops.
INSTANTIATE_TEST_SUITE_P(In, HostInEveryShopTest, testing::ValuesIn(TestShop::All()));

}  // namespace

TEST_P(HostInEveryShopTest, HeComesByHimselfWhereHeIsSeenAndCoversNoMachine) {
    shop.BuyEverything();
    // No offer is set here: with everything bought he has to come on his own, for which he gets 90
    // seconds.
    WaitUntil([] { return Host().IsBubbleActive(); }, 90);
    InventoryManager::AddItem("income-2h", 1);
    Play(2);
    SavePicture("host-" + GetParam());
    // A long, narrow window, in which he must be just as visible.
    screen().SetSize({1560, 720});
    Play(0.5);
    SavePicture("host-phone-" + GetParam());
    Box bubble = Host().OfferBubbleRoot->Find("Look/Back")->Get<SpriteRenderer>()->WorldBox();
    // The part shared with the view equals the bubble only if the bubble lies wholly inside. A box
    // from 2 to 4 in a view that ends at 3 would share just 2 to 3, and fail.
    EXPECT_EQ(bubble.Common(MainView().World), bubble);
    for (auto* machine : shop.Scene().AllBelow<ProductStationMachine>())
        EXPECT_FALSE(bubble.Overlaps(machine->GetBelow<SpriteRenderer>()->WorldBox()))
            << machine->object().Path();

    // A finger that moves 40 units before it lifts is a drag and must not open the offer.
    Finger().Drag(bubble.Centre(), {0, -40});
    EXPECT_FALSE(PopupAdOffer::Instance()->IsVisible());
    TapHost();
    auto shown = PopupAdOffer::Instance()->GetBelow<CharacterSkin>(),
         tapped = Host().GetBelow<CharacterSkin>();
    // The popup has to show the same man who was tapped. Head and beard stand for his whole look.
    EXPECT_EQ(shown->SkinSprites.Head->sprite(), tapped->SkinSprites.Head->sprite());
    EXPECT_EQ(shown->AppearanceSprites.Beard->sprite(), tapped->AppearanceSprites.Beard->sprite());
    Play(2.5);
    SavePicture("host-offer-" + GetParam());
}

TEST_P(HostInEveryShopTest, NoTooltipTakesHisTap) {
    // Enough for any station, so a tap that lands on a price instead of on him would buy
    // something, and the check on IsUnlocked below would notice.
    shop.Location()._SetCash(1e30);
    for (auto& station : shop.Scene().AllStations())
        for (float height : {60.f, 160.f}) {
            SCOPED_TRACE(station->object().Name() + " at " + std::to_string(height));
            // Each round needs a fresh offer, since closing the popup at the end of the round
            // sends him away. Waiting for None there keeps him from being met on his way out.
            AdOfferManager::PickNextAdOffer();
            WaitFor(State::Idle);
            station->Tapped({});
            Play(0.5);
            // Two heights above his feet are tried, low and high on the figure, with the station's
            // tooltip open.
            Finger().Tap(Host().object().Position().XY() + Vec2{0, height});
            EXPECT_TRUE(PopupAdOffer::Instance()->IsVisible());
            EXPECT_FALSE(station->IsUnlocked());
            popupController()->HideAll();
            WaitFor(State::None);
        }
}

TEST_P(HostInEveryShopTest, HeStandsApartFromPricesAndParcelsInEveryWindow) {
    // Places a parcel at each decoration by hand, so that all the spots are taken at once and not
    // just those that the course of a game would fill.
    std::vector<UpgradeDeliveryCrate*> parcels;
    for (auto* decoration : shop.Scene().AllBelow<UpgradeDecoration>()) {
        Object& place = *decoration->object().Find("Box");
        parcels.push_back(&UpgradeDeliveryCrate::Create(place, place.Position(), 0.8f));
    }
    AdOfferManager::PickNextAdOffer();
    WaitFor(State::Idle);
    // Taken once, when he has arrived. It is in world units, so it serves for the tooltips further
    // down too.
    Box host = Host().OfferBubbleRoot->Get<TouchBox>()->WorldBox();
    // The height stays at 720 while the width grows, from 4:3 up to 21:9. What he stands apart
    // from in one shape could move into him in another.
    for (Vec2 shape : {Vec2{960, 720}, {1152, 720}, {1280, 720}, {1560, 720}, {1680, 720}}) {
        screen().SetSize(shape);
        Play(0.5);
        for (auto* parcel : parcels)
            for (auto* drawn : parcel->AllBelow<SpriteRenderer>())
                EXPECT_FALSE(drawn->Enabled() && drawn->WorldBox().Overlaps(host))
                    << drawn->object().Path() << " at " << shape.x;
    }
    auto& tooltip = *StationUnlockTooltip::Instance();
    // Takes stations and plots alike. Both must still be locked, because the unlock tooltip is the
    // one measured, and nothing is bought here.
    auto expectApart = [&](auto& closed) {
        SCOPED_TRACE(closed.object().Name());
        closed.Tapped({});
        Play(0.5);
        EXPECT_FALSE(tooltip.Root()->rect().WorldBox().Overlaps(host));
        auto number = tooltip.UnlockButton->GetBelow<TextRenderer>();
        number->SetText("888,8 ww");  // none is longer
        Play(0.04);
        // Measures the text as drawn, centred on its label, because the label's own box would not
        // show whether the number spills over. The shared part equals the text only if it fits on
        // the button.
        Box set = Box::Around(number->object().rect().WorldBox().Centre(), number->RenderedSize());
        EXPECT_EQ(set.Common(tooltip.UnlockButton->object().rect().WorldBox()), set);
    };
    for (auto& station : shop.Scene().AllStations()) expectApart(*station);
    for (auto& plot : shop.Scene().Plots().All())
        if (!plot->IsUnlocked()) expectApart(*plot);
}

TEST_P(HostInEveryShopTest, HeKeepsNobodyFromBuying) {
    shop.Location()._SetCash(1e30);
    AdOfferManager::PickNextAdOffer();
    WaitFor(State::Idle);
    // Buys with a finger at the button's place, so he would catch the tap if he stood in front of
    // it. The button is passed as a function because it is to be looked up only after the tooltip
    // has opened.
    auto buy = [](auto& thing, auto button) {
        int level = thing.CurrentLevel();
        thing.Tapped({});
        Play(0.5);
        Finger().Tap(button()->object().rect().WorldBox().Centre());
        EXPECT_GT(thing.CurrentLevel(), level) << thing.object().Name();
        EXPECT_FALSE(PopupAdOffer::Instance()->IsVisible());
        popupController()->HideAll();
        // Leaves nothing open that could cover the next station or catch its tap.
        HideTooltips();
        Play(0.5);
    };
    auto price = [] { return StationUnlockTooltip::Instance()->UnlockButton; };
    for (auto& station : shop.Scene().AllStations()) {
        // The first purchase unlocks the station, the second raises its level through the other
        // tooltip. Plots are bought once, and those already open are skipped.
        buy(*station, price);
        buy(*station, [] { return StationUpgradeTooltip::Instance()->Button(); });
    }
    for (auto& plot : shop.Scene().Plots().All())
        if (!plot->IsUnlocked()) buy(*plot, price);
}

TEST_P(HostInEveryShopTest, HeBringsOnlyCratesThatCanBeOpenedThere) {
    // Offers are drawn until a crate comes up, which is then claimed and has to open. If 200 draws
    // bring none, that is right only at an event, where he may have no crate to give.
    for (int draw = 0; draw < 200; ++draw) {
        AdOfferManager::PickNextAdOffer();
        const AdOfferSetting& offer = *AdOfferManager::ActiveOffer();
        if (offer.RewardType() != RewardDropTypes::Crate) continue;
        AdOfferManager::ClaimOffer(offer);
        ASSERT_TRUE(PopupCrateOpen::Instance()->IsVisible());
        return;
    }
    EXPECT_TRUE(EventManager::IsCurrentLocationEvent()) << "at home he does bring one";
}

TEST_F(HostTest, EachKindOfRewardIsGivenOnceForAVideoOrForGems) {
    gameState()->AddGems(100, false);
    EXPECT_EQ(Take("offer-gems", false), 5);
    for (bool forGems : {false, true}) {
        double cash = shop.Location().Cash();
        EXPECT_EQ(Take("offer-income", forGems), forGems ? -PriceOf("offer-income") : 0);
        // The sum can be compared exactly because this shop has no station that would earn
        // something meanwhile.
        EXPECT_EQ(shop.Location().Cash() - cash,
                  gameSettingsManager()->FindConsumableBoost("adoffer-income-10m")->BaseIncome());

        EXPECT_EQ(Take("offer-profit", forGems), forGems ? -PriceOf("offer-profit") : 0);
        // Holds in both rounds, so a second boost must not raise the factor to 4.
        EXPECT_EQ(ConsumableBoostManager::ActiveProfitMultiplier(), 2);

        size_t gear = gameState()->EquipmentInventory.size();
        EXPECT_EQ(Take("offer-card", forGems), forGems ? -PriceOf("offer-card") : 0);
        EXPECT_EQ(gameState()->EquipmentInventory.size(), gear + 1);
        EXPECT_TRUE(PopupCrateCardDrop::Instance()->IsVisible());
        popupController()->HideAll();
    }
    // The boosts have to take effect at once and must not also lie in the inventory, which would
    // give them twice.
    EXPECT_FALSE(InventoryManager::HasItem("adoffer-profit-2x-10m", 1) ||
                 InventoryManager::HasItem("adoffer-income-10m", 1));
    for (bool forGems : {false, true}) {
        Take("offer-crate", forGems);
        EXPECT_TRUE(PopupCrateOpen::Instance()->IsVisible());
        popupController()->HideAll();
    }
    // One for the gems, three kinds in two rounds and the crate twice: 1 + 6 + 2 = 9.
    EXPECT_EQ(gameState()->TotalAdOffersClaimed, 9);
}

TEST_F(HostTest, AnOpenOfferOutlastsARestartAndABrokenVideoButNotTheCloseButton) {
    int gems = gameState()->Gems();
    Offer("offer-income");
    TapHost();
    // Restarts with the popup open and unpaid. He has to return with the same offer.
    Restart();
    TapHost();
    EXPECT_EQ(PopupAdOffer::Instance()->Offer->Key, "offer-income");

    auto& videos = TestVideos::Install();
    Tap(buttons + "Ad-Or-Gems/Video/Ads");
    EXPECT_TRUE(IsActive(buttons + "Loading"));
    // The video ends without a result. The buttons must come back by themselves once the timer
    // from the settings has run out, or the player would be stuck at the loading sign; one second
    // is added as slack.
    videos.BreakOff();
    WaitUntil([&] { return IsActive(buttons + "Ad-Or-Gems"); },
              gameSettingsManager()->Defaults().OnHideAdTriggerTimer + 1);

    Tap("Popups/Ad Offer Popup/Content/Frame/Close");
    // Closing, unlike a broken video, gives the offer up: he leaves, nothing counts as claimed and
    // the gems are unchanged.
    WaitFor(State::None);
    EXPECT_FALSE(Host().IsShowing());
    EXPECT_EQ(gameState()->TotalAdOffersClaimed, 0);
    EXPECT_EQ(gameState()->Gems(), gems);
}

TEST_F(HostTest, AVideoPaysForTheOfferThatItWasStartedFor) {
    auto& videos = TestVideos::Install();
    int gems = gameState()->Gems();
    PopupAdOffer::Instance()->ShowForOffer(Offer("offer-gems"));
    Tap(buttons + "Ad-Only/Ads");
    // The popup moves on to another offer while the video for the first is still running. The
    // reward must follow the offer that started the video, so five gems come and no crate opens.
    PopupAdOffer::Instance()->ShowForOffer(Offer("offer-crate"));
    videos.Watch();
    Play(0.1);
    EXPECT_EQ(gameState()->Gems(), gems + 5);
    EXPECT_FALSE(PopupCrateOpen::Instance()->IsVisible());
}

TEST_F(HostTest, FreeTimeWhileItLastsAndASubscriptionTakeThePlaceOfTheVideo) {
    // Three seconds in which offers are free. The second offer is shown within them, and its video
    // button must return when they are over, without the popup being opened again.
    TimerManager::SetTimeLeft("ad_offer_skip", 3);
    int gems = gameState()->Gems();
    PopupAdOffer::Instance()->ShowForOffer(Offer("offer-gems"));
    Tap(buttons + "Ad-Skip");
    EXPECT_EQ(gameState()->Gems(), gems + 5);
    PopupAdOffer::Instance()->ShowForOffer(Offer("offer-gems"));
    WaitUntil([&] { return IsActive(buttons + "Ad-Only"); }, 3);

    // Another five gems without a video. The counter stands at 1 after two offers, so it counts
    // the subscription and not the free time before it.
    PopupAdOffer::Instance()->VIPClicked();
    EXPECT_EQ(gameState()->Gems(), gems + 10);
    EXPECT_EQ(gameState()->VipAdsSkipped, 1);
}

TEST_F(HostTest, HeDoesNotComeOnlyToLeave) {
    PopupSettings::Instance()->Show();
    Offer("offer-gems");
    // An open popup holds him back in Show. The offer is withdrawn meanwhile, so he must not walk
    // in once the popup is gone.
    WaitFor(State::Show);
    AdOfferManager::SkipOffer();
    Play(0.1);
    popupController()->HideAll();
    Play(0.5);
    EXPECT_FALSE(Host().IsShowing());
}

TEST_F(HostTest, HeNeverTravelsAlong) {
    // Travels once from each state, each time to a different shop.
    for (auto [state, destination] :
         {std::pair{State::Show, "1"}, {State::Idle, "2"}, {State::Finished, "3"}}) {
        Offer("offer-gems");
        WaitUntil([] { return Host().IsShowing(); });
        if (state != State::Show) WaitFor(State::Idle);
        // Finished is reached from Idle by withdrawing the offer, so he is on his way out when the
        // journey begins.
        if (state == State::Finished) AdOfferManager::SkipOffer();
        WaitFor(state);
        TestShop::TravelTo(destination);
        EXPECT_FALSE(Host().IsShowing()) << EnumName(state);
        // Long enough for him to walk in late, in case the old offer or his state had come along
        // to the new shop.
        Play(6);
        EXPECT_FALSE(Host().IsShowing()) << EnumName(state);
    }
}
