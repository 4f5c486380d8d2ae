/*
 * Moves a vehicle along the lane's curve, with a state machine for its stops. It polls until it is
 * the first without an order, picks one, drives to the window and stands there until OnOrderTaken
 * sends it on. At the load stop, OnOrderDelivered is called once per unit and sends it off after
 * the last. Its place is lineCurveT, a fraction of the lane, while gaps and stopping distances are
 * lengths, so the curve's length converts between them.
 */
#include "game/people/vehicle_controller.h"

#include "engine/data/random.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/routine/routine.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/effects/floating_text.h"
#include "game/location/location_scene.h"
#include "game/location/vehicle_lane.h"
#include "game/people/customer_tip.h"
#include "game/people/sale.h"
#include "game/people/vehicle_query.h"
#include "game/people/vehicle_request_ui.h"
#include "game/people/vehicle_skin.h"

namespace {

constexpr Vec3 PaymentOffset{0, 210};  // lifts the text over its order
constexpr float StopDistance = 10, LaneEnd = 1;
constexpr float Closer = 5, Farther = 25;  // how the gap between two varies

// In percent. The first upgrade sets it, the further ones raise it by their share.
float ChanceOfOneMore(float chance, const std::vector<float>& increases) {
    // From 0, increases of 10 and 50 give 10 and then 15.
    for (float percent : increases) chance = chance <= 0.1f ? percent : chance + chance * percent / 100;
    return chance;
}

float Percent() { return GlobalRandom().Real(0.f, 100.f); }

}  // namespace

void VehicleController::Layout(Describe<VehicleController> d) {
    using V = VehicleController;
    d.Field("VehicleSpeed", &V::VehicleSpeed)
        .Field("Acceleration", &V::Acceleration)
        .Field("AccelerationCurve", &V::vehicleAccelerationCurve)
        .Field("VehicleRoot", &V::VehicleRoot)
        .Field("ProgressRoot", &V::ProgressRoot)
        .Field("Animator", &V::animator)
        .Field("RequestUI", &V::RequestUI);
}

void VehicleController::Wake() {
    using State = VehicleState;
    using V = VehicleController;
    // ReadyToOrder and ReadyToPickupOrder have no handlers: it stands still there until a call
    // from outside. WaitingToPickupOrder borrows the driving animation, since it rolls to the load
    // stop in that state.
    static const auto states = States<V, State>()
                                   .Enter(State::WaitingForOrderWindow, &V::WaitingForOrderWindow_Enter)
                                   .Enter(State::Driving, &V::Driving_Enter)
                                   .Update(State::Driving, &V::Driving_Update)
                                   .Exit(State::Driving, &V::Driving_Exit)
                                   .Enter(State::WaitingToPickupOrder, &V::Driving_Enter)
                                   .Update(State::WaitingToPickupOrder, &V::WaitingToPickupOrder_Update)
                                   .Exit(State::WaitingToPickupOrder, &V::Driving_Exit)
                                   .Enter(State::Exited, &V::Exited_Enter);
    Initialize(states);
    skin = VehicleRoot->Get<VehicleSkin>();
    VehicleSpacing = 1.05f * skin->VehicleSprites.Body->WorldBox().Size().x;
    // Reads the layout's speed before the next line makes the field the current speed: 40 gives a
    // top speed from 40 to 45.
    MaxVehicleSpeed = GlobalRandom().Real(VehicleSpeed, VehicleSpeed + 5);
    VehicleSpeed = 0;
    lane = LocationScene::Instance()->vehicleLane();
    object().SetPosition(Vec3{lane->VehicleLineCurve->PointAt(0)});
    HideCustomerRequest();
}

void VehicleController::Start() {
    if (ProgressRoot) ProgressRoot->SetActive(false);
    ChangeState(VehicleState::WaitingForOrderWindow);
}

// Ordering

Routine VehicleController::WaitingForOrderWindow_Enter() {
    co_await NextFrame();
    // The one before it stays first until its OrderPlaced is set, so only one at a time is called
    // to the window.
    while (VehicleQuery::NextInLineToOrder() != this) {
        co_await Seconds(0.2f);
        co_await NextFrame();
    }
    Ref<Object> tipPoint = OrvantisListExtensions::Random(lane->VehicleTipPoints);
    OnAssignedSalePosition(lane->VehicleOrderPoint->Position(), tipPoint->Position());
}

void VehicleController::OnAssignedSalePosition(Vec3 salePosition, Vec3 tipPosition) {
    ChooseOrder();
    AssignedSaleCounterPosition = salePosition;
    AssignedTipPosition = tipPosition;
    targetStateAfterDrive = VehicleState::ReadyToOrder;
    ChangeState(VehicleState::Driving);
}

