/*
 * Runs a cashier's round as a state machine. In Idle, after each short wait, a finished unit comes
 * first, then the choice of a customer; once that customer is ready at a counter he walks over and
 * TakingOrder takes the order, otherwise he stands in the line or joins it. AssignedCustomer ties
 * the steps together and also marks the customer as taken for the other cashiers.
 */
#include "game/people/cashier_controller.h"

namespace {

constexpr float LongestWait = 0.1f;

}  // namespace

void CashierController::Wake() {
    using State = CashierState;
    using C = CashierController;
    static const auto states = ServerStates<C>()
                                   .Enter(State::Idle, &C::Idle_Enter)
                                   .Update(State::Idle, &C::Idle_Update)
                                   .Update(State::TakingOrder, &C::TakingOrder_Update);
    Initialize(states);
    WorkerBase::Wake();
}

void CashierController::Idle_Enter() {
    animation->SetTrigger("Idle");
    WaitUpTo(LongestWait);
}

void CashierController::Idle_Update() {
    if (!HasWaited() || FetchFinishedUnit()) return;
    AssignToNextCustomer();
    if (auto place = AssignedSaleCounterPosition(); place && AssignedCustomer->IsReadyToOrder()) {
        LeaveLine();
        DoWalkToWorldPos(*place, CashierState::TakingOrder);
    } else if (isWaitingInOrderLine) {
        FaceAlongLine();
        WaitUpTo(LongestWait);
    } else {
        JoinLine();
    }
}

// His own customer counts as taken too: so he turns from one who isn't there yet to the next.
void CashierController::AssignToNextCustomer() {
    // The lowest free CustomerId wins, and with none free he keeps the one he has. With 3 his own
    // and 5 and 7 free he turns to 5; if 5 isn't ready, 3 is free again and comes next.
    Ref<CustomerController> first;
    for (CustomerController* customer : CustomerManager::Instance()->AllCustomers()) {
        if (customer->IsLeaving() || customer->OrderPlaced) continue;
        if ((!first || customer->CustomerId < first->CustomerId) && !HasCashier(*customer)) first = customer;
    }
    if (first) AssignedCustomer = first;
}

bool CashierController::HasCashier(const CustomerController& customer) {
    return std::ranges::any_of(LocationScene::Instance()->ActiveCashiers(), [&](auto& cashier) {
        return cashier && static_cast<CashierController&>(*cashier).AssignedCustomer == &customer;
    });
}

std::optional<Vec3> CashierController::AssignedSaleCounterPosition() const {
    if (!AssignedCustomer || !AssignedCustomer->AssignedSaleCounterPosition) return {};
    return GetNodePositionClosestToStartPosition(*AssignedCustomer->AssignedSaleCounterPosition);
}

void CashierController::TakingOrder_Update() {
    // A customer who is gone ends the state at once; one who isn't ready keeps him waiting here.
    if (AssignedCustomer) {
        if (!AssignedCustomer->IsReadyToOrder()) return;
        TakeOrder(*AssignedCustomer);
    }
    AssignedCustomer = nullptr;
    ChangeState(CashierState::Idle);
}

Vec3 CashierController::HandOverPoint(const CustomerController& customer) const {
    return GetNodePositionClosestToStartPosition(customer.object().Position());
}
