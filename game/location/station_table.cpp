/*
 * Runs one work place of a station, from locked through crated to working. The station passes its
 * state to InitAsProductTable, which shows the table as locked, puts it in a crate or sets up its
 * machine. Workers then claim a stand point with AssignToTable, ask Duration how long a unit
 * takes, and give the point back with UnassignFromTable. The work animation, the bounce and their
 * clean-up all act on MachineRoot, so each of them first stops the tweens running there.
 */
#include "game/location/station_table.h"

#include "engine/data/random.h"
#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "game/core/asset_manager.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/product_station_setting.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/product_station_state.h"
#include "game/gear/active_equipment_manager.h"
#include "game/location/appear.h"
#include "game/location/floating_text.h"
#include "game/location/game_scene.h"
#include "game/location/product_station_machine.h"
#include "game/location/station_controller.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/location/working_station_particle.h"
#include "game/people/character_stand_point.h"
#include "game/people/worker_base.h"
#include "game/ui/sort_order_from_position.h"
#include "game/ui/transform_toggle.h"

namespace {

// Still goes through the gear and speed factors in Duration, like an ordinary time.
constexpr double InstantWork = 0.01;

}  // namespace

void StationTable::Layout(Describe<StationTable> d) {
    d.Field("MachineRoot", &StationTable::MachineRoot)
        .Field("TableSimpleSprite", &StationTable::TableSimpleSprite)
        .Field("StateToggle", &StationTable::StateToggle)
        .Field("StandingPoint", &StationTable::standingPoint)
        .Field("TrimStandPoints", &StationTable::standPoints);
}

void StationTable::Wake() {
    sortingGroup = Get<SortingGroup>();
    // A table laid out without stand points gets its standing point as number 0, so the search and
    // the claims need no special case.
    if (standPoints.empty()) standPoints.push_back(&standingPoint->GetOrAdd<CharacterStandPoint>());
}

void StationTable::InitAsProductTable(StationController& owner, bool unlocked, bool fromUpgrade,
                                      bool fromBuy) {
    station = &owner;
    standingPoint->SetActive(false);
    for (auto& point : standPoints) point->object().SetActive(false);
    // Only a table that was locked until now is crated. It leaves before isUnlocked is set, so
    // HasStandPointAvailable keeps refusing workers while the crate waits.
    if (unlocked && fromUpgrade && !isUnlocked) return WaitInCrate();
    isUnlocked = unlocked;
    if (!unlocked) {
        StateToggle->Show("Locked");
        MachineRoot->DestroyChildren();
        return;
    }
    if (!crate) StateToggle->Show("Active");
    AddMachinePrefab();
    if (fromBuy) Appear(TableSimpleSprite->object());
}

void StationTable::WaitInCrate() {
    StateToggle->HideAll();
    MachineRoot->DestroyChildren();
    // A further upgrade may refresh this table while its crate still waits, and one crate is
    // enough.
    if (crate) return;
    crate = &UpgradeDeliveryCrate::Create(object(), MachineRoot->Position(), 0.8f);
    if (auto group = crate->Get<SortingGroup>()) group->SortLike(*station->StationItemRenderer, 1);
    crate->TappedCallback = [this](UpgradeDeliveryCrate& tapped) {
        tapped.object().Destroy();
        // With fromUpgrade false this goes past the crate branch; with true the tap would only
        // lead to waiting again.
        InitAsProductTable(*station, true, false, false);
        // The tap comes outside the station's RefreshTables, which otherwise updates the mesh
        // after changing tables.
        gameScene()->UpdateNavMesh();
        Appear(TableSimpleSprite->object());
    };
}

void StationTable::AddMachinePrefab() {
    auto original = assetManager()->FindPrefab(station->productStationSetting()->PrefabName());
    // Checked before the children are destroyed, so a missing prefab leaves the present machine
    // standing.
    if (!original) return;
    MachineRoot->DestroyChildren();
    Object& machine = Copy(*original, *MachineRoot);
    if (auto carrier = machine.Get<ProductStationMachine>())
        carrier->SetIcon(assetManager()->FindSprite(station->productStationSetting()->IconName()));
}

CharacterDirection StationTable::FaceDirection() const {
    return standingPoint->Get<CharacterStandPoint>()->FaceDirection;
}

bool StationTable::SupportsRole(std::string_view role) const {
    return std::ranges::any_of(standPoints, [&](auto& point) { return point->SupportsRole(role); });
}

int StationTable::FreeStandPointFor(const WorkerBase& worker) const {
    // The lowest number wins. A point must be both unclaimed and open to the worker's role, so a
    // free point for another role is passed over.
    for (int i = 0; i < int(standPoints.size()); ++i)
        if (!workerByStandPoint.contains(i) && standPoints[size_t(i)]->SupportsRole(worker.WorkerRole()))
            return i;
    return -1;
}

