/*
 * Runs a gardener as a state machine: Idle looks for a plant, TrimStrain works on it and cuts a
 * bud, and DeliverWeed puts the bud on a shelf. WaitForShelfSpace holds him until a slot is free,
 * and WaitForStrainAvailable is a short pause before the next round. DoWalkToWorldPos is given the
 * state to enter on arrival, so the walks link these steps. The assigned table, the assigned shelf
 * and the trimmed bud carry the job from one state to the next.
 */
#include "game/people/gardener_controller.h"

#include "engine/data/random.h"
#include "engine/motion/animator.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/texts/language.h"
#include "game/gear/active_equipment_manager.h"
#include "game/location/effects/floating_text.h"
#include "game/location/location_scene.h"
#include "game/location/plots/shelf_slot.h"
#include "game/location/plots/trimmed_bud_info.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/plots/weed_shelf.h"
#include "game/location/stations/station_table.h"
#include "game/people/character_stand_point.h"
#include "game/ui/motion_parts.h"

namespace {

constexpr float TimeBetweenLooksAtShelf = 0.5f;

}  // namespace

void GardenerController::Layout(Describe<GardenerController> d) {
    d.Field("TrimAnimation", &GardenerController::trimAnimation)
        .Field("WorkerShelfOffset", &GardenerController::workerShelfOffset);
}

void GardenerController::Wake() {
    using State = GardenerState;
    using G = GardenerController;
    // Built once and shared by all gardeners, as it names methods and no instance.
    static const auto states = CommonStates<G>()
                                   .Enter(State::Idle, &G::Idle_Enter)
                                   .Update(State::Idle, &G::Idle_Update)
                                   .Enter(State::WaitForStrainAvailable, &G::WaitForStrainAvailable_Enter)
                                   .Enter(State::TrimStrain, &G::TrimStrain_Enter)
                                   .Update(State::TrimStrain, &G::TrimStrain_Update)
                                   .Exit(State::TrimStrain, &G::TrimStrain_Exit)
                                   .Enter(State::WaitForShelfSpace, &G::WaitForShelfSpace_Enter)
                                   .Update(State::WaitForShelfSpace, &G::WaitForShelfSpace_Update)
                                   .Enter(State::DeliverWeed, &G::DeliverWeed_Enter);
    Initialize(states);
    WorkerBase::Wake();
}

// Idle: looks for a plant that nobody trims.

void GardenerController::Idle_Enter() {
    WaitUpTo(0.15f);
    animation->SetTrigger("Idle");
}

void GardenerController::Idle_Update() {
    if (HasWaited()) AssignToStrain();
}

void GardenerController::AssignToStrain() {
    assignedStationTable = LocationScene::Instance()->Plots().FindAvailableStrain(*this);
    if (!assignedStationTable) return StepAside(GardenerState::Idle);
    WaitingPlace().ReleaseLinePosition(*this);
    // The inner call runs first: it books him at the table, and its result picks the stand point.
    auto place = assignedStationTable->GetTrimStandPoint(assignedStationTable->AssignToTable(*this));
    DoWalkToWorldPos(place->object().Position(), GardenerState::TrimStrain);
}

// The line at the first plot serves for both kinds of waiting; there must be at least one plot, as
// front() of an empty list is undefined.
WeedPlot& GardenerController::WaitingPlace() { return *LocationScene::Instance()->Plots().All().front(); }

void GardenerController::StepAside(GardenerState waiting) {
    Vec3 place = WaitingPlace().GetWorkerWaitPosition(*this);
    // Already in place: the clock of the state starts anew, so HasWaited holds off the next look.
    if (IsNear(place, InTheQueue)) return ResetTimeInCurrentState();
    DoWalkToWorldPos(place, waiting);
}

Routine GardenerController::WaitForStrainAvailable_Enter() {
    // The random length keeps gardeners who finish together from looking again at the same moment.
    co_await Seconds(GlobalRandom().Real(0.1f, 0.3f));
    ChangeState(GardenerState::Idle);
}

// Trimming

void GardenerController::TrimStrain_Enter() {
    BeginWork(Pose::BusyAboveAll);
    PlayTrimAnimation();
}

void GardenerController::PlayTrimAnimation() {
    trimAnimation->object().SetActive(true);
    trimAnimation->Play();
}

void GardenerController::TrimStrain_Update() {
    if (GoOnWorking()) return;
    // Both ways on leave TrimStrain at once; staying would cut another bud at the next update.
    CutBud();
    if (!GoToShelf()) ChangeState(GardenerState::WaitForShelfSpace);
}

void GardenerController::TrimStrain_Exit() {
    trimAnimation->object().SetActive(false);
    EndWork();
}

void GardenerController::CutBud() {
    trimmedBud = std::make_shared<TrimmedBudInfo>();
    trimmedBud->Weed = assignedStationTable->AssignedWeedState();
    // Two separate draws: a bud can be perfect and double at once, which is why the two messages
    // stand 50 to the left and 50 to the right.
    trimmedBud->IsPerfect = ActiveEquipmentManager::IsLucky(EquipmentModifierType::PerfectTrimChance);
    IsDoubleBudActive = ActiveEquipmentManager::IsLucky(EquipmentModifierType::DoubleBud);
    Vec3 here = object().Position();
    if (IsDoubleBudActive)
        FloatingText::ShowLuck(Language::Lookup("luck-double-bud", "Double Bud!"), here + Vec3{-50, 150},
                               boostType::doubleBud);
    if (trimmedBud->IsPerfect) {
        FloatingText::ShowLuck(Language::Lookup("luck-perfect-trim", "Perfect Trim!"), here + Vec3{50, 150},
                               boostType::perfectTrim);
        Bounce();
    }
    ShowInHand(trimmedBud->Picture(), trimmedBud->IsPerfect);
}

// Bringing the bud to the shelf

bool GardenerController::GoToShelf() {
    assignedShelf = LocationScene::Instance()->BudShelves().FindEmptyWeedShelfForGardener();
    if (!assignedShelf) return false;
    WaitingPlace().ReleaseLinePosition(*this);
    DoWalkToWorldPos(Vec3{assignedShelf->object().Position().XY() + workerShelfOffset},
                     GardenerState::DeliverWeed);
    return true;
}

void GardenerController::WaitForShelfSpace_Enter() {
    idleWaitTime = TimeBetweenLooksAtShelf;
    animation->SetTrigger("Idle");
}

void GardenerController::WaitForShelfSpace_Update() {
    // GoToShelf sets him walking when it finds a slot, so it must come after the wait and be asked
    // once.
    if (HasWaited() && !GoToShelf()) StepAside(GardenerState::WaitForShelfSpace);
}

Routine GardenerController::DeliverWeed_Enter() {
    animation->SetTrigger("Idle");
    WeedShelf::DeliverWeed(*assignedShelf, trimmedBud);
    assignedShelf = nullptr;
    // With a double bud the first pass clears the flag and keeps trimmedBud, so he waits for a
    // slot and delivers the same bud again; the second pass finds false and empties his hands.
    if (std::exchange(IsDoubleBudActive, false)) {
        ChangeState(GardenerState::WaitForShelfSpace);
        co_return;
    }
    HideHoldingProduct();
    trimmedBud = nullptr;
    co_await NextFrame();
    ChangeState(GardenerState::WaitForStrainAvailable);
}
