/*
 * Keeps the book on an order: how much of each line is still open, who is making it, and whether
 * the location still offers it. Lines are shared objects changed in place, so those who hold one
 * see each change.
 */
#include "game/people/customer_request_info.h"

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/location/location_scene.h"

void OrderedProductInfo::AssignWorker(int workerId) {
    // Each id stands for one unit in the making. A double entry would make NumberInProcess too
    // high and leave a unit without a worker.
    if (std::ranges::find(AssignedWorkerIds, workerId) == AssignedWorkerIds.end())
        AssignedWorkerIds.push_back(workerId);
}

void OrderedProductInfo::RemoveWorkerAssignment(int workerId) { std::erase(AssignedWorkerIds, workerId); }

Ptr<const ProductStationSetting> OrderedProductInfo::GetProductSetting() const {
    auto settings = gameSettingsManager();
    auto balance = settings ? settings->CurrentLocationBalanceSetting() : nullptr;
    return balance ? balance->FindProductStation(ProductId) : nullptr;
}

Ptr<const Sprite> OrderedProductInfo::GetIconSprite() const {
    auto setting = GetProductSetting();
    return setting ? setting->GetIconSprite() : nullptr;
}

void CustomerRequestInfo::AddToOrder(int productId, int quantity) {
    OrderedProducts.push_back(std::make_shared<OrderedProductInfo>(CustomerId, productId, quantity));
}

// Only the product changes; quantity, deliveries and assigned workers stay with the line.
bool CustomerRequestInfo::ReplaceLostProducts() {
    bool isChanged = false;
    for (auto& line : OrderedProducts) {
        if (line->GetProductSetting()) continue;
        line->ProductId = LocationScene::Instance()->ChooseProduct();
        isChanged = true;
    }
    return isChanged;
}

int CustomerRequestInfo::TotalQuantityRemaining() const {
    int total = 0;
    for (auto& line : OrderedProducts) total += line->QuantityRemaining();
    return total;
}

// With 3 ordered, 1 delivered and 1 worker assigned, 2 remaining against 1 in process means the
// line still needs someone.
Shared<OrderedProductInfo> CustomerRequestInfo::GetProductThatNeedsWorker() const {
    for (auto& line : OrderedProducts)
        if (line->NeedsAssignedToWorker()) return line;
    return nullptr;
}
