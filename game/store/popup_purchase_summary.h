#pragma once

#include "engine/routine/routine.h"
#include "game/data/config/iap_purchase_info.h"
#include "game/ui/popups/base_popup.h"

class AnalyticEventData;
class PopupPurchaseListItem;
class UILabel;
struct StorePackageSetting;

// Hands over what the player has bought. All of it is his already, and the counters only leave out what still
// lies here. Collecting opens a package's crates; without that they stay in his bag.
class PopupPurchaseSummary : public BasePopup<PopupPurchaseSummary> {
public:
    static void Layout(Describe<PopupPurchaseSummary> d);

    Ref<UILabel> MessageLabel, AlternateDescription;
    Ref<PopupPurchaseListItem> RewardListItemPreset;
    Ref<Object> RewardListItemRoot;
    IAPPurchaseInfo Purchase;
    int TotalGemsPending = 0, TotalTokinsPending = 0;

    // Opens for gems and packages; other goods show themselves.
    void ShowForPurchase(const IAPPurchaseInfo& purchase);
    void PurchaseCollected();
    void OnHide() override { TotalGemsPending = TotalTokinsPending = 0; }

private:
    void Open(const IAPPurchaseInfo& purchase, const std::string& message);
    void DisplayPackage(const StorePackageSetting& package);
    void AddGems(int gems);
    void AddRow(const std::string& type, const std::string& reward, int quantity);
    void AwardPackageDrops(const StorePackageSetting& package, AnalyticEventData& event);
    Routine WaitForCrateOpenPopupForDoober(int quantity);
};
