/*
 * Takes a chef through one order after another: Idle claims a ticket, WaitingOnStrain finds a bud
 * or queues for one, PickupStrain takes it, FillingOrder works it and DeliverOrder hands it to the
 * shelf. assignedOrderShelfSlot and trimmedBud are carried from state to state, and the later
 * states use them without a test, so they must stay set until DeliverOrder_Enter or GiveBackOrder
 * lets go of them.
 */
#include "game/people/chef_controller.h"

#include "engine/data/random.h"
#include "engine/motion/animator.h"
#include "game/location/location_scene.h"
#include "game/location/order_shelf.h"
#include "game/location/plots/trimmed_bud_info.h"
#include "game/location/plots/weed_shelf.h"
#include "game/people/character_skin.h"

void ChefController::Wake() {
    using State = ChefState;
    using C = ChefController;
    static const auto states = CommonStates<C>()
                                   .Enter(State::Idle, &C::Idle_Enter)
                                   .Update(State::Idle, &C::Idle_Update)
                                   .Enter(State::IdleWaitForNextOrder, &C::IdleWaitForNextOrder_Enter)
                                   .Enter(State::WaitingOnStrain, &C::WaitingOnStrain_Enter)
                                   .Update(State::WaitingOnStrain, &C::WaitingOnStrain_Update)
                                   .Enter(State::PickupStrain, &C::PickupStrain_Enter)
                                   .Enter(State::FillingOrder, &C::FillingOrder_Enter)
                                   .Update(State::FillingOrder, &C::FillingOrder_Update)
                                   .Exit(State::FillingOrder, &C::FillingOrder_Exit)
                                   .Enter(State::DeliverOrder, &C::DeliverOrder_Enter);
    Initialize(states);
    WorkerBase::Wake();
}

void ChefController::PlayTrimAnimation() {
    animation->SetTrigger("Trim");
    if (trimAnimation) trimAnimation->Play();
}

// Idle: looks for a ticket.

void ChefController::Idle_Enter() {
    WaitUpTo(0.15f);
    animation->SetTrigger("Idle");
}

void ChefController::Idle_Update() {
    auto orders = LocationScene::Instance()->orderShelf();
    if (!HasWaited() || !orders) return;
    assignedOrderShelfSlot = orders->RequestOrder(WorkerRole());
    if (!assignedOrderShelfSlot) return ChangeState(ChefState::IdleWaitForNextOrder);
    curProductId = assignedOrderShelfSlot->OrderedProduct->ProductId;
    ChangeState(ChefState::WaitingOnStrain);
}

// Also the way back from a delivery. The random pause spreads out the chefs' requests for tickets.
Routine ChefController::IdleWaitForNextOrder_Enter() {
    co_await Seconds(GlobalRandom().Real(0.01f, 0.1f));
    ChangeState(ChefState::Idle);
}

// Fetching a bud

void ChefController::WaitingOnStrain_Enter() {
    skin->SetDirection(CharacterDirection::Front);
    animation->SetTrigger("Idle");
}

// Looks again at each update, so a bud that turns up sends him off from the queue. Once near his
// waiting place he starts no new walk; arriving there leads back into this state.
void ChefController::WaitingOnStrain_Update() {
    const LocationShelves& shelves = LocationScene::Instance()->BudShelves();
    assignedShelf = shelves.FindFilledWeedSlot(*this);
    if (assignedShelf)
        return DoWalkToWorldPos(assignedShelf->object().Position() + pickUpStrainOffset,
                                ChefState::PickupStrain);
    Vec3 place{shelves.FindWeedShelfWaitPos(*this)};
    if (!IsNear(place, InTheQueue)) DoWalkToWorldPos(place, ChefState::WaitingOnStrain);
}

void ChefController::PickupStrain_Enter() {
    trimmedBud = WeedShelf::WithdrawWeed(*assignedShelf);
    assignedShelf = nullptr;
    ShowInHand(trimmedBud->Picture(), false);
    FillCustomerOrder();
}

// Needs a ticket in hand, since the slot is used without a test. The claim on the ticket is
// cleared, while the bud is let go and not put back on its shelf.
void ChefController::GiveBackOrder() {
    std::exchange(assignedOrderShelfSlot, nullptr)->ChefClaimed = false;
    trimmedBud = nullptr;
    HideHoldingProduct();
}

// Making a unit

void ChefController::FillingOrder_Enter() { BeginWork(Pose::Still); }

void ChefController::FillingOrder_Update() {
    if (GoOnWorking()) return;
    Vec3 place = assignedOrderShelfSlot->object().Position() + workerStandCustomerOffset;
    // XY() drops the depth before the nearest node is looked up.
    DoWalkToWorldPos(GetNodePositionClosestToStartPosition(Vec3{place.XY()}), ChefState::DeliverOrder);
}

void ChefController::FillingOrder_Exit() {
    EndWork();
    // A bud that is already perfect skips the roll; for another the result is stored on the bud,
    // and DeliverOrder_Enter copies it to the product.
    if (trimmedBud->IsPerfect) {
        AnnouncePerfection();
        Bounce();
    } else {
        trimmedBud->IsPerfect = RollForPerfection();
    }
    ShowInHand(assignedOrderShelfSlot->OrderedProduct->GetIconSprite(), false);
}

Routine ChefController::DeliverOrder_Enter() {
    animation->SetTrigger("Idle");
    HideHoldingProduct();
    ShelfSlot& ticket = *std::exchange(assignedOrderShelfSlot, nullptr);
    // Has to come before the next line, which empties trimmedBud.
    ticket.OrderedProduct->IsPerfectProduct = trimmedBud->IsPerfect;
    ticket.TrimmedBud = std::exchange(trimmedBud, nullptr);
    LocationScene::Instance()->orderShelf()->DeliverProduct(ticket);
    // The state changes a frame later, not while this one is still being entered.
    co_await NextFrame();
    ChangeState(ChefState::IdleWaitForNextOrder);
}
