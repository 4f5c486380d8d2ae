#pragma once

#include "game/people/customer_request_info.h"
#include "game/people/worker_base.h"

class CustomerController;
class OrderShelf;
class ShelfSlot;
class StationTable;

// The worker of a shop with a counter: takes an order, makes one unit at a station, brings it and looks for
// the next. In a shop with an order shelf he only makes what the tickets there ask for.
class WorkerController : public WorkerBase {
public:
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

    static void Layout(Describe<WorkerController> d) {
        d.Field("WorkerStandCustomerOffset", &WorkerController::workerStandCustomerOffset);
    }

    Ref<CustomerController> AssignedCustomer;
    Shared<OrderedProductInfo> AssignedOrderInfo;

    std::string WorkerRole() const override { return "Worker"; }
    int AssignedCustomerId() const override;
    void Leave() override;

    void Wake();
    void Start();

private:
    Routine BeHired();
    void Idle_Enter();
    void Idle_Update();
    void Idle_Exit();
    void Walking_Update();
    void TakingOrder_Enter();
    void TakingOrder_Update();
    void WaitingOnStation_Enter();
    void WaitingOnStation_Update();
    void WaitingOnStation_Exit();
    void FillingOrder_Enter();
    void FillingOrder_Update();
    void FillingOrder_Exit();
    Routine DeliverOrder_Enter();

    void AssignToNextCustomer();
    static bool IsServedByOther(const CustomerController& customer);
    void TakeTicket();
    // False when all tables for the product are taken.
    bool GoToFreeTable();
    void DoWalkToWorldPos(Vec3 worldPos, WorkerState exitState);
    void TurnToTable();
    void RollForPerfection();
    Vec3 DeliveryPoint() const;
    Vec3 GetNodePositionClosestToStartPosition(Vec3 startPosition) const;

    Vec3 workerStandCustomerOffset;  // where he stands, seen from a customer's place
    WorkerState targetStateAfterWalk = WorkerState::None;
    int curProductId = 0;
    Vec3 assignedSaleCounterPosition;
    Ref<StationTable> assignedStationTable;
    Ref<OrderShelf> orderShelf;
    Ref<ShelfSlot> assignedOrderShelfSlot;
    float idleWaitTime = 0.1f;
    double fillOrderTime = 0;
};
