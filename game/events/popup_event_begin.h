#pragma once

#include "engine/routine/routine.h"
#include "game/ui/popups/base_popup.h"

class Image;
class LocationSkin;
class PopupEventRewardsList;
class TransformToggle;
class UILabel;
struct EventSetting;

// The door to an event: what it is, what it brings, how long it lasts, and the button that joins it. It shows
// that only when the event's numbers and its look are on the device. At the start and after time away it
// opens by itself for an event that has begun, or is about to.
class PopupEventBegin : public BasePopup<PopupEventBegin> {
public:
    static void Layout(Describe<PopupEventBegin> d);

    Ptr<const ::EventSetting> EventSetting;

    // With an imported balance, the document on the device is taken as it is.
    void ShowForEvent(const ::EventSetting& event, bool isTestingImportedBalance = false);
    void StartEventClicked();
    void ShowRewards();

    static Ptr<const ::EventSetting> EventToShowInterstitialFor();
    void CheckToShowInterstitial();

    void Start() { CheckToShowInterstitial(); }
    void OnPause();
    void Update();

private:
    Routine ShowInterstitial();
    Routine Load(bool isTestingImportedBalance);
    void DownloadSkinAndFinishLoading();
    void FinishLoading(Ref<LocationSkin> skin);
    void ShowPicture(const LocationSkin& skin);
    void ShowRewardList();
    void Refresh();
    // What keeps the player from starting, as he is told; empty when nothing does.
    std::string Obstacle() const;
    std::string TimeUntilStart() const;

    Ref<UILabel> TitleLabel, DownloadingProgressLabel, _rewardDescriptionLabel, _joinEventRequirementLabel;
    Ref<UILabel> _activeTimeLabel, _upcomingTimeLabel, _notEligibleTimeLabel;
    Ref<TransformToggle> _frameToggle, LoadingToggle, _upcomingActiveToggleNewDesign;
    Ref<Object> _downloadProgressBar, _themedFrameRoot;
    Ref<Image> _commonIcon;  // for a skin without a picture of its own
    Ref<PopupEventRewardsList> _eventRewardsList;
    RoutineHandle interstitial;
};
