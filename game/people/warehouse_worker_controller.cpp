/*
 * Takes a drive-through worker through his round: idle, order, production, waiting and delivery.
 * Two references keep his jobs apart: TakingOrderFromCustomer is the vehicle at the window whose
 * order he writes down, and DeliveringOrderForCustomer the one that gets the unit he makes. The
 * shelf slot he claimed stays with him from TakeTicket until he delivers the unit or gives it
 * back. Each wait for a vehicle can be cut short in favour of a customer who came earlier.
 */
#include "game/people/warehouse_worker_controller.h"

#include "engine/motion/animator.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/location/location_scene.h"
#include "game/location/order_shelf.h"
#include "game/location/vehicle_lane.h"
#include "game/people/character_skin.h"
#include "game/people/character_wait_line.h"
#include "game/people/customer_manager.h"
#include "game/people/vehicle_controller.h"

namespace {

OrderShelf& Shelf() { return *LocationScene::Instance()->orderShelf(); }
CharacterWaitLine& DeliveryLine() {
    return *LocationScene::Instance()->vehicleLane()->VehicleDeliverWaitLine;
}

}  // namespace

void WarehouseWorkerController::Layout(Describe<WarehouseWorkerController> d) {
    using W = WarehouseWorkerController;
    d.Field("ProductCarrySpriteOverrides", &W::ProductCarrySpriteOverrides)
        .Field("WorkerStandCustomerOffset", &W::workerStandCustomerOffset)
        .Field("WorkerDeliverOrderCustomerOffset", &W::workerDeliverOrderCustomerOffset);
}

void WarehouseWorkerController::Wake() {
    using W = WarehouseWorkerController;
    static const auto states = CommonStates<W>()
                                   .Enter(State::Idle, &W::Idle_Enter)
                                   .Update(State::Idle, &W::Idle_Update)
                                   .Exit(State::Idle, &W::ShowAsAwake)
                                   .Enter(State::TakingOrder, &W::TakingOrder_Enter)
                                   .Update(State::TakingOrder, &W::TakingOrder_Update)
                                   .Exit(State::TakingOrder, &W::TakingOrder_Exit)
                                   .Enter(State::FillingOrder, &W::FillingOrder_Enter)
                                   .Update(State::FillingOrder, &W::FillingOrder_Update)
                                   .Exit(State::FillingOrder, &W::EndWork)
                                   .Enter(State::WaitingToDeliverOrder, &W::WaitingToDeliverOrder_Enter)
                                   .Update(State::WaitingToDeliverOrder, &W::WaitingToDeliverOrder_Update)
                                   .Exit(State::WaitingToDeliverOrder, &W::WaitingToDeliverOrder_Exit)
                                   .Enter(State::DeliverOrder, &W::DeliverOrder_Enter);
    Initialize(states);
    WorkerBase::Wake();
}

// Idle: a vehicle at the window comes before any ticket.

void WarehouseWorkerController::Idle_Enter() {
    // The random length keeps workers who fall idle together from all looking for work at the same
    // moment.
    WaitUpTo(0.15f);
    animation->SetTrigger("Idle");
    ShowAsSleeping();
}

void WarehouseWorkerController::Idle_Update() {
    if (!HasWaited()) return;
    // Started before the search, so that a look without result is followed by another after at
    // most 0.2 seconds.
    WaitUpTo(0.2f);
    AssignToTakeOrderFromNextCustomer();
    // Relies on the reference having been null before the search, which leaves it alone when it
    // finds nobody. TakingOrder_Exit clears it.
    if (!TakingOrderFromCustomer) return TakeTicket();
    DoWalkToWorldPos(*TakingOrderFromCustomer->AssignedSaleCounterPosition + workerStandCustomerOffset,
                     State::TakingOrder);
}

void WarehouseWorkerController::AssignToTakeOrderFromNextCustomer() {
    auto vehicles = CustomerManager::Instance()->AllVehicles();
    auto next = std::ranges::find_if(vehicles, [this](auto* vehicle) {
        // The reference itself is the claim. It is set before he starts walking, so colleagues
        // pass over the vehicle while he is still on his way.
        return vehicle->IsReadyToOrder() && !IsTakenByColleague(*vehicle);
    });
    if (next != vehicles.end()) TakingOrderFromCustomer = *next;
}

bool WarehouseWorkerController::IsTakenByColleague(const VehicleController& vehicle) const {
    return std::ranges::any_of(LocationScene::Instance()->ActiveWarehouseWorkers(), [&](auto& worker) {
        // The cast is unchecked, so the list of warehouse workers may hold no other kind of
        // worker. Empty entries are skipped.
        return worker && static_cast<WarehouseWorkerController&>(*worker).TakingOrderFromCustomer == &vehicle;
    });
}

void WarehouseWorkerController::TakeTicket() {
    shelfSlotProducingOrder = Shelf().RequestOrder(WorkerRole());
    if (!shelfSlotProducingOrder) return;
    const OrderedProductInfo& line = *shelfSlotProducingOrder->OrderedProduct;
    // A ticket knows its customer only by id, so the vehicle is looked up here and kept for the
    // delivery.
    DeliveringOrderForCustomer = CustomerManager::Instance()->FindVehicleById(line.CustomerId);
    curProductId = line.ProductId;
    FillCustomerOrder();
}

