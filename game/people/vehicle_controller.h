#pragma once

#include "engine/motion/curve.h"
#include "game/core/state_behaviour.h"
#include "game/people/customer_request_info.h"

class Animator;
class VehicleLane;
class VehicleRequestUI;
class VehicleSkin;

// A customer of the drive-through. It waits out of sight until the window is free, orders several things
// there, rolls on to the load point behind those before it, pays for each unit as it gets it, and drives off.
class VehicleController : public StateBehaviour {
public:
    enum class VehicleState {
        WaitingForOrderWindow,
        Driving,
        ReadyToOrder,
        WaitingToPickupOrder,
        ReadyToPickupOrder,
        Exited
    };

    static constexpr float TransactionTime = 1;  // seconds that its order takes at the window

    static void Layout(Describe<VehicleController> d);

    int VehicleId = 0;
    float VehicleSpacing = 80;  // kept to the one ahead
    // In hundredths of the lane a second. The layout's speed is the least that a vehicle has as its top
    // speed.
    float VehicleSpeed = 0, MaxVehicleSpeed = 0;
    float Acceleration = 1.5f;

    Ref<Object> VehicleRoot;  // its look
    Ref<VehicleRequestUI> RequestUI;
    Ref<Object> ProgressRoot;  // stays hidden, and may be missing: the worker shows how far the order is

    std::optional<Vec3> AssignedSaleCounterPosition;  // the window, until it has got everything
    std::optional<Vec3> AssignedTipPosition;
    Shared<CustomerRequestInfo> RequestInfo;
    bool OrderPlaced = false;

    bool IsDriving() const { return IsIn(VehicleState::Driving); }
    bool IsReadyToOrder() const { return IsIn(VehicleState::ReadyToOrder); }
    bool IsWaitingToPickupOrder() const { return IsIn(VehicleState::WaitingToPickupOrder); }
    bool IsReadyToPickupOrder() const { return IsIn(VehicleState::ReadyToPickupOrder); }
    bool IsLeaving() const { return IsDriving() && targetStateAfterDrive == VehicleState::Exited; }

    // Its turn has come: it makes up its mind and drives to the window.
    void OnAssignedSalePosition(Vec3 salePosition, Vec3 tipPosition);
    void OnOrderTaken();
    // It gets one unit and pays for it.
    void OnOrderDelivered(OrderedProductInfo& product);

    void Wake();
    void Start();

private:
    bool IsIn(VehicleState state) const { return GetState<VehicleState>() == state; }

    Routine WaitingForOrderWindow_Enter();
    void Driving_Enter();
    void Driving_Update();
    void Driving_Exit();
    void WaitingToPickupOrder_Update();
    void Exited_Enter();

    void ChooseOrder();
    void ShowCustomerRequest();
    void HideCustomerRequest();

    void DriveTowards(float stop);
    void Accelerate();
    float DistanceAhead() const;
    bool HasReached(float stop) const;

    Curve vehicleAccelerationCurve;
    Ref<Animator> animator;
    Ref<VehicleSkin> skin;
    Ref<VehicleLane> lane;
    float lineCurveT = 0;  // its place on the lane
    VehicleState targetStateAfterDrive = VehicleState::ReadyToOrder;
};
