/*
 * Carries a worker through one unit at a table: claim it or queue for it, work against a clock,
 * give it back. While no table is open, QueueAtStation finds his place in line and spaces out the
 * looks for one. BeginWork needs the table that ClaimTable found, and EndWork must follow it to
 * undo the event handler, the draw order and the arm pose.
 */
#include "game/people/table_worker.h"

#include "engine/data/random.h"
#include "engine/draw/sorting_group.h"
#include "engine/motion/animator.h"
#include "game/core/game_events.h"
#include "game/data/config/texts/language.h"
#include "game/location/effects/floating_text.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_table.h"
#include "game/people/character_skin.h"
#include "game/people/character_wait_line.h"

namespace {

constexpr float SameHeight = 50;
constexpr const char* AboveAll = "Gameplay [Below UI]";

}  // namespace

bool TableWorker::ClaimTable() {
    assignedStationTable = LocationScene::Instance()->FindOpenStationTableFor(curProductId, *this);
    return bool(assignedStationTable);
}

Vec3 TableWorker::PlaceAtTable() const { return assignedStationTable->StandingPoint()->Position(); }

void TableWorker::WaitingOnStation_Enter() {
    idleWaitTime = 0;
    animation->SetTrigger("Idle");
    ShowAsSleeping();
}

bool TableWorker::IsMakerOfProduct() const {
    return bool(LocationScene::Instance()->FindStationIncludingLockedFor(curProductId, *this));
}

// IsMakerOfProduct has to hold first, since the station found here is used straight away.
std::optional<Vec3> TableWorker::QueueAtStation() {
    queueStation = LocationScene::Instance()->FindStationIncludingLockedFor(curProductId, *this);
    Vec3 place = queueStation->GetWorkerWaitPosition(*this);
    if (!IsNear(place, InTheQueue)) return place;
    if (queueStation->WorkerWaitLine) skin->SetDirection(queueStation->WorkerWaitLine->FaceDirection);
    // The clock restarts on each look from his place, so the wait counts from now and not from
    // when he joined.
    ResetTimeInCurrentState();
    idleWaitTime = manner.TimeBetweenLooks;
    return {};
}

void TableWorker::WaitingOnStation_Exit() {
    ShowAsAwake();
    if (queueStation) queueStation->ReleaseWorkerLinePosition(*this);
}

void TableWorker::BeginWork(Pose pose) {
    ShowProgress(0);
    animation->SetTrigger(pose == Pose::Still ? "Idle" : "Trim");
    if (pose != Pose::Still) ReachForTable(pose);
    skin->SetDirection(assignedStationTable->FaceDirection());
    fillOrderTime = assignedStationTable->Duration();
    assignedStationTable->AnimateInProgress();
    GameEvents::OnGameConfigReloaded.Add(this, &TableWorker::ShortenWork);
}

// Only downwards: 8 becomes 5 if the table now takes 5, but stays 8 if it takes 12.
void TableWorker::ShortenWork() { fillOrderTime = std::min(fillOrderTime, assignedStationTable->Duration()); }

void TableWorker::ReachForTable(Pose pose) {
    StationTable& table = *assignedStationTable;
    bool isBehind = table.FaceDirection() == CharacterDirection::Back;
    float side = GetTableDirection(*table.TableSimpleSprite);
    animation->SetFloat("HorizontalPos", side);
    // A table beside him leaves the vertical value at 0, so only one of the two axes is set at a
    // time.
    animation->SetFloat("VerticalPos", side != 0 ? 0 : isBehind ? 1 : -1);
    if (side == 0) {
        if (isBehind) skin->FlipArmsY();
    } else if (pose == Pose::BusyAboveAll) {
        sortingGroup->Layer = SortingLayer(AboveAll);
    } else if (std::abs(object().Position().y - table.object().Position().y) <= SameHeight) {
        // Two below his own order draws the table behind him. Farther apart in height, its order
        // is left alone.
        table.overrideSortOrder(sortingGroup->Order - 2);
    }
}

bool TableWorker::GoOnWorking() {
    double time = TimeInCurrentState();
    // Comes before the division, so a duration of 0 ends the work at once; 2 out of 8 shows 0.25.
    if (time >= fillOrderTime) return false;
    ShowProgress(float(time / fillOrderTime));
    return true;
}

void TableWorker::EndWork() {
    // Goes before the table is let go, because ShortenWork reads it.
    GameEvents::OnGameConfigReloaded.RemoveAll(this);
    StepBackFromTable();
    assignedStationTable->removeSortOrderOverride();
    assignedStationTable->StopInProgressAnimation();
    assignedStationTable->Bounce();
    assignedStationTable->UnassignFromTable(*this);
    assignedStationTable = nullptr;
    HideProgress();
}

void TableWorker::StepBackFromTable() {
    sortingGroup->Layer = {};
    animation->SetFloat("HorizontalPos", 0);
    animation->SetFloat("VerticalPos", 0);
    // The flip is a toggle, so it is undone only if it was made.
    if (skin->isArmsYFlipped) skin->FlipArmsY();
    TurnArmsToLoad();
}

bool TableWorker::RollForPerfection() const {
    // The higher the threshold, the rarer: 0.9 leaves about one in ten.
    bool isPerfect = GlobalRandom().Real(0.f, 1.f) >= PerfectionThreshold();
    if (isPerfect) AnnouncePerfection();
    return isPerfect;
}

void TableWorker::AnnouncePerfection() const {
    FloatingText::ShowLuck(Language::Lookup("luck-perfect-product", "Perfect Product!"),
                           object().Position() + Vec3{-50, 150}, boostType::perfectProduct);
}
