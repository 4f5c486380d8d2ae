#pragma once

#include "game/core/base_component.h"
#include "game/ui/game_list.h"

class TransformToggle;
class UILabel;
struct IAPPurchaseInfo;
struct PermanentOfferSetting;
struct StorePackageSetting;

// A special offer for money: a package, or something that stays for good.
class StoreFeaturedDealItem : public BaseComponent {
public:
    static void Layout(Describe<StoreFeaturedDealItem> d);

    void Init(const StorePackageSetting* package);
    void Init(const PermanentOfferSetting* offer);
    void Refresh();
    std::string ProductId() const;

    void BuyClicked();
    void On_IAP_Purchase_Success(const IAPPurchaseInfo&);
    void On_IAP_Purchase_Fail();
    void ShowPackageDealInfo();

    void Update();

private:
    void ShowPackageSetting();
    void ShowPermanentOfferSetting();

    // One of the two.
    Ptr<const StorePackageSetting> PackageSetting;
    Ptr<const ::PermanentOfferSetting> PermanentOfferSetting;

    Ref<UILabel> TitleLabel, PriceLabel;
    std::vector<Ref<UILabel>> ValueLabels, DescriptionLabels;
    std::vector<Ref<Image>> FrameImages;
    Ref<Image> IconImage;
    Ref<TransformToggle> LayoutToggle;  // a child for each style of package, and "1" for what stays
    Ref<Object> BuyButton, LoadingSpinner;
    Ref<Object> TimerRoot;  // counts down the time without videos, on the package that sells it
};

// The packages that the player may buy. An event has offers of its own instead.
class StoreFeaturedDealList : public GameList<StoreFeaturedDealItem, const StorePackageSetting*> {
public:
    std::vector<const StorePackageSetting*> GetDataItems() override;
};

// What the player may buy for good, and hasn't yet.
class StorePermanentOfferList : public GameList<StoreFeaturedDealItem, const PermanentOfferSetting*> {
public:
    std::vector<const PermanentOfferSetting*> GetDataItems() override;
};
