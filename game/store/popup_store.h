#pragma once

#include "engine/motion/tween.h"
#include "game/ui/popups/base_popup.h"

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

    // Both show the store, which then scrolls to the section; the second takes its name. Cash comes from the
    // boosts. Where there is no such section, the page stays where it is.
    virtual void ShowSection(PopupStoreSections section);
    void ShowSection(std::string_view name);
    void ShowOffer(std::string_view sku);
    static void HideIfVisible();

    void RefreshOfferLists();
    void RefreshGearSet();

    Ref<ScrollView> Page() const;
    // Where the page stands with a part of it right below the awning, which then cuts nothing.
    float PagePositionOf(const Object& part) const;
    void ScrollTo(Object& part);
    // At the end of the page several sections are in view together: this one is meant then.
    Ref<Object> ScrolledTo;
    void ScrollToTop();

    void PurchaseStarterPack();
    void On_IAP_Purchase_Success(const IAPPurchaseInfo&) { HideIfVisible(); }
    void On_IAP_Purchase_Fail();

    void OnShow() override;
    void Start();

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
