#pragma once

#include "engine/draw/image.h"
#include "engine/routine/routine.h"
#include "game/boosts/ad_skip_time.h"
#include "game/core/stored_template.h"
#include "game/ui/popups/base_popup.h"

class CharacterSkin;
class ConsumableBoostInfoComponent;
class FigureStand;
class InvestorLines;
class TransformToggle;
class UILabel;
struct AdOfferSetting;

// The host says a word and shows what he has brought. The player takes it for a video, for gems or, with the
// right package, for nothing; closing the popup turns it down.
class PopupAdOffer : public BasePopup<PopupAdOffer> {
public:
    static void Layout(Describe<PopupAdOffer> d);

    Ptr<const AdOfferSetting> Offer;  // until it is taken or turned down

    Ref<FigureStand> InvestorStand;
    Ref<Object> speechBubble;
    StoredTemplate<InvestorLines> lines;
    Ref<UILabel> lineText;
    float bubbleTimeToShow = 0.5f, timePerCharacter = 0.5f;

    Ref<TransformToggle> ButtonsToggle;     // "Ad-Skip", "Ad-Only", "Gem-Only", "Ad-Or-Gems" or "Loading"
    Ref<TransformToggle> RewardTypeToggle;  // "Boost" or "Default"
    Ref<ConsumableBoostInfoComponent> BoostInfoComponent;
    Ref<UILabel> DefaultLabel;
    Ref<Image> DefaultIcon;
    std::vector<Ref<UILabel>> GemCostLabels;

    void SetInvestor(const CharacterSkin& investor);
    void ShowForOffer(const AdOfferSetting& offer);
    void Refresh();

    void WatchAdClicked();
    void PayGemsClicked();
    void FreeCollectionClicked();
    void VIPClicked();

    void OnHide() override;
    void Update();

private:
    void RefreshButtons();
    void RefreshReward();
    Routine Speak();
    void OnVideoEnded(const AdOfferSetting& offer, double cash, bool isRewarded);
    void Claim(const AdOfferSetting& offer, double cash);

    AdSkipTime skipTime;
    RoutineHandle speaking;
    bool isWaitingForVideo = false;
};
