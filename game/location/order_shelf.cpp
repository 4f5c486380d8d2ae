/*
 * Carries each ordered unit through the flags of one slot. WriteTickets claims a slot per unit,
 * RequestOrder marks it as taken on by a worker of the fitting role, and DeliverProduct swaps
 * claimed for filled. ClaimFilledShelf then claims it a second time for whoever fetches the
 * product.
 */
#include "game/location/order_shelf.h"

#include "game/core/orvantis_list_extensions.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/people/worker_wait_line.h"

void OrderShelf::Wake() { workerLine = GetBelow<WorkerWaitLine>(); }

void OrderShelf::WriteTickets(const CustomerRequestInfo& order) {
    for (auto& line : order.OrderedProducts)
        for (int unit = 0; unit < line->Quantity; ++unit) ClaimAvailableShelf().OrderedProduct = line;
}

ShelfSlot& OrderShelf::ClaimAvailableShelf() {
    for (auto& slot : shelfSlots) {
        if (slot->IsClaimed || slot->IsFilled) continue;
        slot->IsClaimed = true;
        return *slot;
    }
    // With no slot free, one is copied under the same parent, so the shelf needs at least one slot
    // to begin with.
    Ref<ShelfSlot> model = OrvantisListExtensions::Random(shelfSlots);
    ShelfSlot& added = Copy(*model, *model->object().Parent());
    added.IsClaimed = true;
    shelfSlots.push_back(&added);
    return added;
}

Ref<ShelfSlot> OrderShelf::NextOrder(std::string_view workerRole) const {
    Ref<ShelfSlot> first;
    for (auto& slot : shelfSlots) {
        if (!slot->IsClaimed || slot->IsFilled || slot->ChefClaimed || !slot->OrderedProduct) continue;
        auto product = slot->OrderedProduct->GetProductSetting();
        if (!product || product->ProducedByRole != workerRole) continue;
        // The lower CustomerId wins, and on a tie the earlier slot stays: of customers 7, 4 and 4
        // it picks the second slot.
        if (!first || slot->OrderedProduct->CustomerId < first->OrderedProduct->CustomerId) first = slot;
    }
    return first;
}

Ref<ShelfSlot> OrderShelf::RequestOrder(std::string_view workerRole) {
    Ref<ShelfSlot> next = NextOrder(workerRole);
    if (next) next->ChefClaimed = true;
    return next;
}

void OrderShelf::DeliverProduct(ShelfSlot& slot) {
    slot.IsFilled = true;
    // Releasing the claim lets ClaimFilledShelf find the slot; NextOrder skips it as filled.
    slot.IsClaimed = false;
    slot.DisplayProduct(slot.OrderedProduct->GetIconSprite(), slot.OrderedProduct->IsPerfectProduct);
}

Ref<ShelfSlot> OrderShelf::ClaimFilledShelf() {
    for (auto& slot : shelfSlots) {
        if (!slot->IsFilled || slot->IsClaimed) continue;
        slot->IsClaimed = true;
        return slot;
    }
    return nullptr;
}
