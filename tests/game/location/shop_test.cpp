/*
 * Checks the rules of a shop one at a time, mostly by changing its state or calling the scene
 * directly and comparing what comes out: prices, durations, looks, floating texts, deliveries and
 * the order of tickets. Expected values are worked out from the settings or from the item in use,
 * so the tests still hold when the balance changes. Tables and staff arrive in two steps: the
 * state knows of them at once, but the scene counts them only after the crate has been opened.
 */
#include "engine/text/text_renderer.h"
#include "engine/touch/input.h"
#include "game/boosts/global_ad_boost_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/consultant_state.h"
#include "game/data/state/equipment_state.h"
#include "game/data/state/income_tracker.h"
#include "game/data/state/product_station_state.h"
#include "game/data/state/upgrade_state.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/location/effects/floating_text.h"
#include "game/location/location_scene.h"
#include "game/location/order_shelf.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_table.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/people/character_skin.h"
#include "game/people/customer_manager.h"
#include "game/people/worker_base.h"
#include "game/ui/hud/hud_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/shop_watch.h"
#include "tests/support/test_shop.h"

#include <set>

namespace {

class ShopTest : public GameTest {
protected:
    // Lets the shop run under somebody's eyes, 20 frames a second.
    void Watch(double seconds) {
        constexpr double step = 0.05;
        for (double watched = 0; watched < seconds; watched += step) {
            PlayFrame(step);
            watch.Look(step);
        }
    }

    // Numbers begin at 1, as the product ids do, while the list begins at 0: Station(1) is entry
    // 0. There is no station 0; the unsigned index would wrap round.
    StationController& Station(int number) { return *shop.Scene().AllStations()[size_t(number) - 1]; }
    // The player's own character.
    WorkerBase& MainWorker() { return *shop.Scene().ActiveWorkers().front(); }
    // Returns the item that is worn, so that a test can take the expected effect from its own
    // modifier.
    Ptr<EquipmentState> Wear(std::string_view key, RarityLevels rarity) {
        auto item = EquipmentInventoryManager::AddItem(key, rarity, 1);
        EquipmentInventoryManager::EquipItem(*item);
        return item;
    }

    TestShop shop;
    ShopWatch watch;
};

}  // namespace

TEST_F(ShopTest, NoTwoCustomersShareHairOrOutfitWhileTheLooksLast) {
    shop.Unlock(1);
    CustomerManager& customers = *CustomerManager::Instance();
    for (int i = 0; i < 20; ++i) customers.SpawnCustomer();
    Play(0.1);
    std::set<const Sprite*> hairs, outfits;
    for (CustomerController* customer : customers.AllCustomers()) {
        const CharacterAppearanceSettings& looks = *customer->GetBelow<CharacterSkin>()->Appearance;
        // Sprites are compared by pointer; insert reports false as soon as one is met a second
        // time.
        EXPECT_TRUE(hairs.insert(looks.Look.FrontSprites.Hair).second);
        EXPECT_TRUE(outfits.insert(looks.Clothing.FrontSprites.Torso).second);
    }
    // Forty more on top of the twenty may use up the different looks. Repeats are allowed then,
    // but nobody may lack hair or clothes.
    for (int i = 0; i < 40; ++i) {
        const auto& looks = *customers.SpawnCustomer()->GetBelow<CharacterSkin>()->Appearance;
        EXPECT_TRUE(looks.Look.FrontSprites.Hair && looks.Clothing.FrontSprites.Torso);
    }
}

TEST_F(ShopTest, FloatingTextsStayClearOfEdgesAndCountersUnlessTheyBeginOutOfView) {
    Play(5);
    Box free = HUDController::Instance()->BubbleArea();
    auto showAt = [](Vec2 place) {
        return FloatingText::Show("Perfect Product!", place, {}, 450, 0, nullptr, "Gameplay [Below UI]",
                                  boostType::perfectProduct);
    };
    // One begins in the upper left corner of the free area, where part of it would stick out; the
    // other begins 900 below the lower edge.
    auto inCorner = showAt({free.Min.x, free.Max.y}), farBelow = showAt(free.Min - Vec2{0, 900});
    Play(0.8);
    // The first was pushed in until its left and upper edges lie on those of the area. The second
    // must not be pulled into view, so its top has to stay more than 500 below.
    EXPECT_NEAR(inCorner->WorldBox().Min.x, free.Min.x, 1);
    EXPECT_NEAR(inCorner->WorldBox().Max.y, free.Max.y, 1);
    EXPECT_LT(farBelow->WorldBox().Max.y, free.Min.y - 500);
}

