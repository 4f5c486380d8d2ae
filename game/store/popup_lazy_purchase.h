#pragma once

#include "game/ui/popups/base_popup.h"

class LazyPurchaseStoreButton;
class TransformToggle;
class UILabel;

// Answers a purchase that the player can't pay for. For gems it shows the way to the store. Missing cash is
// worth the time that the shop needs to earn it, and that time has a price in gems, or a video if it is
// short. The popup charges nothing: that is left to whoever asked.
class PopupLazyPurchase : public BasePopup<PopupLazyPurchase> {
public:
    static void Layout(Describe<PopupLazyPurchase> d);

    Ref<UILabel> Title, Description, GemCostLabel, GemAdCostLabel;
    Ref<Object> GemPurchaseButton, BuyOrWatchRoot, AdViewButtonRoot, VIPButtonRoot;
    Ref<LazyPurchaseStoreButton> StoreNavigateButton;
    Ref<TransformToggle> IconToggle, AdViewToggle;

    std::string CurrencyType;
    double UpgradeCost = 0;
    double CurrencyDifference = 0;  // when it opened
    int GemCost = 0;                // 0 after a video

    // Without a location, the current one. Nothing opens during the tutorial.
    void ShowLazyPurchase(const std::string& type, double cost, Ptr<GrowLocationState> location,
                          std::function<void()> confirmCallback);
    // The tutorial gets no more than the words.
    static void ShowForGems(int cost);

    void PurchaseRequiredCurrency();
    void OnVideoClick();
    void OnVIPClick() { PurchaseForFree(); }
    double GetCurrencyDifference() const;
    std::string CurrencyName() const;
    Ptr<GrowLocationState> LocationState() const override;

    void Update();

private:
    enum class Way { None, Store, Gems, GemsOrVideo };

    void Refresh();
    void RefreshCash();
    void Say(const std::string& title, const std::string& description, Way way);
    void PurchaseForFree();

    std::string locationId;
    bool isTimeExeeded = false;
    std::function<void()> CallbackIfLazyPurchaseConfirmed;
};

// Leaves the popups that asked for gems, for the store.
class LazyPurchaseStoreButton : public BaseComponent {
public:
    static void Layout(Describe<LazyPurchaseStoreButton> d) {
        d.Action("GoToStoreSection", &LazyPurchaseStoreButton::GoToStoreSection);
    }

    std::string StoreTargetTab;

    void GoToStoreSection();
};
