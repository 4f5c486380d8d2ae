#pragma once

#include "game/core/touchable_object.h"

class CharacterWaitLine;
class EquipmentState;
class SpriteRenderer;
class StationTable;
class TooltipAnchor;
class TransformToggle;
class WeedPlotState;
class WorkerBase;

// A row of beds in which the player's strain grows, whichever he has equipped. Its levels open more beds and
// shorten the gardeners' work. It is open once it has a level and something to grow.
class WeedPlot : public TouchableObject {
public:
    static void Layout(Describe<WeedPlot> d);

    int PlotId = 0;
    Ref<Object> BadgeRoot;  // shows while the player can do something for it
    Ref<TooltipAnchor> UnlockTooltipAnchor, UpgradeTooltipAnchor;
    Ref<CharacterWaitLine> WorkerWaitLine, WorkerWaitLine2;
    bool IgnoreTouches = false;

    WeedPlotState& weedPlotState() const;
    // A plot that is free or paid for plants the equipped strain by itself.
    void Initialize(int plotId);

    bool IsUnlocked() const;
    int CurrentLevel() const;
    int NumUnlockedTables() const;
    Ref<StationTable> FirstTable() const { return GetTableAtIndex(0); }
    Ref<StationTable> GetTableAtIndex(int index) const;
    // Levels that the badge asks the cash for, as the player has set it.
    int NumberOfUpgradeLevels() const;

    bool SupportsRole(std::string_view role) const;
    Ref<StationTable> GetAvailableTable(const WorkerBase& worker) const;
    std::vector<Ref<StationTable>> GetAvailableTables(const WorkerBase& worker) const;
    Vec3 GetWorkerWaitPosition(const WorkerBase& worker) const;
    void ReleaseLinePosition(const WorkerBase& worker);

    void Tapped(const Touch& touch) override;
    void ShowUnlockTooltip();
    void HideUnlockTooltip();
    void ShowUpgradeBubble();
    void HideUpgradeBubble();
    void BuyStationClicked();
    void SwapWeed() {}  // the strain is chosen among the gear
    void AssignWeedState(Ptr<const EquipmentState> weed);

    void RefreshAll();
    void RefreshTables(bool fromUpgrade, bool fromBuy);
    void RefreshBadge();

    void Wake();
    void Start() { Initialize(PlotId); }

private:
    bool IsOwned() const;
    void PlantEquippedStrain();
    void RefreshSign();
    bool ShowsBadge() const;
    void GameEvents_OnEquippedItemChange();
    void GameEvents_OnBeforeLocationChange();

    Ref<Object> tablesRoot;
    Ref<TransformToggle> sign;  // "Locked" or "Active"
    Ref<SpriteRenderer> signBud;
    std::vector<Ref<StationTable>> tables;
};
