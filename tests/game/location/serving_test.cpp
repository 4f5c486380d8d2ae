/*
 * Plays real frames of a shop and follows an order from the customer to a ticket on the shelf, to
 * a filled slot and to the payment. The fixture keeps customers from coming by themselves, so a
 * test decides who enters and what he wants, and then waits for conditions rather than for fixed
 * times. The two derived fixtures pick a shop by its id and fetch the server found there, so that
 * one scenario can be run against a cashier and a waiter.
 */
#include "game/data/state/product_station_state.h"
#include "game/location/customer_table.h"
#include "game/location/stations/station_controller.h"
#include "game/people/cashier_controller.h"
#include "game/people/waiter_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/perfect_products.h"
#include "tests/support/shop_watch.h"
#include "tests/support/test_shop.h"

namespace {

// A shop with one server and two stations, to which only those come whom the test lets in.
class ServingTest : public GameTest {
protected:
    // The customer count must be zero before time is played, or customers with orders of their own
    // would mix with those of the test.
    explicit ServingTest(const std::string& name) : shop(name) {
        shop.Location().NumCustomers = 0;
        shop.Unlock(2);
        shop.OpenCrates();
        Play(5);
    }

    // He wants so many of the first product and so many of the second.
    CustomerController& LetIn(int first, int second) {
        CustomerManager::Instance()->TryToSpawn();
        CustomerController& customer = *CustomerManager::Instance()->AllCustomers().back();
        // He gets a request of his own first; replacing it before that would risk its being
        // overwritten. A quantity of zero adds no line to the new one.
        WaitUntil([&] { return bool(customer.RequestInfo); });
        customer.RequestInfo = std::make_shared<CustomerRequestInfo>(customer.CustomerId);
        if (first > 0) customer.RequestInfo->AddToOrder(1, first);
        if (second > 0) customer.RequestInfo->AddToOrder(2, second);
        return customer;
    }
    // The product of each ticket on the shelf.
    std::vector<int> Tickets() {
        std::vector<int> products;
        for (auto& slot : Shelf().AllShelfSlots())
            if (slot->OrderedProduct) products.push_back(slot->OrderedProduct->ProductId);
        return products;
    }
    bool IsAnythingReady() {
        return std::ranges::any_of(Shelf().AllShelfSlots(), [](auto& slot) { return slot->IsFilled; });
    }
    OrderShelf& Shelf() { return *shop.Scene().orderShelf(); }

    // While one order is ready and another customer wants to order, the server is away; then he comes back.
    void ExpectWhatIsReadyGoesFirst(WorkerBase& server) {
        // Holds the order and not the customer, since the customer may be gone by the time it is
        // complete.
        auto order = LetIn(1, 0).RequestInfo;
        WaitUntil([&] { return !Tickets().empty(); });
        // Switched off only after the ticket is on the shelf: the product can be made, but nobody
        // brings it out. When he returns, both tasks wait for him at once.
        server.stateMachine().SetEnabled(false);
        CustomerController& next = LetIn(1, 0);
        WaitUntil([&] { return IsAnythingReady() && next.IsReadyToOrder(); });
        server.stateMachine().SetEnabled(true);
        WaitUntil([&] { return order->TotalQuantityRemaining() == 0; });
        // Asked at the moment the first order is complete. The wait after it shows that the second
        // customer is only put off, not forgotten.
        EXPECT_FALSE(next.OrderPlaced);
        WaitUntil([&] { return next.OrderPlaced; });
    }

    TestShop shop;
};

class CashierTest : public ServingTest {
protected:
    CashierTest() : ServingTest("1") {}
    // Initialised after the base constructor, so the scene stands by then and the stations are
    // unlocked.
    CashierController& cashier = *shop.Scene().GetBelow<CashierController>();
};

class WaiterTest : public ServingTest {
protected:
    WaiterTest() : ServingTest("2") {}
    WaiterController& waiter = *shop.Scene().GetBelow<WaiterController>();
};

}  // namespace

TEST_F(CashierTest, EachUnitOfEachLineGetsATicketAndIsPaidFor) {
    double cash = shop.Location().Cash();
    CustomerController& customer = LetIn(3, 1);
    WaitUntil([&] { return customer.OrderPlaced; });
    // One ticket for each unit, not for each line: 3 + 1 units give four.
    EXPECT_EQ(Tickets(), (std::vector{1, 1, 1, 2}));
    ShopWatch watch;
    // The comma makes the watch look at each check before its count is read.
    WaitUntil([&] { return watch.Look(0.02), watch.Served() == 1; }, 90);
    EXPECT_EQ(shop.Location().Cash() - cash, watch.Sold());
    EXPECT_EQ(watch.Stuck(), std::vector<std::string>());
    EXPECT_EQ(Tickets(), std::vector<int>());
    Play(5);
    EXPECT_TRUE(cashier.IsNear(Shelf().WorkerLine()->WorldPosFromPosition(0), 10));
}

