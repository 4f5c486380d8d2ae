#pragma once

#include "engine/data/shared.h"
#include "game/core/base_component.h"
#include "game/people/character_direction.h"

#include <map>

class CharacterStandPoint;
class EquipmentState;
class PlotPlant;
class SortingGroup;
class SpriteRenderer;
class StationController;
class TransformToggle;
class UpgradeDeliveryCrate;
class WeedPlot;
class WorkerBase;
class WorkingStationParticle;

// One work place of a station, or one bed of a plot: where someone stands while he makes a unit or trims a
// bud, how long that takes, and how it looks meanwhile. A new one comes in a crate and is of no use until the
// player has tapped it.
class StationTable : public BaseComponent {
public:
    static void Layout(Describe<StationTable> d);

    Ref<Object> MachineRoot;
    Ref<SpriteRenderer> TableSimpleSprite;
    Ref<TransformToggle> StateToggle;  // "Locked" or "Active"
    Ref<WorkerBase> AssignedWorker;    // whose gear speeds up the work

    void InitAsProductTable(StationController& station, bool isUnlocked, bool fromUpgrade, bool fromBuy);
    void InitAsWeedTable(WeedPlot& plot, bool isUnlocked, bool fromUpgrade, bool fromBuy);
    bool IsTableUnlocked() const { return isUnlocked; }
    // What grows in a bed.
    Shared<EquipmentState> AssignedWeedState() const;

    Ref<Object> StandingPoint() const { return standingPoint; }
    Ref<CharacterStandPoint> GetTrimStandPoint(int index) const;
    CharacterDirection FaceDirection() const;
    bool SupportsRole(std::string_view role) const;
    bool HasStandPointAvailable(const WorkerBase& worker) const;
    // The number of the stand point that is his from now on; -1 when none is free.
    int AssignToTable(WorkerBase& worker);
    void UnassignFromTable(const WorkerBase& worker);

    // Seconds of work for the next unit. Each question may turn out to be a lucky moment.
    double Duration();
    // What a trim takes without any luck.
    double UsualTrimDuration() const;
    void AnimateInProgress();
    void StopInProgressAnimation();
    void Bounce();
    // The machine ducks and springs back.
    void TapedAnim();

    // Lets a worker who stands beside the table be drawn over it.
    void overrideSortOrder(int order);
    void removeSortOrderOverride();

    void Wake();

private:
    // False while it is locked or waits in its crate.
    bool Open(bool unlocked, bool fromUpgrade);
    void WaitInCrate();
    void Unpack();
    double MakingTime() const;
    double HarvestTime(bool isLucky) const;
    bool TryLuckInTrimming();
    void AddMachinePrefab();
    void RemoveMachinePrefab() { MachineRoot->DestroyChildren(); }
    void ShowMachineAtWork(bool isAtWork);
    // -1 when there is none.
    int FreeStandPointFor(const WorkerBase& worker) const;

    Ref<Object> standingPoint;
    // Where there is room for several workers; else the standing point alone.
    std::vector<Ref<CharacterStandPoint>> standPoints;
    std::map<int, int> workerByStandPoint;
    bool isUnlocked = false;
    Ref<StationController> station;  // its owner, or else
    Ref<WeedPlot> weedPlot;
    Ref<PlotPlant> plant;
    Ref<UpgradeDeliveryCrate> crate;
    Ref<SortingGroup> sortingGroup;
    Ref<WorkingStationParticle> effect;  // of the present work
};
