#pragma once

#include "engine/object/object.h"

class OrderShelf;
class ShelfSlot;
class WeedShelf;
class WorkerBase;

// The bud shelves of a shop, and which of them is whose.
class LocationShelves {
public:
    void Collect(const Object& scene);

    int WeedShelfCount() const { return int(shelves.size()); }
    Ref<WeedShelf> FindWeedShelfFor(std::string_view workerRole) const;
    // A slot with a bud, kept for the worker.
    Ref<ShelfSlot> FindFilledWeedSlot(WorkerBase& worker) const;
    Vec2 FindWeedShelfWaitPos(WorkerBase& worker) const;
    // A free slot, claimed: of several shelves on the one that the oldest order needs.
    Ref<ShelfSlot> FindEmptyWeedShelfForGardener() const;

private:
    Ref<WeedShelf> MostNeededShelf() const;

    std::vector<Ref<WeedShelf>> shelves;
    Ref<OrderShelf> orders;
};