void WarehouseWorkerController::GiveBackOrder() {
    // Needs a claimed slot, as the old reference is used at once. Dropping the claim lets the
    // ticket be requested again.
    std::exchange(shelfSlotProducingOrder, nullptr)->ChefClaimed = false;
    DeliveringOrderForCustomer = nullptr;
}

// Taking the order

void WarehouseWorkerController::TakingOrder_Enter() {
    animation->SetTrigger("Idle");
    skin->SetDirection(CharacterDirection::Front);
}

void WarehouseWorkerController::TakingOrder_Update() {
    Ref<VehicleController> vehicle = TakingOrderFromCustomer;
    // The vehicle may have gone, or have had its order taken, while he was walking.
    if (!vehicle || vehicle->OrderPlaced) return ChangeState(State::Idle);
    if (!vehicle->IsReadyToOrder()) return;
    // Measured from the start of this state: after half of TransactionTime the bar shows 0.5, and
    // at 1 the tickets are written.
    float progress = float(TimeInCurrentState()) / VehicleController::TransactionTime;
    if (progress < 1) return ShowProgress(progress);
    Shelf().WriteTickets(*vehicle->RequestInfo);
    vehicle->OnOrderTaken();
    ChangeState(State::Idle);
}

void WarehouseWorkerController::TakingOrder_Exit() {
    // Done on leaving the state by whatever way, so that no claim on the vehicle outlasts it.
    TakingOrderFromCustomer = nullptr;
    HideProgress();
}

// Making a unit

void WarehouseWorkerController::FillingOrder_Enter() {
    HideHoldingProduct();
    BeginWork(Pose::Busy);
}

void WarehouseWorkerController::FillingOrder_Update() {
    if (GoOnWorking()) return;
    OrderedProductInfo& line = *shelfSlotProducingOrder->OrderedProduct;
    // Must come before the product is shown, because ShowHoldingProduct reads it for the mark of a
    // perfect unit.
    line.IsPerfectProduct = RollForPerfection();
    // Without an override picture the product's own icon is shown.
    ShowHoldingProduct(line, OrvantisListExtensions::Random(ProductCarrySpriteOverrides));
    ChangeState(State::WaitingToDeliverOrder);
}

// Handing it over

void WarehouseWorkerController::WaitingToDeliverOrder_Enter() {
    animation->ResetTrigger("Walk");
    animation->SetTrigger("Idle");
    ShowAsSleeping();
}

// The checks go from most to least urgent: a vehicle that is gone, one ready for its goods, an
// earlier customer without a maker, and last his own place in the line.
void WarehouseWorkerController::WaitingToDeliverOrder_Update() {
    Ref<VehicleController> vehicle = DeliveringOrderForCustomer;
    if (!vehicle) return ChangeState(State::DeliverOrder);
    if (vehicle->IsReadyToPickupOrder())
        return DoWalkToWorldPos(vehicle->object().Position() + workerDeliverOrderCustomerOffset,
                                State::DeliverOrder);
    if (HoldsUpACarAhead()) {
        // The unit in hand is given up: its ticket becomes open again, and he asks the shelf for
        // the next one at once.
        HideHoldingProduct();
        GiveBackOrder();
        return TakeTicket();
    }
    // The place is asked for once per stay in this state. Walking to it leaves the state, which
    // releases the place and clears the flag, so he asks again on his return and, if within 20
    // units, just turns to face along the line.
    if (std::exchange(isWaitingInDeliveryLine, true)) return;
    Vec3 place = DeliveryLine().GetPositionInLine(WorkerId);
    if (ArriveAtOnce(place))
        skin->SetDirection(DeliveryLine().FaceDirection);
    else
        DoWalkToWorldPos(place, State::WaitingToDeliverOrder);
}

// What could not be made when its turn came may be wanted again. If nobody made it, all would wait behind it.
bool WarehouseWorkerController::HoldsUpACarAhead() const {
    Ref<ShelfSlot> next = Shelf().NextOrder(WorkerRole());
    // With a unit for customer 12 in hand, an open ticket of customer 9 makes him give way.
    // Another ticket of customer 12 doesn't, as the ids must differ.
    return next && next->OrderedProduct->CustomerId < shelfSlotProducingOrder->OrderedProduct->CustomerId;
}

void WarehouseWorkerController::WaitingToDeliverOrder_Exit() {
    ShowAsAwake();
    // Also runs when he sets off to the vehicle, which frees the place for a colleague.
    DeliveryLine().ReleasePosition(WorkerId);
    isWaitingInDeliveryLine = false;
}

Routine WarehouseWorkerController::DeliverOrder_Enter() {
    animation->SetTrigger("Idle");
    HideHoldingProduct();
    RestArms();
    if (DeliveringOrderForCustomer) {
        // The product is reached through the slot, so it is handed over before the slot is cleared
        // from the shelf, and the references go last.
        DeliveringOrderForCustomer->OnOrderDelivered(*shelfSlotProducingOrder->OrderedProduct);
        Shelf().TakeOrderFromShelf(*shelfSlotProducingOrder);
        shelfSlotProducingOrder = nullptr;
        DeliveringOrderForCustomer = nullptr;
    }
    // Puts the change of state off to the next frame, out of the entry into this one.
    co_await NextFrame();
    ChangeState(State::Idle);
}