bool StationTable::HasStandPointAvailable(const WorkerBase& worker) const {
    return isUnlocked && FreeStandPointFor(worker) >= 0;
}

int StationTable::AssignToTable(WorkerBase& worker) {
    int point = FreeStandPointFor(worker);
    if (point < 0) return point;
    // Claims are kept by worker id, so UnassignFromTable can drop them without being told the
    // point's number.
    workerByStandPoint[point] = worker.WorkerId;
    AssignedWorker = &worker;
    return point;
}

void StationTable::UnassignFromTable(const WorkerBase& worker) {
    std::erase_if(workerByStandPoint, [&](auto& claim) { return claim.second == worker.WorkerId; });
    AssignedWorker = nullptr;
}

// The factors multiply, and below 1 they shorten the work. A unit of 4 seconds with own gear at
// 0.5, shared gear at 0.8 and a speed multiplier of 2 takes 4 * 0.5 * 0.8 / 2 = 0.8 seconds. A
// factor of 0 counts as no gear and is left out.
double StationTable::Duration() {
    auto state = station ? station->productStationState() : nullptr;
    double duration = state ? state->Duration() : 1;
    if (WorkerBase* worker = AssignedWorker) {
        float instant = worker->GetEquippedModifierValue(EquipmentModifierType::InstantComplete);
        // The draw may be exactly 0, which would pass even a chance of 0; hence the second test.
        if (GlobalRandom().Real(0.f, 1.f) <= instant && instant > 0) {
            FloatingText::Show("Instant Product!", object().Position() + Vec3{50, 150}, {}, 450, 0, nullptr,
                               "Gameplay [Below UI]", boostType::instantProduct);
            duration = InstantWork;
        }
        float own = worker->GetEquippedModifierValue(EquipmentModifierType::ProductionSpeed);
        if (own > 0) duration *= own;
    }
    float shared = ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::ProductionSpeedGlobal);
    if (shared > 0) duration *= shared;
    // The lower bound of 1 keeps the multiplier from slowing the work and rules out a division by
    // zero.
    return duration / std::max(1.f, gameStateQuery()->ActiveSpeedMultiplier());
}

void StationTable::AnimateInProgress() {
    effect = As<WorkingStationParticle>(
        PooledEffect::Show(gameScene()->ObjectPooling.WorkingStation, object().Position()).Get());
    // Effects come from a pool, so this marks which table has it now; StopInProgressAnimation
    // compares it before stopping anything.
    if (effect) effect->Table = &object();
    ShowMachineAtWork(true);
    StopTweens(*MachineRoot);
    // The height first goes from its present value to 0.85, then up to 1.15, and swings back and
    // forth without end until the tweens are stopped.
    StartTween(ScaleTo(*MachineRoot, {1, 0.85f}), 0.3f)
        .Then(ScaleTo(*MachineRoot, {1, 1.15f}), 0.3f)
        .Loop(-1, LoopType::BackAndForth);
}

void StationTable::ShowMachineAtWork(bool isAtWork) {
    if (auto machine = MachineRoot->GetBelow<Animator>()) machine->SetBool("Working", isAtWork);
}

void StationTable::StopInProgressAnimation() {
    // The pool may have handed the effect to another table since, and that one's effect must go
    // on.
    if (effect && effect->Table == &object()) effect->Stop();
    ShowMachineAtWork(false);
    StopTweens(*MachineRoot);
    // The endless swing can be cut off at any height, so the scale has to be put back by hand.
    MachineRoot->SetLocalScale(1);
}

void StationTable::Bounce() {
    StopTweens(*MachineRoot);
    // A punch cut short leaves the machine tilted, and the next would start from that angle.
    MachineRoot->SetLocalAngle(0);
    float strength = GlobalRandom().Real(0.f, 1.f) > 0.5f ? 5 : -5;
    StartTween(PunchAngle(*MachineRoot, strength), 0.3f).OnEnd([root = MachineRoot] {
        root->SetLocalAngle(0);
    });
}

void StationTable::overrideSortOrder(int order) {
    if (!sortingGroup) return;
    sortingGroup->Order = order;
    // The order by position would compete with the fixed one. removeSortOrderOverride restores no
    // old number; it just switches this component on again.
    if (auto byPosition = Get<SortOrderFromPosition>()) byPosition->SetEnabled(false);
}

void StationTable::removeSortOrderOverride() {
    if (auto byPosition = Get<SortOrderFromPosition>()) byPosition->SetEnabled(true);
}
