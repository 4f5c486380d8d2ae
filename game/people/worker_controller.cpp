#include "game/people/worker_controller.h"

#include "engine/data/random.h"
#include "engine/draw/image.h"
#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/motion/animator.h"
#include "engine/routine/routine.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/product_station_setting.h"
#include "game/gear/active_equipment_manager.h"
#include "game/location/floating_text.h"
#include "game/location/location_scene.h"
#include "game/location/order_shelf.h"
#include "game/location/simple_table_interaction_node.h"
#include "game/location/station_controller.h"
#include "game/location/station_table.h"
#include "game/people/character_skin.h"
#include "game/people/character_wait_line.h"
#include "game/people/customer_controller.h"
#include "game/people/customer_manager.h"
#include "game/people/equipped_worker_character_base.h"
#include "game/ui/destroy_after_delay.h"

namespace {

constexpr float HireTime = 0.7f, LeaveTime = 0.4f, TimeBetweenLooks = 0.2f;
constexpr float CloseEnough = 20;

float WaitUpTo(float seconds) { return GlobalRandom().Real(0.01f, seconds); }

}  // namespace

void WorkerController::Wake() {
    using State = WorkerState;
    using W = WorkerController;
    static const auto states = States<W, State>()
                                   .Enter(State::Idle, &W::Idle_Enter)
                                   .Update(State::Idle, &W::Idle_Update)
                                   .Exit(State::Idle, &W::Idle_Exit)
                                   .Enter(State::Walking, &W::Walking_Enter)
                                   .Update(State::Walking, &W::Walking_Update)
                                   .Exit(State::Walking, &W::Walking_Exit)
                                   .Enter(State::TakingOrder, &W::TakingOrder_Enter)
                                   .Update(State::TakingOrder, &W::TakingOrder_Update)
                                   .Enter(State::WaitingOnStation, &W::WaitingOnStation_Enter)
                                   .Update(State::WaitingOnStation, &W::WaitingOnStation_Update)
                                   .Exit(State::WaitingOnStation, &W::WaitingOnStation_Exit)
                                   .Enter(State::FillingOrder, &W::FillingOrder_Enter)
                                   .Update(State::FillingOrder, &W::FillingOrder_Update)
                                   .Exit(State::FillingOrder, &W::FillingOrder_Exit)
                                   .Enter(State::DeliverOrder, &W::DeliverOrder_Enter);
    Initialize(states);
    WorkerBase::Wake();
}

void WorkerController::Start() {
    HideHoldingProduct();
    ProgressRoot->SetActive(false);
    orderShelf = LocationScene::Instance()->GetBelow<OrderShelf>();
    StartRoutine(BeHired());
}

Routine WorkerController::BeHired() {
    animation->SetTrigger("Hire");
    co_await Seconds(HireTime);
    ChangeState(WorkerState::Idle);
}

void WorkerController::Leave() {
    StopAllRoutines();
    stateMachine().StopAllRoutines();
    animation->SetTrigger("Leave");
    object().Add<DestroyAfterDelay>().Delay = LeaveTime;
    ChangeState(WorkerState::Leaving, StateTransition::Overwrite);
}

int WorkerController::AssignedCustomerId() const {
    return AssignedCustomer ? AssignedCustomer->CustomerId : -1;
}

// Idle: looks for someone to serve, or for a ticket.

void WorkerController::Idle_Enter() {
    idleWaitTime = WaitUpTo(0.15f);
    animation->SetTrigger("Idle");
    ShowAsSleeping();
}

void WorkerController::Idle_Update() {
    if (TimeInCurrentState() < idleWaitTime) return;
    if (orderShelf)
        TakeTicket();
    else
        AssignToNextCustomer();
    if (GetState<WorkerState>() != WorkerState::Idle) return;
    ResetTimeInCurrentState();
    idleWaitTime = WaitUpTo(0.2f);
}

void WorkerController::Idle_Exit() { ShowAsAwake(); }

void WorkerController::TakeTicket() {
    assignedOrderShelfSlot = orderShelf->RequestOrder(WorkerRole());
    if (!assignedOrderShelfSlot) return;
    AssignedOrderInfo = assignedOrderShelfSlot->OrderedProduct;
    curProductId = AssignedOrderInfo->ProductId;
    ChangeState(WorkerState::WaitingOnStation);
}

