#pragma once

#include "engine/draw/image.h"
#include "game/ui/popups/base_popup.h"

class DealRewardList;
class UILabel;
struct IAPPurchaseInfo;
struct StorePackageSetting;

// Names a package and says what it is good for.
class PackageDealSummaryUI : public BaseComponent {
public:
    static void Layout(Describe<PackageDealSummaryUI> d);

    Ptr<const StorePackageSetting> Package;

    void Refresh();
    void OnEnable() { Refresh(); }

private:
    Ref<UILabel> TitleLabel, ValueLabel, DescriptionLabel;
};

// A package in full: its picture, all that it holds, and its price.
class PopupPackageDeal : public BasePopup<PopupPackageDeal> {
public:
    static void Layout(Describe<PopupPackageDeal> d);

    // The source is reported. Without a package nothing shows.
    void ShowForDeal(Ptr<const StorePackageSetting> deal, std::string source);
    void ShowForDeal(std::string_view dealId, std::string source);
    void Show() override;
    void OnHide() override;

    void BuyClicked();
    void On_IAP_Purchase_Success(const IAPPurchaseInfo&);
    void On_IAP_Purchase_Fail();

private:
    void AddRewardsToList();

    Ptr<const StorePackageSetting> Package;
    std::string Source;
    Ref<PackageDealSummaryUI> SummaryUI;
    Ref<Object> ButtonRoot, LoadingSpinner;
    Ref<UILabel> PriceLabel;
    Ref<DealRewardList> RewardList;
    Ref<Image> PackageIcon;
};
