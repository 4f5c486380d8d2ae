/*
 * Moves a worker through a loop of states: Idle finds work, FillingOrder makes a unit,
 * DeliverOrder hands it over and leads back to Idle. Where there is an order shelf the work comes
 * from a ticket; otherwise it comes from a customer, with a walk to the counter and TakingOrder in
 * between. AssignedOrderInfo, AssignedCustomer and assignedOrderShelfSlot carry the job from state
 * to state, and ForgetOrder() clears them at the end. A set slot marks the job as a ticket, which
 * decides where the unit goes.
 */
#include "game/people/worker_controller.h"

#include "engine/motion/animator.h"
#include "game/location/location_scene.h"
#include "game/location/order_shelf.h"
#include "game/people/customer_controller.h"
#include "game/people/customer_manager.h"

void WorkerController::Wake() {
    using State = WorkerState;
    using W = WorkerController;
    // One table, built at the first Wake() and shared by all workers; it names methods, not
    // objects, so nothing of a single worker may go into it.
    static const auto states = CommonStates<W>()
                                   .Enter(State::Idle, &W::Idle_Enter)
                                   .Update(State::Idle, &W::Idle_Update)
                                   .Exit(State::Idle, &W::Idle_Exit)
                                   .Enter(State::TakingOrder, &W::TakingOrder_Enter)
                                   .Update(State::TakingOrder, &W::TakingOrder_Update)
                                   .Enter(State::FillingOrder, &W::FillingOrder_Enter)
                                   .Update(State::FillingOrder, &W::FillingOrder_Update)
                                   .Exit(State::FillingOrder, &W::FillingOrder_Exit)
                                   .Enter(State::DeliverOrder, &W::DeliverOrder_Enter);
    Initialize(states);
    WorkerBase::Wake();
}

int WorkerController::AssignedCustomerId() const {
    return AssignedCustomer ? AssignedCustomer->CustomerId : -1;
}

// Idle: looks for someone to serve, or for a ticket.

void WorkerController::Idle_Enter() {
    WaitUpTo(0.15f);
    animation->SetTrigger("Idle");
    ShowAsSleeping();
}

void WorkerController::Idle_Update() {
    if (!HasWaited()) return;
    if (auto shelf = LocationScene::Instance()->orderShelf())
        TakeTicket(*shelf);
    else
        AssignToNextCustomer();
    // A look that found work has left Idle, so the next wait is set just for one that came up
    // empty.
    if (IsIn(WorkerState::Idle)) WaitUpTo(0.2f);
}

void WorkerController::Idle_Exit() { ShowAsAwake(); }

void WorkerController::TakeTicket(OrderShelf& shelf) {
    assignedOrderShelfSlot = shelf.RequestOrder(WorkerRole());
    if (!assignedOrderShelfSlot) return;
    AssignedOrderInfo = assignedOrderShelfSlot->OrderedProduct;
    curProductId = AssignedOrderInfo->ProductId;
    ChangeState(WorkerState::WaitingOnStation);
}

// Whoever came first and still lacks something that nobody is making, unless a colleague serves him.
void WorkerController::AssignToNextCustomer() {
    auto customers = CustomerManager::Instance()->AllCustomers();
    // Lower ids go first: 7, 3 and 5 are tried as 3, 5, 7. This is the order of arrival as long as
    // later customers get higher ids.
    std::ranges::sort(customers, {}, &CustomerController::CustomerId);
    for (CustomerController* customer : customers) {
        if (!customer->AssignedSaleCounterPosition || !customer->RequestInfo || IsServedByOther(*customer))
            continue;
        auto product = customer->RequestInfo->GetProductThatNeedsWorker();
        if (!product) continue;
        AssignedCustomer = customer;
        AssignedOrderInfo = product;
        // Claimed before the walk, so that the unit counts as taken while he is still on his way;
        // DeliverOrder_Enter() and GiveBackOrder() lift the claim.
        product->AssignWorker(WorkerId);
        assignedSaleCounterPosition = *customer->AssignedSaleCounterPosition;
        return DoWalkToWorldPos(assignedSaleCounterPosition + workerStandCustomerOffset,
                                WorkerState::TakingOrder);
    }
}

bool WorkerController::IsServedByOther(const CustomerController& customer) {
    return std::ranges::any_of(LocationScene::Instance()->ActiveWorkers(), [&](auto& worker) {
        return worker && worker->AssignedCustomerId() == customer.CustomerId;
    });
}

// Taking the order

void WorkerController::TakingOrder_Enter() { animation->SetTrigger("Idle"); }

void WorkerController::TakingOrder_Update() {
    if (!AssignedCustomer || !AssignedCustomer->IsReadyToOrder()) return;
    if (!AssignedOrderInfo) return ChangeState(WorkerState::Idle);
    AssignedCustomer->ShowCustomerRequest();
    AssignedCustomer->OrderPlaced = true;
    curProductId = AssignedOrderInfo->ProductId;
    FillCustomerOrder();
}

// Making a unit

void WorkerController::FillingOrder_Enter() {
    HideHoldingProduct();
    BeginWork(Pose::Busy);
}

void WorkerController::FillingOrder_Update() {
    // Starting the walk leaves FillingOrder, and so its exit step shows the product in his hands
    // for the way.
    if (!GoOnWorking()) DoWalkToWorldPos(DeliveryPoint(), WorkerState::DeliverOrder);
}

// Needs AssignedOrderInfo, so the order may be forgotten only after this state has been left.
void WorkerController::FillingOrder_Exit() {
    EndWork();
    AssignedOrderInfo->IsPerfectProduct = RollForPerfection();
    ShowHoldingProduct(*AssignedOrderInfo);
}

Vec3 WorkerController::DeliveryPoint() const {
    if (!assignedOrderShelfSlot) return assignedSaleCounterPosition + workerStandCustomerOffset;
    return GetNodePositionClosestToStartPosition(assignedOrderShelfSlot->object().Position() +
                                                 workerStandCustomerOffset);
}

// Handing it over

Routine WorkerController::DeliverOrder_Enter() {
    HideHoldingProduct();
    RestArms();
    animation->SetTrigger("Idle");
    // The customer is looked at after this pause, so one who goes away during it gets no call.
    co_await NextFrame();
    if (assignedOrderShelfSlot)
        LocationScene::Instance()->orderShelf()->DeliverProduct(*assignedOrderShelfSlot);
    if (AssignedCustomer) {
        AssignedCustomer->OnOrderDelivered(*AssignedOrderInfo);
        AssignedOrderInfo->RemoveWorkerAssignment(WorkerId);
    }
    ForgetOrder();
    ChangeState(WorkerState::Idle);
}

// Takes back the claims on slot and product so that another can do the job. This has to come
// before ForgetOrder(), which only drops the references.
void WorkerController::GiveBackOrder() {
    if (assignedOrderShelfSlot) assignedOrderShelfSlot->ChefClaimed = false;
    AssignedOrderInfo->RemoveWorkerAssignment(WorkerId);
    ForgetOrder();
}

void WorkerController::ForgetOrder() {
    assignedOrderShelfSlot = nullptr;
    AssignedCustomer = nullptr;
    AssignedOrderInfo = nullptr;
}
