#pragma once

#include "game/people/customer_request_info.h"
#include "game/people/role_controller.h"

class CustomerController;
class OrderShelf;
class ShelfSlot;

enum class WorkerState {
    None,
    Idle,
    Walking,
    TakingOrder,
    WaitingOnStation,
    FillingOrder,
    DeliverOrder,
    Leaving
};

// The worker of a shop with a counter: takes an order, makes one unit at a station, brings it and looks for
// the next. In a shop with an order shelf he only makes what the tickets there ask for.
class WorkerController : public RoleController<WorkerState> {
public:
    static void Layout(Describe<WorkerController> d) {
        d.Field("WorkerStandCustomerOffset", &WorkerController::workerStandCustomerOffset);
    }

    WorkerController() : RoleController({.Arrives = Arrival::Within20Units, .TimeBetweenLooks = 0.2f}) {}

    Ref<CustomerController> AssignedCustomer;
    Shared<OrderedProductInfo> AssignedOrderInfo;

    std::string WorkerRole() const override { return "Worker"; }
    int AssignedCustomerId() const override;
    void Leave() override { LeaveWithin(0.4f); }

    void Wake();
    void Start() { BeHired(); }

private:
    void Idle_Enter();
    void Idle_Update();
    void Idle_Exit();
    void TakingOrder_Enter();
    void TakingOrder_Update();
    void FillingOrder_Enter();
    void FillingOrder_Update();
    void FillingOrder_Exit();
    Routine DeliverOrder_Enter();

    void AssignToNextCustomer();
    static bool IsServedByOther(const CustomerController& customer);
    void TakeTicket(OrderShelf& shelf);
    Vec3 DeliveryPoint() const;
    void GiveBackOrder() override;
    void ForgetOrder();

    Vec3 workerStandCustomerOffset;  // where he stands, seen from a customer's place
    Vec3 assignedSaleCounterPosition;
    Ref<ShelfSlot> assignedOrderShelfSlot;
};
