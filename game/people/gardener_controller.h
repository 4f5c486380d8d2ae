#pragma once

#include "engine/data/shared.h"
#include "game/people/role_controller.h"

class ShelfSlot;
class SpriteFrameAnimation;
class WeedPlot;
struct TrimmedBudInfo;

enum class GardenerState {
    None,
    Idle,
    Walking,
    WaitForStrainAvailable,
    TrimStrain,
    WaitForShelfSpace,
    DeliverWeed,
    Leaving
};

// Trims a plant on one of the plots, and carries the bud to the shelf where the chefs find it. With the right
// gear a bud is sometimes perfect, and sometimes there are two.
class GardenerController : public RoleController<GardenerState> {
public:
    static void Layout(Describe<GardenerController> d);

    GardenerController()
        : RoleController({.Arrives = Arrival::AlwaysWalks, .HireTime = 0.5f, .IsCarrier = false}) {}

    bool IsDoubleBudActive = false;  // a second bud is still to be delivered

    std::string WorkerRole() const override { return "Gardener"; }
    void PlayLeaveAnimation() { LeaveWithin(5); }

    void Wake();
    void Start() { BeHired(); }

private:
    void Idle_Enter();
    void Idle_Update();
    Routine WaitForStrainAvailable_Enter();
    void TrimStrain_Enter();
    void TrimStrain_Update();
    void TrimStrain_Exit();
    void WaitForShelfSpace_Enter();
    void WaitForShelfSpace_Update();
    Routine DeliverWeed_Enter();

    // He sets out for a plant that nobody trims, or waits for the next look.
    void AssignToStrain();
    // Whoever has nothing to do, or nowhere to go with his bud, waits in a line, out of the others' way.
    void StepAside(GardenerState waiting);
    static WeedPlot& WaitingPlace();
    void PlayTrimAnimation();
    void CutBud();
    // False when the shelf is full.
    bool GoToShelf();

    Ref<SpriteFrameAnimation> trimAnimation;  // its object shows while he trims
    Vec2 workerShelfOffset;                   // where he stands, seen from a slot
    Ref<ShelfSlot> assignedShelf;
    Shared<TrimmedBudInfo> trimmedBud;
};
