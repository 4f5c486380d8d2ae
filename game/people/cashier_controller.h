#pragma once

#include "game/people/server_controller.h"

enum class CashierState { None, Idle, Walking, TakingOrder, PickingUpOrder, DeliverOrder, Leaving };

// Serves at the counter of a shop with an order shelf, and makes nothing himself. What is ready goes out
// before he takes the next order.
class CashierController : public ServerController<CashierState> {
public:
    Ref<CustomerController> AssignedCustomer;  // whose order he is to take

    std::string WorkerRole() const override { return "Cashier"; }

    void Wake();
    void Start() { BeHired(); }

private:
    void Idle_Enter();
    void Idle_Update();
    void TakingOrder_Update();

    void AssignToNextCustomer();
    static bool HasCashier(const CustomerController& customer);
    std::optional<Vec3> AssignedSaleCounterPosition() const;
    Vec3 HandOverPoint(const CustomerController& customer) const override;
};
