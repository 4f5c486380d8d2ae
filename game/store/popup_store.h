#pragma once

#include "game/ui/base_popup.h"

class OfferDisplayItem;
class ScrollView;
class TransformToggle;
class UILabel;
struct IAPPurchaseInfo;
struct StorePackageSetting;

enum class PopupStoreSections {
    Crates,
    Gems,
    Cash,
    OfferPermanent2x,
    OfferPermanentConsultant,
    OfferStarterPack,
    OfferAdFree
};

// The store: one long page with every way of spending gems or money. Its sections look after themselves; here
// it is decided which of them show, the page is scrolled, and the starter pack is sold. The page opens at its
// top the first time, and afterwards where it was left.
class PopupStore : public BasePopup<PopupStore> {
public:
    static void Layout(Describe<PopupStore> d);

    // Both show the store. It then scrolls to an offer; for the other sections it stays where it is.
    virtual void ShowSection(PopupStoreSections section);
    void ShowSection(std::string_view /*id*/) { Show(); }
    void ShowOffer(std::string_view sku);
    static void HideIfVisible();

    void RefreshOfferLists();
    void RefreshGearSet();

    Ref<ScrollView> Page() const;
    // Where the page stands with a part of it in the middle. Of one that is too high, the top shows.
    float PagePositionOf(const Object& part) const;
    void ScrollTo(const Object& part);
    void ScrollToTop();

    void PurchaseStarterPack();
    void On_IAP_Purchase_Success(const IAPPurchaseInfo&) { HideIfVisible(); }
    void On_IAP_Purchase_Fail();

    void OnShow() override;

private:
    void RefreshStarterPack(const StorePackageSetting& package);
    Routine ScrollOnceOpen(PopupStoreSections section);
    Ref<Object> TargetOf(PopupStoreSections section) const;

    Ref<Object> SpecialOffersRoot, GearSetsRoot, StarterPackRoot, StarterPackRewardsRoot;
    Ref<OfferDisplayItem> PackRewardItem;
    Ref<TransformToggle> PackButton;  // "Buy" or "Loading"
    Ref<UILabel> PackValueProp, PackTitle, PackDescription, PackPrice;
    bool HasSeenThisSession = false;
    Ptr<const StorePackageSetting> _starterPackSetting;
    Tween scrolling;
};