TEST_F(ShopTest, AmountsThatFollowQuicklyDontCoverEachOther) {
    Play(5);
    std::vector<FloatingText*> texts;
    for (int i = 0; i < 4; ++i) {
        // The same place each time and only 0.15 seconds apart, so without giving way to each
        // other the four would overlap.
        FloatingText::ShowCash(5000, {0, -400});
        Play(0.15);
    }
    for (FloatingText* text : At("Game/Floating Texts").AllBelow<FloatingText>()) texts.push_back(text);
    // The pairs below mean something only while the four texts still exist.
    ASSERT_EQ(texts.size(), 4u);
    Play(0.1);
    // The time is played in the step of the loop, so the positions are compared at 0, 0.1, 0.2,
    // 0.3 and 0.4 seconds, during the movement and not just at its end.
    for (double played = 0; played < 0.5; played += 0.1, Play(0.1))
        for (FloatingText* one : texts)
            for (FloatingText* other : texts)
                EXPECT_TRUE(one == other || !one->WorldBox().Overlaps(other->WorldBox())) << played;
}

TEST_F(ShopTest, AmountsHaveTheirColourAlsoWhereALuckyMomentWasShown) {
    constexpr int all = 12;
    // Reads whichever text comes first in the tree, not necessarily the one shown last. That is
    // why each kind is shown twelve times: the text looked at shall have been used for it.
    auto colour = [] { return At("Game/Floating Texts").GetBelow<TextRenderer>()->color(); };
    FloatingText::ShowCash(1, {});
    Color usual = colour();
    // Lets the earlier texts run out, so that the next ones can take over their objects.
    Play(2);
    for (int i = 0; i < all; ++i) FloatingText::ShowLuck("Perfect Product!", {}, boostType::perfectProduct);
    EXPECT_NE(colour(), usual);
    Play(2);
    for (int i = 0; i < all; ++i) FloatingText::ShowCash(1, {});
    EXPECT_EQ(colour(), usual);
}

TEST_F(ShopTest, ReasonsForABetterPriceAddUp) {
    shop.Unlock(1);
    CustomerController& customer = *CustomerManager::Instance()->SpawnCustomer();
    Play(1);
    OrderedProductInfo& product = *customer.RequestInfo->OrderedProducts.front();
    // One delivery pays for one unit, so this does not enter the expected price. The large number
    // keeps the order open through the four deliveries.
    product.Quantity = 100;
    double value = Station(1).productStationState()->Production();
    double perfect = BaseComponent::defaultSettings()->PerfectProductMultiplier;
    struct Case {
        bool IsPerfect, HasBoughtProfit;
        double Times;
    };
    // The reasons are added, not multiplied. If the multiplier for perfection were 3, both
    // together would give 5 and not 6. With no reason at all the factor is 1, not 0.
    for (auto [isPerfect, hasBoughtProfit, times] : {Case{false, false, 1}, Case{true, false, perfect},
                                                     Case{false, true, 2}, Case{true, true, perfect + 2}}) {
        product.IsPerfectProduct = isPerfect;
        TestShop::gameState()->HasPurchasedPermanentProfitMult = hasBoughtProfit;
        // Read anew in each round, as the cash of earlier deliveries stays in the shop.
        double cash = shop.Location().Cash();
        customer.OnOrderDelivered(product);
        // The payment is a whole amount. Halves go to the even neighbour in the usual rounding
        // mode, so 2.5 becomes 2.
        EXPECT_EQ(shop.Location().Cash() - cash, std::nearbyint(value * times));
    }
}

TEST_F(ShopTest, OwnGearAndWatchedVideosSpeedUpTheWork) {
    shop.Unlock(1);
    StationTable& table = *Station(1).FirstTable();
    // The gear counts through the worker at the table, so he has to be assigned before durations
    // are compared.
    table.AssignToTable(MainWorker());
    EXPECT_FALSE(table.HasStandPointAvailable(MainWorker()));
    double usual = Station(1).productStationState()->Duration();
    EXPECT_DOUBLE_EQ(table.Duration(), usual);
    // The modifier is a factor on the time. With a usual 10 seconds and a modifier of 0.8 the
    // table needs 8, and with the boost below 4.
    usual *= Wear("trowel", RarityLevels::Rare)->GetModifierValue(EquipmentModifierType::ProductionSpeed);
    EXPECT_NEAR(table.Duration(), usual, 1e-6);
    Wear("clover", RarityLevels::Common);  // which is looked at later
    EXPECT_NEAR(table.Duration(), usual, 1e-6);
    // Time left on the timer is what makes the boost active; no video has to be played for it.
    TimerManager::SetTimeLeft(GlobalAdBoostManager::LocationBoostTimerId("0"), 100);
    EXPECT_NEAR(table.Duration(), usual / 2, 1e-6);
}

