#pragma once

#include "game/people/server_controller.h"

class CustomerTable;

enum class WaiterState {
    None,
    Idle,
    Walking,
    TakingOrder,
    PickingUpOrder,
    DeliverOrder,
    WaitingOnStation,
    FillingOrder,
    Leaving
};

// Serves at the tables. He brings what is ready first, then takes a table's orders, and when neither is
// wanted he makes what waiters make and carries it straight to its guest. After each job he returns to the
// shelf.
class WaiterController : public ServerController<WaiterState> {
public:
    static void Layout(Describe<WaiterController> d) {
        d.Field("WorkerStandCustomerOffset", &WaiterController::workerStandCustomerOffset);
    }

    Ref<CustomerTable> AssignedTable;  // whose orders he is to take

    std::string WorkerRole() const override { return "Waiter"; }

    void Wake();
    void Start() { BeHired(); }

private:
    void Idle_Enter();
    void Idle_Update();
    void Idle_Exit() { ShowAsAwake(); }
    void Walking_Enter();
    void TakingOrder_Update();
    void FillingOrder_Enter() { BeginWork(Pose::BusyAboveAll); }
    void FillingOrder_Update();
    void FillingOrder_Exit() { EndWork(); }
    void GiveBackOrder() override { std::exchange(ticket, nullptr)->ChefClaimed = false; }

    // These two are false when there is no such job.
    bool GoToNextTable();
    bool TakeTicket();
    void AssignToNextCustomer();
    Vec3 PlaceAt(const CustomerTable& table) const;
    Vec3 HandOverPoint(const CustomerController& customer) const override;

    Vec3 workerStandCustomerOffset;  // where he stands, seen from a table's place for him
};