// Whoever came first and still lacks something that nobody is making, unless a colleague serves him.
void WorkerController::AssignToNextCustomer() {
    auto customers = CustomerManager::Instance()->AllCustomers();
    std::ranges::sort(customers, {}, &CustomerController::CustomerId);
    for (CustomerController* customer : customers) {
        if (!customer->AssignedSaleCounterPosition || !customer->RequestInfo || IsServedByOther(*customer))
            continue;
        auto product = customer->RequestInfo->GetProductThatNeedsWorker();
        if (!product) continue;
        AssignedCustomer = customer;
        AssignedOrderInfo = product;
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

// Walking

void WorkerController::DoWalkToWorldPos(Vec3 worldPos, WorkerState exitState) {
    if (IsNear(worldPos, CloseEnough)) return ChangeState(exitState);
    targetWalkPos = worldPos;
    targetStateAfterWalk = exitState;
    ChangeState(WorkerState::Walking);
}

void WorkerController::Walking_Update() {
    WorkerBase::Walking_Update();
    if (hasFinishedWalking) ChangeState(targetStateAfterWalk);
}

// Taking the order

void WorkerController::TakingOrder_Enter() { animation->SetTrigger("Idle"); }

void WorkerController::TakingOrder_Update() {
    if (!AssignedCustomer || !AssignedCustomer->IsReadyToOrder()) return;
    if (!AssignedOrderInfo) return ChangeState(WorkerState::Idle);
    AssignedCustomer->ShowCustomerRequest();
    AssignedCustomer->OrderPlaced = true;
    curProductId = AssignedOrderInfo->ProductId;
    if (!GoToFreeTable()) ChangeState(WorkerState::WaitingOnStation);
}

bool WorkerController::GoToFreeTable() {
    assignedStationTable = LocationScene::Instance()->FindOpenStationTableFor(curProductId, *this);
    if (!assignedStationTable) return false;
    DoWalkToWorldPos(assignedStationTable->StandingPoint()->Position(), WorkerState::FillingOrder);
    return true;
}

// Waiting for a table: goes to the station's queue and looks again and again.

void WorkerController::WaitingOnStation_Enter() {
    idleWaitTime = 0;
    animation->SetTrigger("Idle");
    ShowAsSleeping();
}

void WorkerController::WaitingOnStation_Update() {
    if (TimeInCurrentState() < idleWaitTime || GoToFreeTable()) return;
    auto station = LocationScene::Instance()->FindStationIncludingLockedFor(curProductId, *this);
    Vec3 place = station->GetWorkerWaitPosition(*this);
    if (!IsNear(place, CloseEnough)) return DoWalkToWorldPos(place, WorkerState::WaitingOnStation);
    if (station->WorkerWaitLine) skin->SetDirection(station->WorkerWaitLine->FaceDirection);
    ResetTimeInCurrentState();
    idleWaitTime = TimeBetweenLooks;
}

void WorkerController::WaitingOnStation_Exit() {
    ShowAsAwake();
    if (auto station = LocationScene::Instance()->FindStationIncludingLockedFor(curProductId, *this))
        station->ReleaseWorkerLinePosition(*this);
}

// Making a unit

void WorkerController::FillingOrder_Enter() {
    ProgressRoot->SetActive(true);
    ProgressFill->SetFill(0);
    animation->SetTrigger("Trim");
    HideHoldingProduct();
    TurnToTable();
    fillOrderTime = assignedStationTable->Duration();
    assignedStationTable->AnimateInProgress();
}

void WorkerController::TurnToTable() {
    constexpr float SameHeight = 50;
    StationTable& table = *assignedStationTable;
    bool isBehind = table.FaceDirection() == CharacterDirection::Back;
    float side = GetTableDirection(*table.TableSimpleSprite);
    animation->SetFloat("HorizontalPos", side);
    animation->SetFloat("VerticalPos", side != 0 ? 0 : isBehind ? 1 : -1);
    if (side == 0 && isBehind) skin->FlipArmsY();
    if (side != 0 && std::abs(object().Position().y - table.object().Position().y) <= SameHeight)
        table.overrideSortOrder(sortingGroup->Order - 2);
    skin->SetDirection(table.FaceDirection());
}

void WorkerController::FillingOrder_Update() {
    double time = TimeInCurrentState();
    if (time < fillOrderTime)
        ProgressFill->SetFill(float(time / fillOrderTime));
    else
        DoWalkToWorldPos(DeliveryPoint(), WorkerState::DeliverOrder);
}

void WorkerController::FillingOrder_Exit() {
    animation->SetFloat("HorizontalPos", 0);
    animation->SetFloat("VerticalPos", 0);
    if (skin->isArmsYFlipped) skin->FlipArmsY();
    assignedStationTable->removeSortOrderOverride();
    assignedStationTable->StopInProgressAnimation();
    assignedStationTable->Bounce();
    assignedStationTable->UnassignFromTable(*this);
    assignedStationTable = nullptr;
    ProgressRoot->SetActive(false);
    RollForPerfection();
    if (auto product = AssignedOrderInfo->GetProductSetting())
        ShowHoldingProduct(*product, AssignedOrderInfo->IsPerfectProduct);
}

void WorkerController::RollForPerfection() {
    AssignedOrderInfo->IsPerfectProduct = GlobalRandom().Real(0.f, 1.f) >= PerfectionThreshold();
    if (!AssignedOrderInfo->IsPerfectProduct) return;
    FloatingText::Show("Perfect Product!", object().Position() + Vec3{-50, 150}, {}, 450, 0, nullptr,
                       "Gameplay [Below UI]", boostType::perfectProduct);
}

Vec3 WorkerController::DeliveryPoint() const {
    if (!assignedOrderShelfSlot) return assignedSaleCounterPosition + workerStandCustomerOffset;
    return GetNodePositionClosestToStartPosition(assignedOrderShelfSlot->object().Position() +
                                                 workerStandCustomerOffset);
}

Vec3 WorkerController::GetNodePositionClosestToStartPosition(Vec3 startPosition) const {
    auto& nodes = LocationScene::Instance()->TableInteractionNodes();
    auto place = [](auto& node) { return node->object().Position(); };
    auto nearest = std::ranges::min_element(
        nodes, {}, [&](auto& node) { return Distance(place(node).XY(), startPosition.XY()); });
    return nearest == nodes.end() ? startPosition : place(*nearest);
}

// Handing it over

Routine WorkerController::DeliverOrder_Enter() {
    HideHoldingProduct();
    RestArms();
    animation->SetTrigger("Idle");
    co_await NextFrame();
    if (assignedOrderShelfSlot) orderShelf->DeliverProduct(*assignedOrderShelfSlot);
    if (AssignedCustomer) {
        AssignedCustomer->OnOrderDelivered(*AssignedOrderInfo);
        AssignedOrderInfo->RemoveWorkerAssignment(WorkerId);
    }
    assignedOrderShelfSlot = nullptr;
    AssignedCustomer = nullptr;
    AssignedOrderInfo = nullptr;
    ChangeState(WorkerState::Idle);
}
