/*
 * Finds the shelf that fits a worker's role and claims slots on it. Collect gathers the shelves
 * and the order shelf, whose claimed tickets decide where a gardener's next bud goes. Searches for
 * a shelf or slot give null when none fits.
 */
#include "game/location/plots/location_shelves.h"

#include "game/data/config/rows/product_station_setting.h"
#include "game/location/order_shelf.h"
#include "game/location/plots/weed_shelf.h"
#include "game/people/worker_base.h"

void LocationShelves::Collect(const Object& scene) {
    auto found = scene.AllBelow<WeedShelf>();
    shelves.assign(found.begin(), found.end());
    orders = scene.GetBelow<OrderShelf>();
}

Ref<WeedShelf> LocationShelves::FindWeedShelfFor(std::string_view workerRole) const {
    for (auto& shelf : shelves)
        if (shelf->SupportsRole(workerRole)) return shelf;
    return nullptr;
}

Ref<ShelfSlot> LocationShelves::FindFilledWeedSlot(WorkerBase& worker) const {
    auto shelf = FindWeedShelfFor(worker.WorkerRole());
    return shelf ? shelf->ClaimFilledShelf(worker) : nullptr;
}

Vec2 LocationShelves::FindWeedShelfWaitPos(WorkerBase& worker) const {
    auto shelf = FindWeedShelfFor(worker.WorkerRole());
    // Without a fitting shelf the worker waits where he stands.
    return shelf ? shelf->GetWaitPos(worker) : worker.object().Position().XY();
}

Ref<ShelfSlot> LocationShelves::FindEmptyWeedShelfForGardener() const {
    auto shelf = MostNeededShelf();
    return shelf ? shelf->ClaimAvailableShelf() : nullptr;
}

Ref<WeedShelf> LocationShelves::MostNeededShelf() const {
    if (shelves.empty()) return nullptr;
    if (shelves.size() == 1 || !orders) return shelves.front();
    Shared<OrderedProductInfo> oldest;
    for (auto& slot : orders->AllShelfSlots()) {
        auto& line = slot->OrderedProduct;
        // The lowest CustomerId counts as oldest: with claimed lines of customers 9 and 5, the
        // role that makes 5's product picks the shelf.
        if (slot->IsClaimed && line && (!oldest || line->CustomerId < oldest->CustomerId)) oldest = line;
    }
    auto product = oldest ? oldest->GetProductSetting() : nullptr;
    // Without a claimed line, or a setting for its product, the first shelf is used.
    return product ? FindWeedShelfFor(product->ProducedByRole) : shelves.front();
}
