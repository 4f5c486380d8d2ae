/*
 * Hands out the slots of a shelf and keeps workers in line when no bud is ready. A slot goes from
 * free to claimed, is filled by DeliverWeed, claimed again by ClaimFilledShelf and emptied by
 * WithdrawWeed.
 */
#include "game/location/plots/weed_shelf.h"

#include "engine/motion/bezier_curve.h"
#include "game/location/plots/shelf_slot.h"
#include "game/people/worker_base.h"

namespace {

constexpr float Spacing = 100;

}  // namespace

void WeedShelf::Layout(Describe<WeedShelf> d) {
    d.Field("LimitToWorkerRoles", &WeedShelf::LimitToWorkerRoles)
        .Field("ShelfSlots", &WeedShelf::shelfSlots)
        .Field("WaitLine", &WeedShelf::waitLine);
}

Ref<ShelfSlot> WeedShelf::FirstUnclaimed(bool isFilled) const {
    for (auto& slot : shelfSlots)
        if (!slot->IsClaimed && slot->IsFilled == isFilled) return slot;
    return nullptr;
}

Ref<ShelfSlot> WeedShelf::ClaimAvailableShelf() {
    Ref<ShelfSlot> slot = FirstUnclaimed(false);
    if (slot) slot->IsClaimed = true;
    return slot;
}

Ref<ShelfSlot> WeedShelf::ClaimFilledShelf(WorkerBase& worker) {
    Ref<ShelfSlot> slot = FirstUnclaimed(true);
    if (!slot) {
        Queue(worker);
        return nullptr;
    }
    // One already in line gets the bud only from the front: with A and B waiting, B gets null
    // until A has left.
    if (std::ranges::count(waitingWorkers, Ref<WorkerBase>(&worker)) > 0) {
        if (Queue(worker) > 0) return nullptr;
        waitingWorkers.erase(waitingWorkers.begin());
    }
    slot->IsClaimed = true;
    return slot;
}

// One who has gone holds nobody up.
int WeedShelf::Queue(WorkerBase& worker) {
    std::erase_if(waitingWorkers, [](auto& one) { return !one; });
    // A newcomer's place is the old size, which is his index after the push.
    auto place = std::ranges::find(waitingWorkers, Ref<WorkerBase>(&worker)) - waitingWorkers.begin();
    if (place == std::ssize(waitingWorkers)) waitingWorkers.push_back(&worker);
    return int(place);
}

Vec2 WeedShelf::GetWaitPos(WorkerBase& worker) {
    return waitLine->PointAt(std::min(1.f, Spacing * float(Queue(worker)) / waitLine->Length()));
}

void WeedShelf::DeliverWeed(ShelfSlot& slot, const Shared<TrimmedBudInfo>& bud) {
    slot.IsFilled = true;
    slot.IsClaimed = false;
    slot.DisplayWeed(bud);
}

Shared<TrimmedBudInfo> WeedShelf::WithdrawWeed(ShelfSlot& slot) {
    // Kept before Clear drops the slot's hold on it.
    auto bud = slot.TrimmedBud;
    slot.Clear();
    return bud;
}