void VehicleController::ChooseOrder() {
    auto settings = gameSettingsManager()->CurrentLocationSettings();
    auto location = LocationState();
    float chance = ChanceOfOneMore(settings->BaseOrderSizeUpChance(), location->OrderSizeIncreaseChances);
    int quantity = settings->BaseOrderSize() + location->BaseOrderSizeIncrease;
    RequestInfo = std::make_shared<CustomerRequestInfo>(VehicleId);
    // Three or four lines, evenly likely, each with its own roll for one more: with a quantity of
    // 2, a line asks for 2 or 3.
    for (int lines = Percent() >= 50 ? 3 : 4; lines > 0; --lines) {
        int product = LocationScene::Instance()->ChooseProduct();
        RequestInfo->AddToOrder(product, Percent() <= chance ? quantity + 1 : quantity);
    }
}

void VehicleController::OnOrderTaken() {
    ShowCustomerRequest();
    // Set only after the bubble is shown, which pops up with a tween as long as this is false. It
    // also lets the next vehicle order.
    OrderPlaced = true;
    ChangeState(VehicleState::WaitingToPickupOrder);
}

void VehicleController::ShowCustomerRequest() {
    Object& bubble = RequestUI->object();
    bubble.SetActive(true);
    RequestUI->RequestInfo = RequestInfo;
    RequestUI->Refresh();
    if (OrderPlaced) return;
    bubble.SetLocalScale(0);
    StartTween(ScaleTo(bubble, 1), 1, Ease(EaseType::OutElastic, 1, 0.5f));
}

void VehicleController::HideCustomerRequest() { RequestUI->object().SetActive(false); }

// Being loaded

void VehicleController::WaitingToPickupOrder_Update() {
    DriveTowards(lane->LoadStop());
    // Being there is not enough: it must also be the first that is still to be loaded.
    if (HasReached(lane->LoadStop()) && VehicleQuery::NextInLineToPickup() == this)
        ChangeState(VehicleState::ReadyToPickupOrder);
}

void VehicleController::OnOrderDelivered(OrderedProductInfo& product) {
    double price = Sale::Sell(product);
    FloatingText::ShowCash(price, object().Position() + PaymentOffset);
    ShowCustomerRequest();
    if (RequestInfo->TotalQuantityRemaining() > 0) return;

    CustomerTip::CheckToTip(price, *AssignedTipPosition);
    AssignedSaleCounterPosition.reset();
    HideCustomerRequest();
    // Has to be set before the change of state, as Driving_Update picks both the stop and the next
    // state by it.
    targetStateAfterDrive = VehicleState::Exited;
    ChangeState(VehicleState::Driving);
}

void VehicleController::Exited_Enter() { object().Destroy(); }

// Driving

void VehicleController::Driving_Enter() {
    if (animator) animator->SetBool("Driving", true);
}

void VehicleController::Driving_Update() {
    float stop = IsLeaving() ? LaneEnd : lane->OrderStop();
    DriveTowards(stop);
    if (HasReached(stop)) ChangeState(targetStateAfterDrive);
}

void VehicleController::Driving_Exit() {
    if (animator) animator->SetBool("Driving", false);
    VehicleSpeed = 0;
}

// However long the frame, it neither passes its stop nor runs into the one ahead.
void VehicleController::DriveTowards(float stop) {
    float gap = DistanceAhead() - VehicleSpacing;
    // Drawn anew each frame, so vehicles don't halt at one exact distance: a gap of -5 or less
    // always halts it, one over 25 never does, and 10 does so about half the time.
    if (gap <= GlobalRandom().Real(-Closer, Farther)) {
        VehicleSpeed = 0;
        return;
    }
    Accelerate();
    const BezierCurve& curve = *lane->VehicleLineCurve;
    // The smallest of the frame's travel, the way left to the stop and the room behind the one
    // ahead. At speed 50 a frame of 0.02 seconds gives 0.01 of the lane, cut to 0.004 if the stop
    // is that near. The last term is above 0, as a gap of -5 or less has returned already.
    float step = std::min({world().Frame().SmoothDelta * VehicleSpeed / 100, stop - lineCurveT,
                           (gap + Closer) / curve.Length()});
    lineCurveT += step;
    Vec2 place = curve.PointAt(lineCurveT);
    skin->SetDirectionFromTargetPos(place);
    skin->Roll(step * curve.Length());
    object().SetPosition(Vec3{place});
}

void VehicleController::Accelerate() {
    auto& frame = world().Frame();
    float gain = vehicleAccelerationCurve.Evaluate(float(frame.Now)) * frame.Delta * Acceleration;
    VehicleSpeed = std::clamp(VehicleSpeed + gain, 0.f, MaxVehicleSpeed);
}

// To the one that came just before it.
float VehicleController::DistanceAhead() const {
    int index = object().Index();
    // The parent's children must be in order of arrival. With nobody ahead, the endless gap never
    // halts it and drops out of the smallest step.
    if (index == 0) return std::numeric_limits<float>::infinity();
    return Distance(object().Parent()->Child(index - 1)->Position().XY(), object().Position().XY());
}

bool VehicleController::HasReached(float stop) const {
    // On a lane 1000 long, 0.492 counts as having reached a stop at 0.5, being 8 away.
    return (stop - lineCurveT) * lane->VehicleLineCurve->Length() <= StopDistance;
}
