#pragma once

#include "game/people/worker_base.h"

class StationController;
class StationTable;

// A worker as far as tables go: he claims one or queues for it, works there for as long as a unit takes, and
// leaves it as he found it.
class TableWorker : public WorkerBase {
protected:
    enum class Pose {
        Still,         // he only looks on
        Busy,          // a table beside him steps back
        BusyAboveAll,  // beside a table he is drawn over everything
    };

    static constexpr float InTheQueue = 20;  // so near to his place, he stays where he is

    using WorkerBase::WorkerBase;

    // False when all tables for the current product are taken.
    bool ClaimTable();
    Vec3 PlaceAtTable() const;
    // A new balance can give the current product to another role, or take it from the shop.
    bool IsMakerOfProduct() const;
    // So that somebody else can take it.
    virtual void GiveBackOrder() {}
    // His place in the station's queue while he has yet to go there. Once there, he waits for the next look.
    std::optional<Vec3> QueueAtStation();
    void WaitingOnStation_Enter();
    void WaitingOnStation_Exit();

    // The work lasts while he is in the state that began it.
    void BeginWork(Pose pose);
    // Shows how far it is. False when it is done.
    bool GoOnWorking();
    void EndWork();
    // Whether the unit has come out perfect, which he then announces.
    bool RollForPerfection() const;
    void AnnouncePerfection() const;

    int curProductId = 0;
    Ref<StationTable> assignedStationTable;

private:
    void ReachForTable(Pose pose);
    void StepBackFromTable();
    // A new balance may want less of him.
    void ShortenWork();

    double fillOrderTime = 0;
    Ref<StationController> queueStation;
};
