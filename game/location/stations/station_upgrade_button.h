#pragma once

#include "game/location/stations/upgrade_button.h"

class BubbleToast;
class ButtonPressAndHold;
class ProductStationState;
class ProgressBarAnimator;
class StationController;
struct Booster;
struct Sprite;

// The most touched thing of the game: a tap buys a level of the station, a finger that stays buys one after
// another, ever faster. With the option Max, a tap buys all levels up to the next milestone.
class StationUpgradeButton : public UpgradeButton {
public:
    static void Layout(Describe<StationUpgradeButton> d);

    Ref<StationController> Station;

    // Both roads of a touch lead here: the world's, in every frame of it, and the press-and-hold button's.
    void Interact(const Touch& touch) override;
    void ButtonInteract();
    // For players who are programs.
    void BotInteract();

    void DoUpgrade();
    int NumberOfUpgradeLevels() const;
    // Seconds from the last purchase of a finger that stays to the next one.
    float UpgradeTimeDifference() const;

    // Without a station, the present one.
    void Refresh(Ref<StationController> station = nullptr);
    void RefreshPrice();
    void RefreshCanAfford();
    void UpdateMilestoneSlots();
    Ref<BubbleToast> Toast() const { return bubbleToast; }

    void Start();
    void OnEnable();
    void OnDisable();
    void Update();

private:
    Ptr<ProductStationState> State() const;
    bool HasLevelsLeft() const override;
    void Buy();
    void AddLevel();
    void CelebrateMilestone();
    void ShowToastFor(const Booster& booster);
    void ReportLevel(bool isMilestone) const;
    void ShowProgress();
    void GameEvents_OnCashChanged();

    Ref<ProgressBarAnimator> progressFill;
    Ref<Image> progressNextFill;  // as it will be after the purchase on offer
    Ref<TextRenderer> levelLabel, upgradeCountLabel;
    Ref<Object> milestoneUpgradeHighlight;  // while the cash reaches all the way to the next milestone
    Ref<Image> milestoneUpgradeImage;
    Ref<ButtonPressAndHold> buttonPressAndHold;
    Ref<Object> milestoneMarker, milestoneRoot;
    const Sprite* milestoneEmptySlotSprite = nullptr;
    const Sprite* milestoneFullSlotSprite = nullptr;
    Ref<BubbleToast> bubbleToast;

    Ref<StationController> lastStation;  // whose progress the bar shows
    bool isHeld = false;                 // by a touch that began here
    double realtimeTouchStarted = 0, lastUpgradeTime = 0;
    int upgradeTimeDifferenceIndex = 0;
    double upgradeCostToNextMilestone = -1;
    std::vector<Ref<Object>> milestoneObjs;
};
