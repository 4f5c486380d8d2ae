/*
 * Shows packages and permanent offers for real money and runs their purchase. One item class
 * serves both lists: the Init that ran decides which pointer is set, and Refresh and ProductId
 * branch on it. BuyClicked shows the spinner and hands the item to SellForMoney, and the two
 * purchase handlers put the button back.
 */
#include "game/store/store_featured_deals.h"

#include "game/boosts/ad_skip_time.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/events/event_manager.h"
#include "game/store/featured_deal_manager.h"
#include "game/store/popup_package_deal.h"
#include "game/store/popup_store.h"
#include "game/store/selling.h"
#include "game/ui/sound_manager.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

void Write(const std::vector<Ref<UILabel>>& labels, const std::string& text) {
    for (Ref<UILabel> label : labels) label->SetText(text);
}

}  // namespace

void StoreFeaturedDealItem::Layout(Describe<StoreFeaturedDealItem> d) {
    using S = StoreFeaturedDealItem;
    d.Field("TitleLabel", &S::TitleLabel)
        .Field("PriceLabel", &S::PriceLabel)
        .Field("ValueLabels", &S::ValueLabels)
        .Field("DescriptionLabels", &S::DescriptionLabels)
        .Field("FrameImages", &S::FrameImages)
        .Field("IconImage", &S::IconImage)
        .Field("LayoutToggle", &S::LayoutToggle)
        .Field("BuyButton", &S::BuyButton)
        .Field("LoadingSpinner", &S::LoadingSpinner)
        .Field("TimerRoot", &S::TimerRoot)
        .Action("BuyClicked", &S::BuyClicked)
        .Action("ShowPackageDealInfo", &S::ShowPackageDealInfo);
}

void StoreFeaturedDealItem::Init(const StorePackageSetting* package) {
    PackageSetting = package;
    Refresh();
}

// Leaves PackageSetting alone, and Refresh takes the offer only while that is null, so an item
// that has shown a package can't be turned into an offer. The member of the same name hides the
// type inside the class, hence the leading colons.
void StoreFeaturedDealItem::Init(const ::PermanentOfferSetting* offer) {
    PermanentOfferSetting = offer;
    Refresh();
}

void StoreFeaturedDealItem::Refresh() {
    ShowPaying(false, *BuyButton, *LoadingSpinner);
    PackageSetting ? ShowPackageSetting() : ShowPermanentOfferSetting();
}

void StoreFeaturedDealItem::ShowPackageSetting() {
    LayoutToggle->Show(PackageSetting->LayoutStyle);
    TitleLabel->SetText(Translated(PackageSetting->Title));
    PriceLabel->SetText(PackageSetting->PriceFormatted());
    Write(ValueLabels, Translated(PackageSetting->ValueProp));
    Write(DescriptionLabels, Translated(PackageSetting->OfferDescription));
    for (Ref<Image> frame : FrameImages)
        frame->SetSprite(assetManager()->FindSprite(PackageSetting->FrameImage));
    // A package without an icon keeps the sprite that the image already has.
    if (auto icon = PackageSetting->IconSprite()) IconImage->SetSprite(icon);
}

void StoreFeaturedDealItem::ShowPermanentOfferSetting() {
    LayoutToggle->Show("1");
    TitleLabel->SetText(PermanentOfferSetting->Title());
    PriceLabel->SetText(PermanentOfferSetting->IAPPriceFormatted());
    // Offers have no value text, so the labels are emptied rather than left with what they held.
    Write(ValueLabels, "");
    Write(DescriptionLabels,
          Language::Lookup(PermanentOfferSetting->OfferId + "-desc", "Special Offer Purchased!"));
    IconImage->SetSprite(PermanentOfferSetting->IconSprite());
}

// Checked on each Update, so the timer appears and goes with the running time. The null test comes
// first because permanent offers have no package.
void StoreFeaturedDealItem::Update() {
    if (TimerRoot)
        TimerRoot->SetActive(PackageSetting && PackageSetting->Reward1Type == "Ad" &&
                             AdSkipTime::IsRunning());
}

// Needs one of the two settings: with neither, the second branch would dereference null.
std::string StoreFeaturedDealItem::ProductId() const {
    return PackageSetting ? PackageSetting->StoreProductId : PermanentOfferSetting->IAPProductId;
}

void StoreFeaturedDealItem::BuyClicked() {
    // Comes before the sale starts, so that a result arriving at once can still switch the spinner
    // off again.
    ShowPaying(true, *BuyButton, *LoadingSpinner);
    SellForMoney(*this, ProductId());
}

void StoreFeaturedDealItem::On_IAP_Purchase_Success(const IAPPurchaseInfo&) {
    soundManager()->Play("Plant-Card-Upgrade");
    ShowPaying(false, *BuyButton, *LoadingSpinner);
    PopupStore::HideIfVisible();
}

void StoreFeaturedDealItem::On_IAP_Purchase_Fail() {
    ShowPurchaseError();
    ShowPaying(false, *BuyButton, *LoadingSpinner);
}

void StoreFeaturedDealItem::ShowPackageDealInfo() {
    PopupPackageDeal::Instance()->ShowForDeal(PackageSetting, "storeDeal");
}

std::vector<const StorePackageSetting*> StoreFeaturedDealList::GetDataItems() {
    Rows<StorePackageSetting> packages;
    if (EventManager::IsCurrentLocationEvent()) return packages;
    // Taken by reference because the list keeps pointers to these rows: a copy would be gone after
    // its turn of the loop. The pointers hold only as long as the settings do.
    for (auto& package : gameSettingsManager()->Settings().StorePackages)
        if (FeaturedDealManager::IsEligibleStoreDeal(package)) packages.push_back(&package);
    return packages;
}

std::vector<const PermanentOfferSetting*> StorePermanentOfferList::GetDataItems() {
    auto offers = gameSettingsManager()->GetAllPermanentOffers();
    std::erase_if(offers, [](auto* offer) { return !FeaturedDealManager::IsEligibleStoreDeal(*offer); });
    return offers;
}
