/*
 * Follows the customers, vehicles, staff and order shelf of a running shop, adds up what is sold
 * and notes what seems stuck. Look takes newcomers into the visits, books what has been delivered
 * since, and then checks the waiting, the workers and the shelf. A listener on incoming cash also
 * books sales and notes the current prices, which may change within a frame. The visits are the
 * shared ground: WatchSales removes the finished ones, and the later checks take those left as the
 * open orders.
 */
#include "tests/support/shop_watch.h"

#include "engine/object/world.h"
#include "game/core/game_events.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/location_scene.h"
#include "game/location/order_shelf.h"
#include "game/location/plots/weed_shelf.h"
#include "game/people/customer_manager.h"
#include "game/people/worker_base.h"

namespace {

// Longer than any way through the shop and any unit of work.
constexpr double tooLong = 60, aMoment = 1;
// Limits the whole stay, even one that is explained throughout, while aMoment limits the
// unexplained stretch alone.
constexpr double longestVisit = 300;

// What one unit brings right now, rounded to a whole number. With a production of 15 and a
// multiplier of 1.5, a perfect unit comes to 22.5, which the default rounding mode takes to the
// even 22. A product without a station counts as 0.
double PriceOf(const OrderedProductInfo& product) {
    auto location = GameAccess::gameState()->CurrentLocationState();
    auto station = location->FindProductStationStateByProductId(product.ProductId);
    double value = station ? station->Production() : 0;
    float perfection = GameAccess::gameSettingsManager()->Defaults().PerfectProductMultiplier;
    return std::nearbyint(product.IsPerfectProduct ? value * perfection : value);
}

std::vector<WorkerBase*> Staff() {
    std::vector<WorkerBase*> staff;
    // Children that aren't workers are passed over. The list is gathered anew for each check, so
    // it follows hiring and leaving.
    for (Object* child : LocationScene::Instance()->WorkerRoot->Children())
        if (Ref<WorkerBase> worker = child->Get<WorkerBase>()) staff.push_back(worker);
    return staff;
}

bool IsIdle(const Ref<WorkerBase>& worker) { return worker->CurrentState().starts_with("Idle"); }

// Waiting for space is accepted only while every slot is filled; with one slot free, the worker's
// time starts to count.
bool WaitsAtAFullShelf(const WorkerBase& worker) {
    if (worker.CurrentState() != "WaitForShelfSpace") return false;
    auto& slots = LocationScene::Instance()->BudShelves().FindWeedShelfFor("Chef")->AllShelfSlots();
    return std::ranges::all_of(slots, [](auto& slot) { return slot->IsFilled; });
}

bool IsAnyBusy(std::string_view role) {
    return !std::ranges::all_of(LocationScene::Instance()->WorkersByRole(role), IsIdle);
}

bool IsAnyServerBusy() { return IsAnyBusy("Cashier") || IsAnyBusy("Waiter"); }

// Whether those who have to take its next step are at work.
bool IsUnderWay(const ShelfSlot& ticket) {
    // A filled slot waits for a cashier or waiter to take it on, an unfilled one for the role that
    // makes its product.
    return ticket.IsFilled ? IsAnyServerBusy()
                           : IsAnyBusy(ticket.OrderedProduct->GetProductSetting()->ProducedByRole);
}

// Vehicles pass their VehicleId here, as their orders carry it in the same CustomerId field.
bool HasTicketUnderWay(int customerId) {
    return std::ranges::any_of(LocationScene::Instance()->orderShelf()->AllShelfSlots(), [&](auto& slot) {
        return slot->OrderedProduct && slot->OrderedProduct->CustomerId == customerId && IsUnderWay(*slot);
    });
}

// Walking, having no place at a counter yet, or having a worker assigned is reason enough. In a
// shop without an order shelf, he may also wait as long as no active worker is idle. With a shelf,
// he waits for a server until the order is placed, and after that only for a ticket of his that is
// being worked on.
bool HasReasonToWait(const CustomerController& customer, const std::vector<WorkerBase*>& staff) {
    if (customer.IsWalking() || !customer.AssignedSaleCounterPosition) return true;
    if (std::ranges::count(staff, customer.CustomerId, &WorkerBase::AssignedCustomerId) > 0) return true;
    Ref<OrderShelf> shelf = LocationScene::Instance()->orderShelf();
    if (!shelf) return std::ranges::none_of(LocationScene::Instance()->ActiveWorkers(), IsIdle);
    if (!customer.OrderPlaced) return IsAnyServerBusy();
    return HasTicketUnderWay(customer.CustomerId);
}

bool HasReasonToWait(const VehicleController& vehicle) {
    if (vehicle.IsDriving()) return true;
    return vehicle.OrderPlaced ? HasTicketUnderWay(vehicle.VehicleId) : IsAnyBusy("WareWorker");
}

}  // namespace

// The ear belongs to the lasting objects and not to this one. Its listener captures this, so it
// has to go before the watch does.
ShopWatch::~ShopWatch() {
    if (ear) ear->DestroyNow();
}

