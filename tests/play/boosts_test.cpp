/*
 * Plays through boosts as a player would, tapping the real screens by their paths and comparing
 * cash, gems, speed and time left. Each test sets up a shop first, then gives itself gems or
 * boosts through the managers. Play runs the game on for moments, while Restart and BeAway stand
 * for the hours in which boosts run out. Where time or sales go on during a check, it allows a
 * small margin.
 */
#include "engine/nav/nav_mesh_agent.h"
#include "engine/text/text_renderer.h"
#include "game/boosts/ad_offer_manager.h"
#include "game/boosts/boost_refill_list_item.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/boosts/popup_ad_offer.h"
#include "game/boosts/popup_boost_details.h"
#include "game/core/core_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/state/consumable_boost_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/location/popup_idle_income.h"
#include "game/people/customer_controller.h"
#include "game/people/customer_manager.h"
#include "game/people/worker_base.h"
#include "game/store/popup_store.h"
#include "game/store/store_boosts.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/transform_toggle.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

namespace {

constexpr double Night = 8 * 3600;

class BoostsTest : public GameTest, protected GameAccess {
protected:
    static const ConsumableBoostSetting& Boost(std::string_view key) {
        return *gameSettingsManager()->FindConsumableBoost(key);
    }
    // Needs a profit boost to be running, as the result is used unchecked. The five seconds of
    // margin cover the time the test itself has played since.
    static void ExpectRunning(const std::string& key, double secondsLeft) {
        Play(0.1);
        EXPECT_EQ(ConsumableBoostManager::ActiveProfitBoost()->BoostKey, key);
        EXPECT_NEAR(ConsumableBoostManager::ActiveProfitBoost()->TimeLeft(), secondsLeft, 5);
    }
    // Finds the button in the row of the given boost in the boosts popup. It throws when there is
    // no such row, which one test uses to show that a boost is used up.
    static Object& UseButton(const std::string& key) {
        for (auto* tile : PopupBoostDetails::Instance()->AllBelow<BoostRefillListItem>())
            if (tile->Boost->Key == key) return *tile->object().Find("State/HasInventory/Use");
        throw std::runtime_error(key + " is not in the bag");
    }

    const std::string badge = "HUD/Profit Boost/Badge/Tag";
};

}  // namespace

TEST_F(BoostsTest, TheFreeBoostDoublesEverybodysSpeedAndAVideoDoublesTheNightsIncome) {
    TestShop shop("1");
    shop.Buy(0.2);
    // Without the tutorial done, the popup has the free choice that is tapped below.
    gameState()->HasCompleted2xAdTutorial = false;
    // Gives the shop time to have a worker and a customer, whose speeds are read next.
    Play(30);
    auto staff = world().FindAll<WorkerBase>();
    float walk = staff.front()->WalkSpeed(), stroll = world().Find<CustomerController>()->WalkSpeed();
    int gems = gameState()->Gems();

    Tap("HUD/Bottom Bar/Income Boost");
    Tap("Popups/Ad Boost Popup/Content/Frame/Body/Buttons/Free/Collect");
    EXPECT_EQ(gameState()->Gems(), gems);
    for (auto* worker : staff)
        EXPECT_EQ(worker->Get<NavMeshAgent>()->Speed, 2 * walk) << worker->object().Name();
    EXPECT_EQ(world().Find<CustomerController>()->WalkSpeed(), 2 * stroll);

    double evening = shop.Location().Cash();
    Restart(Night);
    WaitUntil([] { return PopupIdleIncome::Instance()->IsVisible(); }, 3);
    // The night has outlasted the free boost, so the speed is the one noted before it. The worker
    // is looked up anew after the restart.
    EXPECT_EQ(world().Find<WorkerBase>()->WalkSpeed(), walk);
    // The night's income is already in the cash, so the video has to add the same amount once
    // more.
    double cash = shop.Location().Cash(), earned = cash - evening;
    Tap("Popups/Idle Income Popup/Content/Frame/Body/Double/Buy/Video");
    Tap("Popups/Fake Ad Popup/Content/Frame/Body/Buttons/Ok");
    Play(0.1);
    EXPECT_FALSE(PopupIdleIncome::Instance()->IsVisible());
    EXPECT_NEAR(shop.Location().Cash() - cash, earned, earned / 100);  // the shop sells on meanwhile
}