TEST_F(ShopTest, OwnGearMakesPerfectionLikelier) {
    float usual = MainWorker().PerfectionThreshold();
    // The chance is stored in percent and the threshold is a fraction: 5 percent gives 0.95. A
    // lower threshold means more perfect products.
    EXPECT_FLOAT_EQ(usual, 1 - BaseComponent::defaultSettings()->PerfectProductChance / 100);
    auto spoon = Wear("spoon", RarityLevels::Legendary);
    // The gear's value is already a fraction and replaces the base chance instead of being added
    // to it. With 5 percent as the base and 0.2 from the spoon the threshold is 0.8, not 0.75.
    float inGear = 1 - spoon->GetModifierValue(EquipmentModifierType::PerfectChance);
    EXPECT_LT(inGear, usual);
    EXPECT_FLOAT_EQ(MainWorker().PerfectionThreshold(), inGear);
}

TEST_F(ShopTest, ANewTableIsOfNoUseBeforeItsCrateIsOpen) {
    shop.Unlock(2);
    // Only the state is changed here. Two refreshes and a reload of the settings then follow, and
    // they must neither open the table nor send a second crate.
    Station(1).productStationState()->TablesUnlocked = 2;
    Station(1).RefreshTables(true, false);
    Station(1).RefreshTables(true, false);
    GameEvents::Trigger_GameConfigReloaded();
    EXPECT_EQ(Station(1).NumUnlockedTables(), 1);
    EXPECT_EQ(shop.OpenCrates(), 1);
    EXPECT_EQ(Station(1).NumUnlockedTables(), 2);

    // Customers know what sells, and what the player would like to sell.
    EXPECT_EQ(shop.Scene().GetAvailableProducts(), (std::vector<int>{1, 1, 1, 2, 2}));
    // With product 2 preferred, its station takes the preferred weight from the settings, while
    // station 1 stays at 2.
    shop.Location().PreferredProductSelection = 2;
    auto onSale = shop.Scene().GetWeightedStations();
    ASSERT_EQ(onSale.size(), 2u);
    EXPECT_EQ(onSale[0]->StationWeight, 2);
    EXPECT_EQ(onSale[1]->StationWeight, BaseComponent::defaultSettings()->PreferredStationWeight);
}

TEST_F(ShopTest, TimeElsewhereDoesNotCountForWhatAShopEarns) {
    shop.Unlock(1);
    TestShop::TravelTo("1");
    // The two sales bring 30 in about 2 seconds. If these 200 seconds counted too, the rate would
    // be near 30 / 202 = 0.15, well below the limit of 0.5.
    Play(200);
    TestShop::TravelTo("0");
    for (int sale = 0; sale < 2; ++sale) {
        Play(1);
        IncomeTracker::OnSale(15);
    }
    EXPECT_GT(shop.Location().ProfitPerSecond(), 0.5);
}

TEST_F(ShopTest, NewStaffArrivesInCrates) {
    int before = shop.Scene().countWorkersByRole("Worker");
    shop.Scene().AddWorkerFromUpgrade();
    // The state counts the new worker at once, so he would not be lost if the crate stayed closed;
    // the scene has him only after the opening.
    EXPECT_EQ(shop.Location().NumWorkers, before + 1);
    EXPECT_EQ(shop.Scene().countWorkersByRole("Worker"), before);
    EXPECT_EQ(shop.OpenCrates(), 1);
    EXPECT_EQ(shop.Scene().countWorkersByRole("Worker"), before + 1);
}

TEST_F(ShopTest, StaffKeepTheirLooksAndHaveOneEach) {
    auto looks = [this] {
        // A multiset, because a set would drop the second of two equal looks and hide what the
        // test is after. Head and hair together stand for one look.
        std::multiset<std::pair<const Sprite*, const Sprite*>> all;
        for (auto& worker : shop.Scene().ActiveWorkers()) {
            auto& look = *worker->characterSkin().Appearance;
            all.emplace(look.SkinTone.HeadSprite, look.Look.FrontSprites.Hair);
        }
        return all;
    };
    for (int i = 0; i < 5; ++i) shop.Scene().AddWorkerFromUpgrade();
    shop.OpenCrates();
    auto before = looks();
    for (size_t one = 0; auto& look : before) EXPECT_EQ(before.count(look), 1u) << one++;
    // Going away and coming back must bring the same looks again, and so must a restart, after
    // which they can come only from what was saved. The comparison is by sprite pointer and
    // ignores the order of the workers.
    TestShop::TravelTo("1");
    TestShop::TravelTo("0");
    EXPECT_EQ(looks(), before);
    Restart();
    EXPECT_EQ(looks(), before);
}

