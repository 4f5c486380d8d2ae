#pragma once

#include "engine/data/shared.h"
#include "engine/object/object.h"
#include "game/people/worker_role_options.h"

class BezierCurve;
class ShelfSlot;
class WorkerBase;
struct TrimmedBudInfo;

// Where gardeners leave their buds and chefs fetch them, one to a slot. Those who find none queue beside it
// and are served in the order in which they came.
class WeedShelf : public Component {
public:
    static void Layout(Describe<WeedShelf> d);

    std::vector<WorkerRoleOptions> LimitToWorkerRoles;

    bool SupportsRole(std::string_view role) const { return ::SupportsRole(LimitToWorkerRoles, role); }
    const std::vector<Ref<ShelfSlot>>& AllShelfSlots() const { return shelfSlots; }

    // A slot to put a bud on; nothing when the shelf is full.
    Ref<ShelfSlot> ClaimAvailableShelf();
    // A slot with a bud. Who gets none has joined the queue, and who hasn't had to queue gets one at once.
    Ref<ShelfSlot> ClaimFilledShelf(WorkerBase& worker);
    Vec2 GetWaitPos(WorkerBase& worker);

    static void DeliverWeed(ShelfSlot& slot, const Shared<TrimmedBudInfo>& bud);
    static Shared<TrimmedBudInfo> WithdrawWeed(ShelfSlot& slot);

private:
    Ref<ShelfSlot> FirstUnclaimed(bool isFilled) const;
    // His place in the queue, at its end if he had none.
    int Queue(WorkerBase& worker);

    std::vector<Ref<ShelfSlot>> shelfSlots;
    std::vector<Ref<WorkerBase>> waitingWorkers;
    Ref<BezierCurve> waitLine;
};