TEST_F(CashierTest, WhatIsReadyGoesOutBeforeTheNextOrder) { ExpectWhatIsReadyGoesFirst(cashier); }

TEST_F(CashierTest, ACustomerIsSeenToWaitInVainWhenHisTicketIsLost) {
    CustomerController& customer = LetIn(1, 0);
    WaitUntil([&] { return customer.OrderPlaced; });
    // With his only ticket gone nobody will make the product, so the watch has to report him.
    Shelf().TakeOrderFromShelf(*Shelf().AllShelfSlots()[0]);
    ShopWatch watch;
    WaitUntil([&] { return watch.Look(0.02), !watch.Stuck().empty(); }, 2);
}

TEST_F(CashierTest, NobodyMovesUpInTheLineAndTheNextTakesTheGap) {
    WorkerWaitLine& line = *Shelf().WorkerLine();
    WorkerBase &second = shop.Scene().SpawnCashier(), &third = shop.Scene().SpawnCashier();
    EXPECT_EQ(line.GetPositionInLine(second), line.WorldPosFromPosition(1));
    EXPECT_EQ(line.GetPositionInLine(third), line.WorldPosFromPosition(2));
    // The repeated release must change nothing. The third worker then takes the gap at 1 although
    // he had 2, and the second gets 3, because 2 is not given out again.
    line.ReleasePosition(second);
    line.ReleasePosition(second);
    EXPECT_EQ(line.GetPositionInLine(third), line.WorldPosFromPosition(1));
    EXPECT_EQ(line.GetPositionInLine(second), line.WorldPosFromPosition(3));
}

TEST_F(WaiterTest, WhatIsReadyGoesOutBeforeTheNextOrder) { ExpectWhatIsReadyGoesFirst(waiter); }

TEST_F(WaiterTest, HeTakesAllOrdersAtTheTableOfWhoCameFirst) {
    waiter.stateMachine().SetEnabled(false);
    std::vector<CustomerController*> guests;
    for (int chair = 0; chair < 4; ++chair) guests.push_back(&LetIn(1, 0));
    WaitUntil([&] { return std::ranges::all_of(guests, &CustomerController::IsReadyToOrder); });
    // Four guests are ready before he may start, so he has a real choice between tables.
    waiter.stateMachine().SetEnabled(true);
    WaitUntil([&] { return !Tickets().empty(); });
    Ref<CustomerTable> table = guests[0]->FindTableWhereSeated();
    // Checked in both directions: guests at the first one's table have ordered, and guests
    // elsewhere have not.
    for (auto* guest : guests) EXPECT_EQ(guest->OrderPlaced, table->HasCustomer(*guest));
    EXPECT_FALSE(table->AssignedWorker);
}

TEST_F(WaiterTest, HisOwnProductGoesStraightToItsGuestWhoPaysMoreWhenItIsPerfect) {
    PerfectProducts luck;
    double cash = shop.Location().Cash();
    auto order = LetIn(0, 1).RequestInfo;
    WaitUntil([&] { return waiter.CurrentState() == "FillingOrder"; });
    // Also ends when a shelf slot is filled, so that a product taking the wrong way is caught by
    // the next check instead of by a timeout.
    WaitUntil([&] { return IsAnythingReady() || order->TotalQuantityRemaining() == 0; });
    EXPECT_EQ(Tickets(), std::vector<int>());
    EXPECT_EQ(shop.Location().Cash() - cash, PerfectProducts::PriceAt(*shop.Scene().AllStations()[1]));
}

TEST_F(WaiterTest, ATableWithNothingLeftToOrderIsFreed) {
    CustomerController& guest = LetIn(1, 0);
    WaitUntil([&] { return bool(waiter.AssignedTable); });
    // Set by hand once he has chosen the table, so there is nothing left to ask. Both ends of the
    // link, his and the table's, must be cleared.
    guest.OrderPlaced = true;
    WaitUntil([&] { return !waiter.AssignedTable; });
    EXPECT_FALSE(guest.FindTableWhereSeated()->AssignedWorker);
}

TEST_F(WaiterTest, AGuestFindsHisChairAtATableThatIsStillGrowing) {
    // The count of unlocked tables is also the index of the first locked one: with 2 unlocked,
    // these are 0 and 1, and the next is 2.
    CustomerTable& table = *shop.Scene().CustomerTables()[size_t(shop.Location().NumCustomerTablesUnlocked)];
    // Noted before the table is added, because the customer must be sent to the chair's final
    // place and not to where it is during the growth.
    Vec3 chair = table.CustomerSeatPoints[0]->Position();
    shop.Scene().AddCustomerTablesFromUpgrade(1);
    EXPECT_FALSE(table.IsUnlocked());
    shop.OpenCrates();
    EXPECT_TRUE(table.IsUnlocked());
    EXPECT_EQ(table.AssignToCustomer(*CustomerManager::Instance()->SpawnCustomer()), chair);
}
