#include "tests/support/shop_watch.h"

#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/location_scene.h"
#include "game/people/customer_manager.h"
#include "game/people/worker_base.h"

namespace {

// Longer than any way through the shop and any unit of work.
constexpr double tooLong = 60, aMoment = 1;

double PriceOf(const OrderedProductInfo& product) {
    auto location = GameAccess::gameState()->CurrentLocationState();
    double value = location->FindProductStationStateByProductId(product.ProductId)->Production();
    float perfection = GameAccess::gameSettingsManager()->Defaults().PerfectProductMultiplier;
    return std::round(product.IsPerfectProduct ? value * perfection : value);
}

// Empty when nothing keeps the customer waiting.
std::string ReasonOf(const CustomerController& customer) {
    if (customer.IsLeaving()) return "walks out";
    if (customer.IsWalking()) return "walks to his place";
    if (!customer.AssignedSaleCounterPosition) return "has got everything";
    bool someoneIsFree = false;
    for (auto& worker : LocationScene::Instance()->ActiveWorkers()) {
        if (worker->AssignedCustomerId() == customer.CustomerId)
            return "is served by " + worker->object().Name();
        someoneIsFree |= worker->CurrentState() == "Idle";
    }
    return someoneIsFree ? "" : "waits for a worker";
}

}  // namespace

void ShopWatch::Look(double seconds) {
    for (CustomerController* customer : CustomerManager::Instance()->AllCustomers())
        if (customer->RequestInfo)
            visits.try_emplace(customer->CustomerId, Visit{customer, customer->RequestInfo});
    WatchSales();
    WatchWaiting(seconds);
    WatchWorkers(seconds);
}

void ShopWatch::WatchSales() {
    for (auto& [id, visit] : visits) {
        OrderedProductInfo& product = *visit.Order->OrderedProducts.front();
        if (visit.UnitsPaid == product.QuantityDelived) continue;
        sold += PriceOf(product) * (product.QuantityDelived - visit.UnitsPaid);
        visit.UnitsPaid = product.QuantityDelived;
        served += product.QuantityRemaining() == 0;
    }
}

void ShopWatch::WatchWaiting(double seconds) {
    for (auto& [id, visit] : visits) {
        bool isExplained =
            visit.Customer ? !ReasonOf(*visit.Customer).empty() : visit.Order->TotalQuantityRemaining() == 0;
        visit.Unexplained = isExplained ? 0 : visit.Unexplained + seconds;
        if (visit.Unexplained >= aMoment && visit.Unexplained < aMoment + seconds)
            stuck.push_back("customer " + std::to_string(id));
    }
}

void ShopWatch::WatchWorkers(double seconds) {
    for (auto& worker : LocationScene::Instance()->ActiveWorkers()) {
        Shift& shift = shifts[worker->WorkerId];
        std::string state = worker->CurrentState();
        if (shift.State != state || state == "Idle") shift = {state};
        shift.Seconds += seconds;
        if (shift.Seconds >= tooLong && shift.Seconds < tooLong + seconds)
            stuck.push_back(worker->object().Name() + " in " + state);
    }
}

std::vector<std::string> ShopWatch::Reasons() const {
    std::vector<std::string> reasons;
    for (auto& [id, visit] : visits)
        if (visit.Customer) reasons.push_back(std::to_string(id) + " " + ReasonOf(*visit.Customer));
    return reasons;
}
