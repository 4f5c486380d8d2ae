#pragma once

#include "game/people/role_controller.h"

class ShelfSlot;
class VehicleController;

enum class WarehouseWorkerState {
    None,
    Idle,
    Walking,
    TakingOrder,
    WaitingOnStation,
    FillingOrder,
    WaitingToDeliverOrder,
    DeliverOrder,
    Leaving
};

// The worker of a drive-through, who does everything: he writes the tickets for a vehicle at the window,
// makes one unit, waits with it until its vehicle is at the load point, and hands it over.
class WarehouseWorkerController : public RoleController<WarehouseWorkerState> {
public:
    static void Layout(Describe<WarehouseWorkerController> d);

    WarehouseWorkerController()
        : RoleController({.Arrives = Arrival::Within20Units, .TimeBetweenLooks = 0.2f}) {}

    Ref<VehicleController> TakingOrderFromCustomer, DeliveringOrderForCustomer;
    // What he carries in place of the product, if there are any: boxes and the like.
    std::vector<const Sprite*> ProductCarrySpriteOverrides;

    std::string WorkerRole() const override { return "WareWorker"; }
    void Leave() override { LeaveWithin(0.4f); }

    void Wake();
    void Start() { BeHired(); }

private:
    using State = WarehouseWorkerState;

    void Idle_Enter();
    void Idle_Update();
    void TakingOrder_Enter();
    void TakingOrder_Update();
    void TakingOrder_Exit();
    void FillingOrder_Enter();
    void FillingOrder_Update();
    void WaitingToDeliverOrder_Enter();
    void WaitingToDeliverOrder_Update();
    void WaitingToDeliverOrder_Exit();
    Routine DeliverOrder_Enter();

    void AssignToTakeOrderFromNextCustomer();
    bool IsTakenByColleague(const VehicleController& vehicle) const;
    void TakeTicket();
    bool HoldsUpACarAhead() const;
    void GiveBackOrder() override;

    // Where he stands, seen from the window and from a vehicle that he loads.
    Vec3 workerStandCustomerOffset, workerDeliverOrderCustomerOffset;
    Ref<ShelfSlot> shelfSlotProducingOrder;
    bool isWaitingInDeliveryLine = false;
};
