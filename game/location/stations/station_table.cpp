/*
 * Serves as either a station's table or a plot's bed: it opens the place, hands out its stand
 * points, works out how long a unit takes and animates the work. Both Init methods store their
 * owner and pass through Open, which settles whether the place is locked, waiting in a crate or
 * ready; tapping the crate runs the same Init again without the upgrade flag. Later calls choose
 * between product and plant by weedPlot, so an owner has to be set before work is timed or shown.
 * Claims on stand points are kept by worker id, apart from AssignedWorker, whose gear counts when
 * a product is made.
 */
#include "game/location/stations/station_table.h"

#include "engine/data/random.h"
#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "game/core/asset_manager.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/rows/level_plot_setting.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/product_station_state.h"
#include "game/data/state/weed_plot_state.h"
#include "game/gear/active_equipment_manager.h"
#include "game/location/effects/appear.h"
#include "game/location/effects/floating_text.h"
#include "game/location/effects/working_station_particle.h"
#include "game/location/game_scene.h"
#include "game/location/plots/plot_plant.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/stations/product_station_machine.h"
#include "game/location/stations/station_controller.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/people/character_stand_point.h"
#include "game/people/worker_base.h"
#include "game/ui/sort_order_from_position.h"
#include "game/ui/transform_toggle.h"

namespace {

constexpr double InstantWork = 0.01;
constexpr Vec3 WhereLuckShows{50, 150};

// The multiplier divides, and the floor of 1 means that it can't lengthen the work or divide by
// zero: 10 seconds become 5 at a multiplier of 2, but stay 10 at 0.5 or 0.
double SpedUp(double duration) {
    return duration / std::max(1.f, GameAccess::gameStateQuery()->ActiveSpeedMultiplier());
}

}  // namespace

void StationTable::Layout(Describe<StationTable> d) {
    d.Field("MachineRoot", &StationTable::MachineRoot)
        .Field("TableSimpleSprite", &StationTable::TableSimpleSprite)
        .Field("StateToggle", &StationTable::StateToggle)
        .Field("Plant", &StationTable::plant)
        .Field("StandingPoint", &StationTable::standingPoint)
        .Field("TrimStandPoints", &StationTable::standPoints);
}

void StationTable::Wake() {
    sortingGroup = Get<SortingGroup>();
    // With no points laid out, the standing point becomes number 0, so the claims and lookups by
    // index work the same for a table with room for one.
    if (standPoints.empty()) standPoints.push_back(&standingPoint->GetOrAdd<CharacterStandPoint>());
}

void StationTable::InitAsProductTable(StationController& owner, bool unlocked, bool fromUpgrade,
                                      bool fromBuy) {
    station = &owner;
    if (!Open(unlocked, fromUpgrade)) return;
    AddMachinePrefab();
    if (fromBuy) Appear(TableSimpleSprite->object());
}

void StationTable::InitAsWeedTable(WeedPlot& owner, bool unlocked, bool fromUpgrade, bool fromBuy) {
    weedPlot = &owner;
    if (!Open(unlocked, fromUpgrade)) return;
    plant->Init(AssignedWeedState());
    if (fromBuy) Appear(StateToggle->object());
}

bool StationTable::Open(bool unlocked, bool fromUpgrade) {
    standingPoint->SetActive(false);
    for (auto& point : standPoints) point->object().SetActive(false);
    // An upgrade starts the wait, and a crate that still stands prolongs it, so an ordinary
    // refresh can't open the table early. isUnlocked stays false meanwhile, which keeps
    // HasStandPointAvailable from sending anyone here.
    if (unlocked && !isUnlocked && (fromUpgrade || crate)) {
        WaitInCrate();
        return false;
    }
    isUnlocked = unlocked;
    StateToggle->Show(unlocked ? "Active" : "Locked");
    if (!unlocked) {
        RemoveMachinePrefab();
        if (crate) crate->object().Destroy();
    }
    return unlocked;
}

void StationTable::WaitInCrate() {
    StateToggle->HideAll();
    RemoveMachinePrefab();
    // A refresh during the wait comes through here again; the crate that is already there is kept.
    if (crate) return;
    crate = &UpgradeDeliveryCrate::Create(object(), MachineRoot->Position(), weedPlot ? 0.7f : 0.8f);
    if (auto group = crate->Get<SortingGroup>())
        group->SortLike(weedPlot ? plant->Renderer() : *station->StationItemRenderer, 1);
    crate->TappedCallback = [this](UpgradeDeliveryCrate&) { Unpack(); };
}

