#pragma once

#include "game/core/base_component.h"

class DailyDealSlotState;
class Image;
class TransformToggle;
class UILabel;
struct StoreDailyDealSetting;

// One deal of the day: locked, sold out, to be had for gems, a video or nothing, or claimed.
class StoreDailyDealSlot : public BaseComponent {
public:
    static void Layout(Describe<StoreDailyDealSlot> d);

    void Init(Ptr<DailyDealSlotState> slot);
    void Refresh();

    void Clicked();
    void AdViewClicked();
    void VIPClicked();

    void Update() { Refresh(); }

private:
    void ShowPrice(const StoreDailyDealSetting& deal);
    void ShowReward(const StoreDailyDealSetting& deal);
    std::string RequiredLocationName() const;
    bool Pay(const StoreDailyDealSetting& deal);
    void GrantGems(const StoreDailyDealSetting& deal);
    void GrantBoost(const StoreDailyDealSetting& deal);

    Ptr<DailyDealSlotState> Slot;
    Ref<Object> LockedRoot, SoldOutRoot, CollectedRoot, WeekendBannerRoot;
    Ref<Object> GemCostRoot, AdCostRoot, FreeRoot;
    Ref<Image> ResourceIcon;
    Ref<UILabel> GemCostLabel, TitleLabel, ResourceQuantityLabel, UnlockLabel;
    Ref<TransformToggle> FreeCollectToggle;  // "Collect", "AdCollect" or "Loading"
    Ref<TransformToggle> AdCollectToggle;    // "AdCollect" or "Loading"
    bool isWaitingForAdView = false;
};
