#pragma once

#include "game/core/base_component.h"
#include "game/people/character_direction.h"

#include <map>

class CharacterStandPoint;
class SortingGroup;
class SpriteRenderer;
class StationController;
class TransformToggle;
class UpgradeDeliveryCrate;
class WorkerBase;
class WorkingStationParticle;

// One work place of a station: where someone stands while he makes a unit, how long that takes, and how it
// looks meanwhile. A new one comes in a crate and is of no use until the player has tapped it.
class StationTable : public BaseComponent {
public:
    static void Layout(Describe<StationTable> d);

    Ref<Object> MachineRoot;
    Ref<SpriteRenderer> TableSimpleSprite;
    Ref<TransformToggle> StateToggle;  // "Locked" or "Active"
    Ref<WorkerBase> AssignedWorker;    // whose gear speeds up the work

    void InitAsProductTable(StationController& station, bool isUnlocked, bool fromUpgrade, bool fromBuy);
    bool IsTableUnlocked() const { return isUnlocked; }

    Ref<Object> StandingPoint() const { return standingPoint; }
    CharacterDirection FaceDirection() const;
    bool SupportsRole(std::string_view role) const;
    bool HasStandPointAvailable(const WorkerBase& worker) const;
    // The number of the stand point that is his from now on; -1 when none is free.
    int AssignToTable(WorkerBase& worker);
    void UnassignFromTable(const WorkerBase& worker);

    // Seconds of work for the next unit. Each question may turn out to be a lucky moment.
    double Duration();
    void AnimateInProgress();
    void StopInProgressAnimation();
    void Bounce();

    // Lets a worker who stands beside the table be drawn over it.
    void overrideSortOrder(int order);
    void removeSortOrderOverride();

    void Wake();

private:
    void WaitInCrate();
    void AddMachinePrefab();
    void ShowMachineAtWork(bool isAtWork);
    // -1 when there is none.
    int FreeStandPointFor(const WorkerBase& worker) const;

    Ref<Object> standingPoint;
    // Where there is room for several workers; else the standing point alone.
    std::vector<Ref<CharacterStandPoint>> standPoints;
    std::map<int, int> workerByStandPoint;
    bool isUnlocked = false;
    Ref<StationController> station;
    Ref<UpgradeDeliveryCrate> crate;
    Ref<SortingGroup> sortingGroup;
    Ref<WorkingStationParticle> effect;  // of the present work
};