void StationTable::Unpack() {
    // The crate has to go before Init runs: fromUpgrade is false then, so a crate still set is the
    // one thing that would send Open back to waiting.
    crate->object().Destroy();
    if (weedPlot)
        InitAsWeedTable(*weedPlot, true, false, false);
    else
        InitAsProductTable(*station, true, false, false);
    gameScene()->UpdateNavMesh();
    Appear(weedPlot ? plant->object() : TableSimpleSprite->object());
}

Shared<EquipmentState> StationTable::AssignedWeedState() const {
    return weedPlot ? weedPlot->weedPlotState().AssignedWeed() : nullptr;
}

void StationTable::AddMachinePrefab() {
    // Looked up before anything is removed, so a missing prefab leaves the present machine in
    // place. Otherwise the old one goes first, as each refresh comes through here and would add
    // another machine.
    auto original = assetManager()->FindPrefab(station->productStationSetting()->PrefabName());
    if (!original) return;
    RemoveMachinePrefab();
    Object& machine = Copy(*original, *MachineRoot);
    if (auto carrier = machine.Get<ProductStationMachine>())
        carrier->SetIcon(station->productStationSetting()->GetIconSprite());
}

// An index out of range gives nothing, and that includes the -1 that AssignToTable returns when it
// finds no room.
Ref<CharacterStandPoint> StationTable::GetTrimStandPoint(int index) const {
    return index >= 0 && index < std::ssize(standPoints) ? standPoints[size_t(index)] : nullptr;
}

CharacterDirection StationTable::FaceDirection() const {
    return standingPoint->Get<CharacterStandPoint>()->FaceDirection;
}

// Asks what the table is fit for, whether or not the points are taken; FreeStandPointFor looks at
// the claims too.
bool StationTable::SupportsRole(std::string_view role) const {
    return std::ranges::any_of(standPoints, [&](auto& point) { return point->SupportsRole(role); });
}

// Takes the lowest index that is both unclaimed and fit for the role: with point 0 claimed and
// point 1 meant for another role, the answer is 2.
int StationTable::FreeStandPointFor(const WorkerBase& worker) const {
    for (int i = 0; i < int(standPoints.size()); ++i)
        if (!workerByStandPoint.contains(i) && standPoints[size_t(i)]->SupportsRole(worker.WorkerRole()))
            return i;
    return -1;
}

bool StationTable::HasStandPointAvailable(const WorkerBase& worker) const {
    return isUnlocked && FreeStandPointFor(worker) >= 0;
}

// Doesn't ask whether the table is unlocked; HasStandPointAvailable does. When there is no room,
// neither the claims nor AssignedWorker change.
int StationTable::AssignToTable(WorkerBase& worker) {
    int point = FreeStandPointFor(worker);
    if (point < 0) return point;
    workerByStandPoint[point] = worker.WorkerId;
    AssignedWorker = &worker;
    return point;
}

void StationTable::UnassignFromTable(const WorkerBase& worker) {
    // Removes whatever the worker's id holds, so a worker without a claim does no harm here.
    std::erase_if(workerByStandPoint, [&](auto& claim) { return claim.second == worker.WorkerId; });
    AssignedWorker = nullptr;
}

// Luck is drawn anew on each call and shows its text at once, so ask once per unit and keep the
// answer. The active speed multiplier comes last and shortens a lucky result as well.
double StationTable::Duration() { return SpedUp(weedPlot ? HarvestTime(TryLuckInTrimming()) : MakingTime()); }

// Passes false instead of drawing, so it can be asked freely without any effect on screen. It
// reads weedPlot, so it is for beds only.
double StationTable::UsualTrimDuration() const { return SpedUp(HarvestTime(false)); }

