#pragma once

#include "engine/data/shared.h"
#include "game/core/base_component.h"

class ConsumableBoostInfoComponent;
class DailyDealSlotState;
class Image;
class SkinnedCrateIcon;
class TransformToggle;
class UILabel;
struct StoreDailyDealSetting;

// One deal of the day: locked, sold out, to be had for gems, a video or nothing, or claimed.
class StoreDailyDealSlot : public BaseComponent {
public:
    static void Layout(Describe<StoreDailyDealSlot> d);

    void Init(Ptr<DailyDealSlotState> slot);
    void Refresh();

    // A deal that costs a video starts it: only its end claims that, or a player who has paid to watch none.
    void Clicked();
    void AdViewClicked();
    void VIPClicked();

    void Update() { Refresh(); }

private:
    void ShowPrice(const StoreDailyDealSetting& deal);
    void ShowReward(const StoreDailyDealSetting& deal);
    std::string RequiredLocationName() const;
    // Else the player is told why not.
    bool CanBeClaimed() const;
    void Claim();
    bool Pay(const StoreDailyDealSetting& deal);
    bool OpenCrate(const StoreDailyDealSetting& deal);
    void GrantGems(const StoreDailyDealSetting& deal);
    void GrantBoost(const StoreDailyDealSetting& deal);

    Shared<DailyDealSlotState> Slot;  // a video can outlast the event that it belongs to
    Ref<Object> LockedRoot, SoldOutRoot, CollectedRoot, WeekendBannerRoot;
    Ref<Object> ResourceRoot, StrainRoot, ChestRoot;  // the looks of gems, cards and crates
    Ref<SkinnedCrateIcon> ChestIcon;
    Ref<ConsumableBoostInfoComponent> BoostInfoComponent;
    Ref<Object> GemCostRoot, AdCostRoot, FreeRoot;
    Ref<Image> ResourceIcon;
    Ref<UILabel> GemCostLabel, TitleLabel, QuantityLabel, ResourceQuantityLabel, UnlockLabel;
    Ref<TransformToggle> FreeCollectToggle;  // "Collect", "AdCollect" or "Loading"
    Ref<TransformToggle> AdCollectToggle;    // "AdCollect" or "Loading"
    bool isWaitingForAdView = false;
};