TEST_F(ShopTest, AConsultantLeavesWhenHeHasFinished) {
    auto hire = [] {
        auto consultant = Shared<ConsultantState>(std::make_shared<ConsultantState>());
        ConsultantManager::HireConsultant(consultant);
        return consultant;
    };
    auto first = hire();
    // A Ref turns false when its object is destroyed, which is how the test sees below that the
    // first consultant has really gone.
    Ref<WorkerBase> leaving = shop.Scene().ActiveConsultant;
    GameEvents::Trigger_ConsultantExpired(first.get());
    // Hired with no time in between, so the first is still on his way out when the second takes
    // his place.
    hire();
    Ref<WorkerBase> next = shop.Scene().ActiveConsultant;
    Play(10);
    EXPECT_FALSE(leaving);
    ASSERT_TRUE(next);
    // The first one's departure must not clear the entry, which belongs to his successor by now.
    // Nor may a consultant be counted among the hired workers.
    EXPECT_EQ(shop.Scene().ActiveConsultant, next);
    EXPECT_EQ(shop.Scene().countWorkersByRole("Worker"), shop.Location().NumWorkers);
}

TEST_F(ShopTest, UpgradesDoWhatTheySay) {
    shop.Unlock(1);
    auto& location = shop.Location();
    // Applies the first upgrade of the type that the current shop offers and returns its value, so
    // the expectation follows the table of settings. A shop without such a row gives 0.
    auto apply = [&](UpgradeType type) {
        for (auto* row : GameAccess::gameSettingsManager()->CurrentLocationBalanceSetting()->Upgrades) {
            if (row->UpgradeType != type) continue;
            location.FindOrCreateUpgradeState(row->Key)->ApplyUpgrade();
            return row->Value;
        }
        return 0.0;
    };
    auto station = Station(1).productStationState();
    // Read before anything is applied, because the upgrades act on the same station, shop and
    // worker.
    double duration = station->Duration(), production = station->Production();
    int customers = location.NumCustomers;
    float speed = MainWorker().WalkSpeed();
    double percentLess = apply(UpgradeType::stationSpeed),
           times = apply(UpgradeType::productProfitMultiplier);
    double more = apply(UpgradeType::moreCustomers), percentFaster = apply(UpgradeType::workerMove);
    // The values differ in kind. Speeds are percentages, so 20 turns a duration of 10 into 8 and a
    // walking speed of 100 into 120; the profit is a factor, and the customers are a number to
    // add.
    EXPECT_NEAR(station->Duration(), duration * (100 - percentLess) / 100, 1e-5);
    EXPECT_EQ(station->Production(), production * times);
    EXPECT_EQ(location.NumCustomers, customers + more);
    EXPECT_NEAR(MainWorker().WalkSpeed(), speed * (100 + percentFaster) / 100, 1e-3);
}

TEST_F(ShopTest, TicketsAreMadeInTheOrderOfTheCustomers) {
    // The templates may outlive one test, so the shelf is read in only when it is not yet known.
    if (!layouts().HasTemplate("Test Shelf"))
        layouts().ReadText("shelf.xml", R"(<templates><object name="Test Shelf">
            <OrderShelf ShelfSlots="Left, Right"/>
            <object name="Left"><ShelfSlot ProductRenderer="."/><SpriteRenderer/></object>
            <object name="Right"><ShelfSlot ProductRenderer="."/><SpriteRenderer/></object>
        </object></templates>)");
    OrderShelf& shelf = *Copy(*layouts().Template("Test Shelf"), world().Scene()).Get<OrderShelf>();
    // Three tickets for two slots: the shelf has to add a slot instead of refusing. The customer
    // ids are out of order on purpose.
    for (int customer : {12, 9, 10})
        shelf.ClaimAvailableShelf().OrderedProduct = std::make_shared<OrderedProductInfo>(customer, 1, 1);
    EXPECT_EQ(shelf.AllShelfSlots().size(), 3u);

    // A role that does not make the product gets nothing, and the ticket stays available for the
    // right one.
    EXPECT_FALSE(shelf.RequestOrder("Chef"));
    std::vector<int> customers;
    // A ticket is handed out once, the lowest customer id first, and the loop ends when none is
    // left.
    while (auto ticket = shelf.RequestOrder("Worker"))
        customers.push_back(ticket->OrderedProduct->CustomerId);
    EXPECT_EQ(customers, (std::vector<int>{9, 10, 12}));

    EXPECT_FALSE(shelf.ClaimFilledShelf());
    ShelfSlot& slot = *shelf.AllShelfSlots()[1];
    shelf.DeliverProduct(slot);
    // A filled slot is given to one server only; the second request finds nothing, although the
    // product still lies there.
    EXPECT_EQ(shelf.ClaimFilledShelf(), &slot);
    EXPECT_FALSE(shelf.ClaimFilledShelf());
    shelf.TakeOrderFromShelf(slot);
    // The emptied slot is used again before the shelf grows any further.
    EXPECT_EQ(&shelf.ClaimAvailableShelf(), &slot);
}
