#pragma once

#include "engine/data/shared.h"
#include "game/people/role_controller.h"
#include "game/ui/motion_parts.h"

class ShelfSlot;
struct TrimmedBudInfo;

enum class ChefState {
    None,
    Idle,
    Walking,
    IdleWaitForNextOrder,
    WaitingOnStation,
    WaitingOnStrain,
    PickupStrain,
    FillingOrder,
    DeliverOrder
};

// Makes what needs a bud: takes a ticket, fetches a bud from the gardeners' shelf, works it at a station and
// puts the product on the order shelf. A perfect bud always makes a perfect product.
class ChefController : public RoleController<ChefState> {
public:
    static void Layout(Describe<ChefController> d) {
        d.Field("WorkerStandCustomerOffset", &ChefController::workerStandCustomerOffset)
            .Field("PickUpStrainOffset", &ChefController::pickUpStrainOffset)
            .Field("TrimAnimation", &ChefController::trimAnimation);
    }

    ChefController() : RoleController({.IsCarrier = false}) {}

    std::string WorkerRole() const override { return "Chef"; }
    void PlayTrimAnimation();

    void Wake();
    void Start() { BeHired(); }

private:
    void Idle_Enter();
    void Idle_Update();
    Routine IdleWaitForNextOrder_Enter();
    void WaitingOnStrain_Enter();
    void WaitingOnStrain_Update();
    void PickupStrain_Enter();
    void FillingOrder_Enter();
    void FillingOrder_Update();
    void FillingOrder_Exit();
    Routine DeliverOrder_Enter();
    void GiveBackOrder() override;

    Vec3 workerStandCustomerOffset, pickUpStrainOffset;  // where he stands, seen from a ticket and from a bud
    Ref<SpriteFrameAnimation> trimAnimation;             // may be missing
    Ref<ShelfSlot> assignedOrderShelfSlot, assignedShelf;
    Shared<TrimmedBudInfo> trimmedBud;
};
