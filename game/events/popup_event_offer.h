#pragma once

#include "engine/routine/routine.h"
#include "game/data/state/event_offer_state.h"
#include "game/ui/popups/base_popup.h"

class DealRewardList;
class EventOfferUI;
class EventState;
struct IAPPurchaseInfo;

// One offer of the event, with all that it holds and the button that buys it. It also shows itself, now and
// then, to a player who comes back to an event at which he has renovated.
class PopupEventOffer : public BasePopup<PopupEventOffer> {
public:
    static void Layout(Describe<PopupEventOffer> d);

    Shared<EventOfferState> Offer;  // nothing while it is hidden
    std::string Source;             // what opened it; after "Store" the store comes back

    void ShowOffer(Shared<EventOfferState> offer, std::string source);
    void BuyClicked();
    void PurchaseSuccess(const IAPPurchaseInfo&);
    void PurchaseFail();
    void CheckToShowInterstitial();

    void Show() override;
    void OnHide() override;
    void Start();
    void OnPause();

private:
    void ListRewards(const EventOfferSetting& offer);
    void BuyForMoney(const EventOfferSetting& offer);
    void BuyForGems(EventState& event, const EventOfferSetting& offer);
    void Refuse(const std::string& why);
    void HideIfVisible();
    void EventOfferManager_OnOfferPurchased(const EventOfferSetting&) { HideIfVisible(); }
    Routine ShowInterstitialOnceFree();
    static bool IsInterstitialDue(const EventState& event);

    Ref<EventOfferUI> SummaryUI;
    Ref<DealRewardList> RewardList;
    Ref<Object> ButtonRoot, LoadingSpinner;
    RoutineHandle interstitial;
};