void ShopWatch::Look(double seconds) {
    if (!ear) ListenToTheTill();
    for (CustomerController* customer : CustomerManager::Instance()->AllCustomers())
        Greet({.Customer = customer, .Order = customer->RequestInfo});
    for (VehicleController* vehicle : CustomerManager::Instance()->AllVehicles())
        Greet({.Vehicle = vehicle, .Order = vehicle->RequestInfo});
    // Booking comes before the checks, so that orders completed since the last look no longer
    // count as waiting.
    WatchSales();
    WatchWaiting(seconds);
    WatchWorkers(seconds);
    WatchShelf();
}

// A unit's price is that of the moment: by the end of the frame the next of its line may have come out
// perfect.
void ShopWatch::ListenToTheTill() {
    ear = &world().Lasting().AddChild("Shop Watch");
    GameEvents::OnCashAdded.Add(ear.Get(), [this](const std::string&, double) {
        // Units already delivered are booked at the price noted earlier, and only then is the new
        // price written. The other way round, they would be counted at a price that isn't theirs.
        WatchSales();
        for (auto& [id, visit] : visits)
            for (Line& line : visit.Lines) line.Price = PriceOf(*line.Product);
    });
}

void ShopWatch::Greet(const Visit& newcomer) {
    auto& order = newcomer.Order;
    if (!order || order->TotalQuantityRemaining() == 0) return;
    // A visit already known is left as it is, so greeting the same customer every frame doesn't
    // reset his times or counts. The loop below only adds lines that the order has gained since.
    auto visit = visits.try_emplace(order->CustomerId, newcomer).first;
    auto& lines = visit->second.Lines;
    while (lines.size() < order->OrderedProducts.size()) {
        auto& product = order->OrderedProducts[lines.size()];
        // Units delivered before the line was noticed count as paid and never enter the sum. The
        // price stays 0 until cash comes in.
        lines.push_back({product, product->QuantityDelived});
    }
}

void ShopWatch::WatchSales() {
    for (auto& [id, visit] : visits)
        for (Line& line : visit.Lines) {
            // Adds only the growth since the last call: 3 delivered against 1 paid, at a price of
            // 20, makes 40. As UnitsPaid catches up at once, a second call in the same frame adds
            // nothing.
            sold += line.Price * (line.Product->QuantityDelived - line.UnitsPaid);
            line.UnitsPaid = line.Product->QuantityDelived;
        }
    served += int(
        std::erase_if(visits, [](auto& visit) { return visit.second.Order->TotalQuantityRemaining() == 0; }));
}

void ShopWatch::WatchWaiting(double seconds) {
    auto staff = Staff();
    for (auto& [id, visit] : visits) {
        // A visit with neither a vehicle nor a customer set, but with an order still open, has no
        // explanation.
        bool isExplained = visit.Vehicle ? HasReasonToWait(*visit.Vehicle)
                                         : visit.Customer && HasReasonToWait(*visit.Customer, staff);
        // One explained look sets the count back to 0, so only an unbroken stretch is reported: at
        // 0.25 seconds a look, the fourth in a row reaches aMoment.
        visit.Unexplained = isExplained ? 0 : visit.Unexplained + seconds;
        visit.Seconds += seconds;
        if (visit.Unexplained >= aMoment || visit.Seconds >= longestVisit)
            Report("customer " + std::to_string(id));
    }
}

void ShopWatch::WatchWorkers(double seconds) {
    for (WorkerBase* worker : Staff()) {
        Shift& shift = shifts[worker->WorkerId];
        const std::string& state = worker->CurrentState();
        // A new state starts the count again. Idle workers and those at a full shelf start again
        // at each look, so they never hold more than the seconds of one.
        if (shift.State != state || IsIdle(worker) || WaitsAtAFullShelf(*worker)) shift = {state};
        shift.Seconds += seconds;
        if (shift.Seconds >= tooLong) Report(worker->object().Name() + " in " + state);
    }
}

void ShopWatch::WatchShelf() {
    Ref<OrderShelf> shelf = LocationScene::Instance()->orderShelf();
    if (!shelf) return;
    auto& slots = shelf->AllShelfSlots();
    for (auto& slot : slots) {
        auto& line = slot->OrderedProduct;
        if (!line && !slot->IsClaimed && !slot->IsFilled) continue;
        // Counts the tickets of this product over the whole shelf: three tickets are one too many
        // when the line has two units remaining.
        auto tickets = std::ranges::count_if(slots, [&](auto& any) { return any->OrderedProduct == line; });
        if (!line || !visits.contains(line->CustomerId) || tickets > line->QuantityRemaining())
            Report("a ticket without an open order");
    }
    size_t units = 0;
    for (auto& [id, visit] : visits) units += size_t(visit.Order->TotalQuantityRemaining());
    // Starts from the size of the shelf at the first look and from then on only rises, to the most
    // units ever open at once. With 6 slots at first and 8 units open later, 8 are needed, and a
    // ninth slot is reported.
    slotsNeeded = std::max(slotsNeeded > 0 ? slotsNeeded : slots.size(), units);
    if (slots.size() > slotsNeeded) Report("the shelf grows for nothing");
}

void ShopWatch::Report(const std::string& what) {
    // The same finding can come back at every look, but its text is kept once.
    if (std::ranges::find(stuck, what) == stuck.end()) stuck.push_back(what);
}
