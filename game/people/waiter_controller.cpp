/*
 * Runs a waiter as a state machine that starts from his place in the line at the shelf. While idle
 * he looks for work at short random intervals, and a job found there takes him out of the line and
 * into another state. A table is claimed on both sides, in AssignedTable and on the table itself,
 * from the moment he sets out until its orders are taken.
 */
#include "game/people/waiter_controller.h"

#include "game/location/customer_table.h"

namespace {

constexpr float LongestWait = 0.2f;

bool HasYetToOrder(const Ref<CustomerController>& guest) { return !guest->OrderPlaced; }
bool WantsToOrder(const Ref<CustomerController>& guest) {
    return HasYetToOrder(guest) && guest->IsReadyToOrder();
}

}  // namespace

void WaiterController::Wake() {
    using State = WaiterState;
    using W = WaiterController;
    static const auto states = ServerStates<W>()
                                   .Enter(State::Idle, &W::Idle_Enter)
                                   .Update(State::Idle, &W::Idle_Update)
                                   .Exit(State::Idle, &W::Idle_Exit)
                                   .Enter(State::Walking, &W::Walking_Enter)
                                   .Update(State::TakingOrder, &W::TakingOrder_Update)
                                   .Enter(State::FillingOrder, &W::FillingOrder_Enter)
                                   .Update(State::FillingOrder, &W::FillingOrder_Update)
                                   .Exit(State::FillingOrder, &W::FillingOrder_Exit);
    Initialize(states);
    // The base Wake finds the animator, skin and agent that the states use. It isn't virtual, so
    // it runs only because it is called here.
    WorkerBase::Wake();
}

void WaiterController::Idle_Enter() {
    ShowAsSleeping();
    // Outside the line no wait is begun, because Idle_Update then makes him join it before
    // anything else.
    if (!isWaitingInOrderLine) return;
    FaceAlongLine();
    WaitUpTo(LongestWait);
    animation->SetTrigger("Idle");
}

void WaiterController::Idle_Update() {
    if (!isWaitingInOrderLine) return JoinLine();
    // The order of these calls is the order of priority: the first that finds a job ends the
    // search, and only a fruitless round starts another wait.
    if (!HasWaited() || FetchFinishedUnit() || GoToNextTable() || TakeTicket()) return;
    WaitUpTo(LongestWait);
}

void WaiterController::Walking_Enter() {
    WorkerBase::Walking_Enter();
    // Comes after the base method, which sets the direction that this reads.
    TurnArmsToLoad();
}

// Taking orders

bool WaiterController::GoToNextTable() {
    AssignToNextCustomer();
    if (!AssignedTable) return false;
    LeaveLine();
    DoWalkToWorldPos(PlaceAt(*AssignedTable), WaiterState::TakingOrder);
    return true;
}

// The table of the guest who came first, among those where somebody wants to order and no colleague goes.
void WaiterController::AssignToNextCustomer() {
    Ref<CustomerTable> first;
    for (auto& table : LocationScene::Instance()->CustomerTables()) {
        if (table->AssignedWorker || std::ranges::none_of(table->AssignedCustomers, WantsToOrder)) continue;
        // Guests with lower ids go first: of tables whose lowest ids are 7, 4 and 9, the second
        // wins.
        if (!first || table->LowestCustomerId() < first->LowestCustomerId()) first = table;
    }
    if (!first) return;
    first->AssignToWorker(this);
    AssignedTable = first;
}

void WaiterController::TakingOrder_Update() {
    if (!AssignedTable) return ChangeState(WaiterState::Idle);
    auto& guests = AssignedTable->AssignedCustomers;
    // He stays while somebody is still undecided and nobody is ready. As soon as one guest is
    // ready he takes what he can get and goes; the others make the table eligible again later.
    if (std::ranges::any_of(guests, HasYetToOrder) && std::ranges::none_of(guests, WantsToOrder)) return;
    for (auto& guest : guests)
        if (WantsToOrder(guest)) TakeOrder(*guest);
    // Clears his own claim and the table's together, so that the table can be chosen again.
    std::exchange(AssignedTable, nullptr)->AssignToWorker(nullptr);
    ChangeState(WaiterState::Idle);
}

// Making a unit himself

bool WaiterController::TakeTicket() {
    ticket = Shelf().RequestOrder(WorkerRole());
    if (!ticket) return false;
    LeaveLine();
    curProductId = ticket->OrderedProduct->ProductId;
    FillCustomerOrder();
    return true;
}

void WaiterController::FillingOrder_Update() {
    if (GoOnWorking()) return;
    // Drawn once, when the work is done and before the unit is carried off.
    ticket->OrderedProduct->IsPerfectProduct = RollForPerfection();
    CarryOrder();
}

Vec3 WaiterController::PlaceAt(const CustomerTable& table) const {
    return table.WorkerStandPoint->Position() + workerStandCustomerOffset;
}

Vec3 WaiterController::HandOverPoint(const CustomerController& customer) const {
    // The customer must be seated at a table, since the result is used without a check.
    return PlaceAt(*customer.FindTableWhereSeated());
}
