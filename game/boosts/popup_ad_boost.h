#pragma once

#include "game/boosts/ad_skip_time.h"
#include "game/ui/popups/base_popup.h"

class TransformToggle;
class UILabel;

// Lets the shop run faster for a while, for a video or for gems. The first time is free.
class PopupAdBoost : public BasePopup<PopupAdBoost> {
public:
    static void Layout(Describe<PopupAdBoost> d);

    float AdDuration = 0;  // seconds
    float BoostValue = 1;
    Ref<UILabel> boostDescription, boostValueLabel, gemSkipCost;
    Ref<TransformToggle> buttonToggle;  // "Free", "Ad-Skip" or "Ad-Or-Gem"

    void ShowAdBoost(float seconds);
    // The first call ever offers the free boost, and uses that offer up.
    void Refresh();

    void OnFreeAdButtonClicked();
    void OnAdViewClicked();
    void OnGemPurchaseClicked();
    void ExtendAdBoostTimer();

    void Update();

private:
    AdSkipTime skipTime;
    bool isWaitingForVideo = false;
};
