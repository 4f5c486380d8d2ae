#pragma once

#include "game/store/store_shelf.h"
#include "game/ui/game_list.h"

class PackageDealSummaryUI;
class TransformToggle;
class UILabel;
struct IAPPurchaseInfo;
struct StoreGemOfferSetting;

// A pack of gems. It reads its plain amount: a sale and the first purchase tell of their bonus themselves.
class StoreGemOfferListItem : public BaseComponent {
public:
    static void Layout(Describe<StoreGemOfferListItem> d);

    Ptr<const StoreGemOfferSetting> Offer;

    void Init(Ptr<const StoreGemOfferSetting> offer);
    void Refresh();

    void Clicked();
    void On_IAP_Purchase_Success(const IAPPurchaseInfo&);
    void On_IAP_Purchase_Fail();

private:
    Ref<UILabel> CostLabel, GemsLabel;
    Ref<Image> Icon;
    Ref<Object> BuyButton, Loading;
};

// All packs of gems, and above them the sale while one is on.
class StoreGemOffersList : public GameList<StoreGemOfferListItem, const StoreGemOfferSetting*> {
public:
    std::vector<const StoreGemOfferSetting*> GetDataItems() override;
    void PostRefresh() override;
};

// Tells of a sale on gems, and goes with it.
class StoreGemMultiplierSaleOfferListItem : public BaseComponent {
public:
    static void Layout(Describe<StoreGemMultiplierSaleOfferListItem> d);

    void Refresh();
    void Update() { Refresh(); }

private:
    Ref<UILabel> TimerLabel, MultiplierLabel, TitleLabel;  // each may be missing
};

// Marks the menu's way to the gems during a sale.
class StoreGemsButtonController : public BaseComponent {
public:
    static void Layout(Describe<StoreGemsButtonController> d);

    void Refresh();
    void OnEnable() { Refresh(); }
    void Update() { Refresh(); }

private:
    Ref<TransformToggle> SaleToggle;                       // "2xSaleActive" or "NoSale"
    Ref<UILabel> SaleCountdownLabel, SaleMultiplierLabel;  // each may be missing
};

// The banner of the pack that holds more when it is the player's first purchase.
class StoreHomeFeaturedOfferArea : public BaseComponent {
public:
    static void Layout(Describe<StoreHomeFeaturedOfferArea> d);

    void RefreshOffer() { ShowIAPOffer(); }
    void ShowIAPOffer();
    void ShowFeaturedDeal();

private:
    Ref<PackageDealSummaryUI> FeaturedDealUI;  // may be missing
    Ref<StoreGemOfferListItem> StoreIAPOfferUI;
    Ref<UILabel> BonusLabel;
};

// The store's section of gems. The first purchase and the offer wall show only while they can be had.
class StoreGemsController : public StoreSection {
public:
    static void Layout(Describe<StoreGemsController> d) {
        d.Field("PurchasedOverlay", &StoreGemsController::PurchasedOverlay);
    }

    void Refresh();
    // For a layout that has one.
    void ShowPurchaseOverlay() { PurchasedOverlay->SetActive(true); }
    void HidePurchaseOverlay() { PurchasedOverlay->SetActive(false); }

    void OnEnable() { ScrollSidewaysAfter(1, 0); }

private:
    Ref<Object> PurchasedOverlay;
};