// Gear values are factors on the time, where less is faster and zero or below means no effect. A
// station time of 10 seconds with 0.8 from the worker and 0.5 shared gives 10 * 0.8 * 0.5 = 4.
// Without a station state it starts from 1 second.
double StationTable::MakingTime() const {
    auto state = station ? station->productStationState() : nullptr;
    double duration = state ? state->Duration() : 1;
    if (WorkerBase* worker = AssignedWorker) {
        float instant = worker->GetEquippedModifierValue(EquipmentModifierType::InstantComplete);
        // A draw of exactly 0 would pass the first test even with no chance at all; the second
        // test rules that out.
        if (GlobalRandom().Real(0.f, 1.f) <= instant && instant > 0) {
            FloatingText::ShowLuck(Language::Lookup("luck-instant-product", "Instant Product!"),
                                   object().Position() + WhereLuckShows, boostType::instantProduct);
            duration = InstantWork;
        }
        float own = worker->GetEquippedModifierValue(EquipmentModifierType::ProductionSpeed);
        if (own > 0) duration *= own;
    }
    float shared = ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::ProductionSpeedGlobal);
    return shared > 0 ? duration * shared : duration;
}

bool StationTable::TryLuckInTrimming() {
    if (!ActiveEquipmentManager::IsLucky(EquipmentModifierType::InstantHarvest)) return false;
    FloatingText::ShowLuck(Language::Lookup("luck-instant-trim", "Instant Trim!"),
                           object().Position() + WhereLuckShows, boostType::instantTrim);
    Bounce();
    return true;
}

double StationTable::HarvestTime(bool isLucky) const {
    auto level = weedPlot->weedPlotState().CurrentLevelPlotSetting();
    double duration = level ? level->Duration() : 1;
    float gear = ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::HarvestSpeed);
    if (gear > 0) duration *= gear;
    // Luck replaces the time after gear has been applied, but the location's factors below still
    // count. With 20 seconds, gear of 0.5 and one factor of 0.8, a usual trim takes 8 seconds and
    // a lucky one 0.008.
    if (isLucky) duration = InstantWork;
    for (float factor : LocationState()->TrimSpeedMultipliers) duration *= factor;
    return duration;
}

// In a bed it is the gardener's shears that move.
void StationTable::AnimateInProgress() {
    if (weedPlot) return;
    effect = As<WorkingStationParticle>(
        PooledEffect::Show(gameScene()->ObjectPooling.WorkingStation, object().Position()).Get());
    // Marks the pooled effect as this table's, which StopInProgressAnimation checks before it
    // stops it.
    if (effect) effect->Table = &object();
    ShowMachineAtWork(true);
    StopTweens(*MachineRoot);
    StartTween(ScaleTo(*MachineRoot, {1, 0.85f}), 0.3f)
        .Then(ScaleTo(*MachineRoot, {1, 1.15f}), 0.3f)
        .Loop(-1, LoopType::BackAndForth);
}

void StationTable::ShowMachineAtWork(bool isAtWork) {
    if (auto machine = MachineRoot->GetBelow<Animator>()) machine->SetBool("Working", isAtWork);
}

void StationTable::StopInProgressAnimation() {
    // The effect comes from a pool and may serve another table by now; only one that still bears
    // this table's mark is stopped.
    if (effect && effect->Table == &object()) effect->Stop();
    ShowMachineAtWork(false);
    StopTweens(*MachineRoot);
    // The loop can be cut off at any height between 0.85 and 1.15, so the scale is set back by
    // hand.
    MachineRoot->SetLocalScale(1);
}

void StationTable::Bounce() {
    Object& shaken = weedPlot ? plant->Renderer().object() : *MachineRoot;
    // A bounce cut short leaves its angle behind. Setting it to 0 before the next one keeps quick
    // repeats from adding up to a lasting tilt.
    StopTweens(shaken);
    shaken.SetLocalAngle(0);
    float strength = GlobalRandom().Real(0.f, 1.f) > 0.5f ? 5 : -5;
    StartTween(PunchAngle(shaken, strength), 0.3f).OnEnd([&shaken] { shaken.SetLocalAngle(0); });
}

void StationTable::TapedAnim() {
    StopTweens(*MachineRoot);
    MachineRoot->SetLocalScale(0.75f);
    StartTween(ScaleTo(*MachineRoot, 1), 0.75f, EaseType::OutElastic);
}

void StationTable::overrideSortOrder(int order) {
    if (!sortingGroup) return;
    sortingGroup->Order = order;
    // Switched off so that the order set here stands, until removeSortOrderOverride lets the
    // position decide again.
    if (auto byPosition = Get<SortOrderFromPosition>()) byPosition->SetEnabled(false);
}

void StationTable::removeSortOrderOverride() {
    if (auto byPosition = Get<SortOrderFromPosition>()) byPosition->SetEnabled(true);
}
