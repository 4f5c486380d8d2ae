#pragma once

#include "engine/motion/animator.h"
#include "game/location/location_scene.h"
#include "game/location/order_shelf.h"
#include "game/people/character_skin.h"
#include "game/people/customer_controller.h"
#include "game/people/customer_manager.h"
#include "game/people/role_controller.h"
#include "game/people/worker_wait_line.h"

// Somebody who goes between the customers and the order shelf: he writes their tickets, brings them what is
// ready, and otherwise stands in the shelf's line. Cashiers and waiters differ in where they meet customers.
template <class State>
class ServerController : public RoleController<State> {
public:
    static void BaseLayout(auto d) {
        WorkerBase::BaseLayout(d);
        d.Field("OrderPickupOffset", &ServerController::orderPickupOffset);
    }

    int AssignedCustomerId() const override {
        return deliveringOrderInfo ? deliveringOrderInfo->CustomerId : -1;
    }

protected:
    ServerController() : RoleController<State>(WorkerBase::Manner{}) {}

    template <class Role>
    static States<Role, State> ServerStates() {
        return RoleController<State>::template CommonStates<Role>()
            .Enter(State::TakingOrder, &ServerController::TakingOrder_Enter)
            .Exit(State::TakingOrder, &ServerController::TakingOrder_Exit)
            .Enter(State::PickingUpOrder, &ServerController::CarryOrder)
            .Enter(State::DeliverOrder, &ServerController::DeliverOrder_Enter);
    }

    static OrderShelf& Shelf() { return *LocationScene::Instance()->orderShelf(); }
    // Where he stands to hand something to the customer.
    virtual Vec3 HandOverPoint(const CustomerController& customer) const = 0;

    void JoinLine() {
        isWaitingInOrderLine = true;
        this->DoWalkToWorldPos(Shelf().WorkerLine()->GetPositionInLine(*this), State::Idle);
    }
    void FaceAlongLine() { this->skin->SetDirection(Shelf().WorkerLine()->FaceDirection); }
    void LeaveLine() {
        isWaitingInOrderLine = false;
        Shelf().WorkerLine()->ReleasePosition(*this);
    }

    static void TakeOrder(CustomerController& customer) {
        customer.ShowCustomerRequest();
        customer.OrderPlaced = true;
        Shelf().WriteTickets(*customer.RequestInfo);
    }

    // False when nothing is ready.
    bool FetchFinishedUnit() {
        ticket = Shelf().ClaimFilledShelf();
        if (!ticket) return false;
        LeaveLine();
        this->DoWalkToWorldPos(ticket->object().Position() + orderPickupOffset, State::PickingUpOrder);
        return true;
    }

    // The unit of his ticket goes to its customer, and the slot is free.
    void CarryOrder() {
        deliveringOrderInfo = ticket->OrderedProduct;
        if (!deliveringOrderInfo) return this->ChangeState(State::Idle);
        this->ShowHoldingProduct(*deliveringOrderInfo);
        Shelf().TakeOrderFromShelf(*std::exchange(ticket, nullptr));
        Ref<CustomerController> customer = Recipient();
        this->DoWalkToWorldPos(customer ? HandOverPoint(*customer) : this->object().Position(),
                               State::DeliverOrder);
    }

    bool isWaitingInOrderLine = false;
    Ref<ShelfSlot> ticket;  // whose unit he fetches or makes

private:
    Ref<CustomerController> Recipient() const {
        return CustomerManager::Instance()->FindCustomerById(deliveringOrderInfo->CustomerId);
    }

    Routine TakingOrder_Enter() {
        this->animation->SetTrigger("Idle");
        co_await Seconds(0.25f);
    }

    void TakingOrder_Exit() {
        for (auto trigger : {"Idle", "Walk"}) this->animation->ResetTrigger(trigger);
    }

    Routine DeliverOrder_Enter() {
        this->animation->SetTrigger("Idle");
        this->HideHoldingProduct();
        if (auto customer = Recipient()) customer->OnOrderDelivered(*deliveringOrderInfo);
        deliveringOrderInfo = nullptr;
        co_await NextFrame();
        this->ChangeState(State::Idle);
    }

    Vec3 orderPickupOffset;  // where he stands, seen from a slot
    Shared<OrderedProductInfo> deliveringOrderInfo;
};