TEST_F(BoostsTest, EachBoostOfTheQueueRunsAsLongAsWasPaidFor) {
    TestShop shop;
    gameState()->AddGems(1000, false);
    // The second profit-4x-1h joins the entry of the first, so the queue has three entries and the
    // middle one lasts two hours.
    for (auto key : {"profit-2x-4h", "profit-4x-1h", "profit-2x-30m", "profit-4x-1h"})
        EXPECT_TRUE(ConsumableBoostManager::BuyBoost(Boost(key)));
    ExpectRunning("profit-2x-4h", 4 * 3600);
    Restart(3600);
    ExpectRunning("profit-2x-4h", 3 * 3600);
    // Only three hours were left, but the five beyond them are not taken from the next boost,
    // which starts with its full two.
    Restart(Night);
    ExpectRunning("profit-4x-1h", 2 * 3600);
    EXPECT_EQ(TextAt(badge), "4x");
    BeAway(Night);
    ExpectRunning("profit-2x-30m", 1800);

    // The added hour was the entry's, and has gone with it.
    ConsumableBoostManager::BuyBoost(Boost("profit-4x-1h"));
    // One second more than the running boost has left, so the next one takes over whole.
    BeAway(1801);
    ExpectRunning("profit-4x-1h", 3600);
    BeAway(3601);
    // Gives the badge time to shrink to nothing.
    Play(1);
    EXPECT_TRUE(gameState()->ActiveConsumableBoosts.empty());
    EXPECT_EQ(At(badge).LocalScale().y, 0);
}

TEST_F(BoostsTest, TheRunningBoostCanBeExtendedForLess) {
    TestShop shop;
    gameState()->AddGems(1000, false);
    ConsumableBoostManager::BuyBoost(Boost("profit-2x-4h"));
    int gems = gameState()->Gems();
    const std::string refill = "State/NoInventory/Buy";
    const std::string question = "Popups/Confirm Purchase Popup/Content/";
    // Four hours are running and each refill adds four; the first is bought from the badge and the
    // second in the store.
    for (int hours : {8, 12}) {
        Play(0.5);
        // Closes what the last round left open, so that the tap reaches the HUD.
        popupController()->HideAll();
        Tap(hours == 8 ? badge : "HUD/Bottom Bar/Store");
        Play(0.5);
        SavePicture(hours == 8 ? "refill-boosts" : "refill-store");
        auto tiles = At("Popups").AllBelow<BoostRefillListItem>();
        // Only the running boost can be refilled, so there is one tile; front() below relies on
        // it.
        ASSERT_EQ(tiles.size(), 1u);
        Tap(*tiles.front()->object().Find(refill));
        Play(0.5);
        SavePicture("refill-question");
        Tap(question + "Frame/Body/Answers/Buy");
        ExpectRunning("profit-2x-4h", hours * 3600);
    }
    double price = Boost("profit-2x-4h").GemCost * gameSettingsManager()->Defaults().BoostRefillDiscount;
    // The lowered price is rounded for each refill, so it is rounded before it is doubled.
    EXPECT_EQ(gems - gameState()->Gems(), 2 * int(std::lround(price)));
}

TEST_F(BoostsTest, ASecondQuickTapDoesNotUseTheBoostThatMovesUp) {
    TestShop shop;
    const std::vector<std::string> kinds = {"profit-2x-30m", "profit-4x-1h", "income-2h"};
    for (auto& key : kinds) InventoryManager::AddItem(key, 1);
    // Counts the kinds of which any are left, as a count of zero is taken for false; it starts at
    // 3.
    auto held = [&] { return std::ranges::count_if(kinds, InventoryManager::CountItem); };
    Play(1);
    Tap(badge);
    Play(1);
    auto* tile = PopupBoostDetails::Instance()->AllBelow<BoostRefillListItem>().front();
    // Noted before the first tap, because the used row goes away and the next one moves up to this
    // very spot.
    Vec2 place = UseButton(tile->Boost->Key).rect().WorldBox().Centre();
    Finger finger;
    finger.Tap(place);
    Play(0.05);
    finger.Tap(place);
    // The tap after a twentieth of a second must be ignored, so just one of the three is gone.
    EXPECT_EQ(held(), 2);
    Play(0.5);
    // After half a second the same spot works again, now for the boost that has moved up.
    finger.Tap(place);
    EXPECT_EQ(held(), 1);
}

