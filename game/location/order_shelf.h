#pragma once

#include "game/core/base_component.h"
#include "game/location/plots/shelf_slot.h"

class WorkerWaitLine;

// Where orders and products change hands in a shop whose staff share the work. Each ordered unit is a ticket
// in a slot: written by who took the order, made by who can, and picked up by who brings it to the customer.
class OrderShelf : public BaseComponent {
public:
    static void Layout(Describe<OrderShelf> d) { d.Field("ShelfSlots", &OrderShelf::shelfSlots); }

    const std::vector<Ref<ShelfSlot>>& AllShelfSlots() const { return shelfSlots; }

    // Where those who take orders wait for work.
    Ref<WorkerWaitLine> WorkerLine() const { return workerLine; }

    // One for each unit of each line.
    void WriteTickets(const CustomerRequestInfo& order);
    // A free slot for a ticket. A full shelf grows.
    ShelfSlot& ClaimAvailableShelf();
    // The next ticket that someone of that role could take on: who came first is served first.
    Ref<ShelfSlot> NextOrder(std::string_view workerRole) const;
    // He takes it on.
    Ref<ShelfSlot> RequestOrder(std::string_view workerRole);
    void DeliverProduct(ShelfSlot& slot);
    // A product to be brought to its customer.
    Ref<ShelfSlot> ClaimFilledShelf();
    void TakeOrderFromShelf(ShelfSlot& slot) { slot.Clear(); }

    void Wake();

private:
    Ref<WorkerWaitLine> workerLine;
    std::vector<Ref<ShelfSlot>> shelfSlots;
};
