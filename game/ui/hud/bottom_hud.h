#pragma once

#include "game/core/singleton.h"

class Button;
class CountdownLabel;
class Image;
class ParticleSystem;
class Slider;
class TextRenderer;

// The bar of buttons at the bottom of the screen. The tutorial hides its sections and brings them back one by
// one; which are hidden is saved.
class BottomHUD : public Singleton<BottomHUD> {
public:
    static void Layout(Describe<BottomHUD> d);

    // By a part of the section's name.
    Ref<Object> FindSection(std::string_view name) const;
    void HideSection(std::string_view name);
    void ShowSection(std::string_view name);
    void HideAllSections();
    void ShowAllSections();

    // The badges: an upgrade that the cash reaches, new or better gear, and the next location.
    void CheckUpgradeAvailable();
    void CheckEquipmentLevelUpAvailable();
    void CheckIfNextLevelAvailable();
    void RefreshNextLevelProgress();
    void Refresh_All();

    void UpgradePressed();
    void CharacterPressed();
    void IncomeBoostPressed();
    void RenovatePressed();
    void StorePressed();
    void StashPressed();

    // What the tutorial keeps the player from.
    bool TutorialHideUpgradeBadge = false, TutorialIgnoreUpgradePress = false,
         TutorialIgnoreStashPress = false, TutorialIgnoreStorePress = false,
         TutorialIgnoreEquipmentPress = false;

    Ref<Image> NextLevelButtonIcon, _adBoostBtnIcon, _stashButtonIcon;  // the tutorial points at them
    Ref<Object> EventGearTarget;                                        // where gear won at an event flies to

    void Start();
    void Update();

private:
    Routine RefreshOnceReady();
    void LeaveOutNextShopAtEvents();
    void GameEvents_OnStationUpgraded();

    Ref<Object> _upgradeCallout, _nextLvlCallout, _upgradeEquipmentCallout;
    Ref<ParticleSystem> _nextLvlCalloutParticle;
    std::vector<Ref<Object>> HideableSections;
    Ref<Slider> _nextLvlProgressSlider;
    Ref<CountdownLabel> _boostCountdownLabel;
    Ref<Object> BoostTitle;  // stands in for it while there is nothing to count
    Ref<TextRenderer> _speedBoostValueLabel;
    float speedShown = 0;
    Ref<Button> _adBoostBtn;
};