TEST_F(BoostsTest, CashIsPaidAsItWasShownWhateverTheShopEarnsByThen) {
    TestShop shop("1");
    double part = 0.2;
    shop.Buy(part);
    gameState()->AddGems(1000, false);
    InventoryManager::AddItem("income-2h", 1);
    Play(60);
    // Notes the amount on show, lets the shop grow, then taps and expects the noted amount. Each
    // call buys a further fifth of the shop, so the three calls go to 0.4, 0.6 and 0.8.
    auto expectPaid = [&](auto& tile, Object& button) {
        double shown = tile.Cash;
        shop.Buy(part += 0.2);
        Play(90);
        // Makes sure that the income has moved by more than 30 percent, or paying by the new
        // income would pass as well.
        EXPECT_GT(std::abs(tile.Boost->BaseIncome() / shown - 1), 0.3);
        CustomerManager::Instance()->CustomerRoot->DestroyChildren();  // else one may pay at that moment
        double before = shop.Location().Cash();
        Tap(button);
        EXPECT_NEAR(shop.Location().Cash() - before, shown, shown / 100) << tile.Boost->Key;
        popupController()->HideAll();
    };
    Tap("HUD/Bottom Bar/Store");
    auto& pack = *PopupStore::Instance()->AllBelow<StoreBoostListItem>().at(0);
    EXPECT_EQ(pack.Boost->Key, "income-30m");
    EXPECT_EQ(pack.object().Find("Title")->Get<TextRenderer>()->text(), CoreExtensions::Readable(pack.Cash));
    expectPaid(pack, *pack.object().Find("Button"));

    Play(1);
    Tap(badge);
    Object& use = UseButton("income-2h");
    expectPaid(*use.GetAbove<BoostRefillListItem>(), use);

    gameState()->CurrentAdOffer = "offer-income";
    // The timer has to be started before the active offer is asked for, as the result is used
    // unchecked.
    AdOfferManager::StartOfferTimer();
    PopupAdOffer::Instance()->ShowForOffer(*AdOfferManager::ActiveOffer());
    expectPaid(*PopupAdOffer::Instance()->BoostInfoComponent,
               At("Popups/Ad Offer Popup/Content/Frame/Body/Buttons/Ad-Or-Gems/Gems"));
}

TEST_F(BoostsTest, HeldBoostsAreUsedFromTheBadgeWithoutGems) {
    TestShop shop;
    Play(1);
    EXPECT_FALSE(IsActive(badge));
    InventoryManager::AddItem("profit-2x-30m", 2);
    InventoryManager::AddItem("income-2h", 1);
    int gems = gameState()->Gems();
    double cash = shop.Location().Cash();
    Play(1);
    SavePicture("badge-for-the-bag");
    // Boosts in the bag bring the badge up, but with none running there is no multiplier to write
    // on it.
    EXPECT_FALSE(IsActive(badge + "/Text"));

    Tap(badge);
    Tap(UseButton("income-2h"));
    // Compared exactly, which holds only while the shop earns nothing by itself.
    EXPECT_EQ(shop.Location().Cash(), cash + Boost("income-2h").BaseIncome());
    // The only one is used, so its row has gone.
    EXPECT_THROW(UseButton("income-2h"), std::runtime_error);
    Tap(UseButton("profit-2x-30m"));
    ExpectRunning("profit-2x-30m", 1800);
    EXPECT_EQ(InventoryManager::CountItem("profit-2x-30m"), 1);
    EXPECT_EQ(gameState()->Gems(), gems);
    EXPECT_EQ(TextAt(badge), "2x");
    EXPECT_EQ(TextAt("Popups/Boosts Popup/Content/Frame/Body/Queue/Rows/Running"), "2x Profit Boost");

    gameState()->HasPurchasedPermanentProfitMult = true;
    Tap(UseButton("profit-2x-30m"));
    // The second one adds its half hour to the running one: 1800 + 1800.
    ExpectRunning("profit-2x-30m", 3600);
    // The permanent doubling works together with the boost: 2 * 2.
    EXPECT_EQ(TextAt(badge), "4x");
    EXPECT_EQ(PopupBoostDetails::Instance()->PendingBoostsToggle->ActiveContentName(), "No Boosts");
}
