#pragma once

#include "game/core/touchable_object.h"

class CharacterWaitLine;
class ProductStationState;
class SpriteRenderer;
class StationTable;
class TooltipAnchor;
class TransformToggle;
class WorkerBase;
struct ProductStationSetting;

// A production line of the shop: its sign, its tables and the queue of those who wait for one. It makes one
// product, once the player has bought it.
class StationController : public TouchableObject {
public:
    static void Layout(Describe<StationController> d);

    Ref<Object> BadgeRoot;             // shows while the player can afford the next step
    Ref<TransformToggle> StateToggle;  // "Locked" or "Active"
    Ref<SpriteRenderer> StationItemRenderer;
    Ref<CharacterWaitLine> WorkerWaitLine;
    Ref<TooltipAnchor> UnlockTooltipAnchor, UpgradeTooltipAnchor;
    Ref<Object> Outline, TapSpot;  // where the tutorial lights it up, and where it points
    bool IgnoreTouches = false;
    float StationWeight = 1;  // with customers who choose

    // The row of the balance that it plays; nothing for a station that the location doesn't use.
    Ptr<const ProductStationSetting> productStationSetting() const { return setting; }
    Ptr<ProductStationState> productStationState() const;
    void Initialize(const ProductStationSetting& setting);

    bool IsUnlocked() const { return CurrentLevel() > 0; }
    int CurrentLevel() const;
    int NumUnlockedTables() const;
    Ref<StationTable> FirstTable() const;
    // Levels that the upgrade button buys at once, as the player has set it.
    int NumberOfUpgradeLevels() const;
    // Of those, or of opening it; nothing when there is none to buy.
    std::optional<double> NextPrice() const;

    bool IsMadeBy(const WorkerBase& worker) const;
    // A table where the worker could make the product now.
    Ref<StationTable> GetAvailableTable(int productId, const WorkerBase& worker) const;
    Vec3 GetWorkerWaitPosition(const WorkerBase& worker) const;
    void ReleaseWorkerLinePosition(const WorkerBase& worker);

    void Tapped(const Touch& touch) override;
    void ShowUnlockTooltip();
    void HideUnlockTooltip();
    void ShowUpgradeBubble();
    void HideUpgradeBubble();
    void BuyStationClicked();
    // Remembers how it works and earns, so that a change shows when the player looks next.
    void SetState();
    void RefreshAll();
    void RefreshTables(bool fromUpgrade, bool fromBuy);
    void RefreshBadge();

    void Wake();

private:
    void Refresh(bool fromBuy);
    bool ShowsBadge() const;
    std::string ChangedProperty() const;
    static void AskForReview();
    void GameEvents_OnGameConfigReloaded();
    void GameEvents_OnBeforeLocationChange() { object().Destroy(); }

    Ptr<const ProductStationSetting> setting;
    Ptr<const ProductStationSetting> lastSetting;  // a new balance can take the row and bring it back
    double duration = 0, production = 0;           // as they were remembered
    std::vector<Ref<StationTable>> tables;
};
