/*
 * Draws the gem section of the store: the packs, the sale row, the first purchase banner and the
 * offer wall, along with the menu's sale mark. No class here stores the sale; each asks
 * PurchaseQuery for it when it refreshes, so they agree on whether one is on. A pack is sold
 * through SellForMoney, and its result comes back to the same list item.
 */
#include "game/store/store_gems.h"

#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/language.h"
#include "game/store/popup_package_deal.h"
#include "game/store/popup_store.h"
#include "game/store/purchase_query.h"
#include "game/store/selling.h"
#include "game/store/store_offerwall.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

void StoreGemOfferListItem::Layout(Describe<StoreGemOfferListItem> d) {
    using S = StoreGemOfferListItem;
    d.Field("CostLabel", &S::CostLabel)
        .Field("GemsLabel", &S::GemsLabel)
        .Field("Icon", &S::Icon)
        .Field("BuyButton", &S::BuyButton)
        .Field("Loading", &S::Loading)
        .Action("Clicked", &S::Clicked);
}

void StoreGemOfferListItem::Init(Ptr<const StoreGemOfferSetting> offer) {
    Offer = offer;
    Refresh();
}

// Also ends the paying look, which is why both purchase handlers call it.
void StoreGemOfferListItem::Refresh() {
    ShowPaying(false, *BuyButton, *Loading);
    CostLabel->SetText(Offer->PriceFormatted());
    Icon->SetSprite(Offer->IconSprite());
    GemsLabel->SetText(std::to_string(Offer->Gems) + " " + Language::Lookup("gems", "Gems"));
}

void StoreGemOfferListItem::Clicked() {
    ShowPaying(true, *BuyButton, *Loading);
    SellForMoney(*this, Offer->Key);
}

void StoreGemOfferListItem::On_IAP_Purchase_Success(const IAPPurchaseInfo&) {
    Refresh();
    PopupStore::HideIfVisible();
}

// A refusal needs no words, but a button that can't sell does.
void StoreGemOfferListItem::On_IAP_Purchase_Fail() {
    Refresh();
    if (IAPManager::Instance()->IsPaymentOpen()) ShowPurchaseError();
}

std::vector<const StoreGemOfferSetting*> StoreGemOffersList::GetDataItems() {
    Rows<StoreGemOfferSetting> packs;
    // By reference, since the list keeps pointers into the settings. Packs aren't filtered and
    // stay in the order of the settings.
    for (auto& pack : gameSettingsManager()->Settings().StoreGemOffers) packs.push_back(&pack);
    return packs;
}

void StoreGemOffersList::PostRefresh() {
    auto row = GetBelow<StoreGemMultiplierSaleOfferListItem>(true);
    if (!row) return;
    // Refresh can hide the row but not bring it back, so it is switched on first; without a sale,
    // Refresh switches it off again at once.
    row->object().SetActive(true);
    row->Refresh();
}

void StoreGemMultiplierSaleOfferListItem::Layout(Describe<StoreGemMultiplierSaleOfferListItem> d) {
    using S = StoreGemMultiplierSaleOfferListItem;
    d.Field("TimerLabel", &S::TimerLabel)
        .Field("MultiplierLabel", &S::MultiplierLabel)
        .Field("TitleLabel", &S::TitleLabel);
}

void StoreGemMultiplierSaleOfferListItem::Refresh() {
    auto sale = PurchaseQuery::ActiveGemSale();
    if (!sale) return object().SetActive(false);
    // A whole-number multiplier of 2 gives "2x" on one label and, with the default text, "2x Gems
    // On Your Next Purchase!" on the other. A translation therefore has to start with the x.
    std::string factor = std::to_string(sale->Multiplier);
    if (TimerLabel)
        TimerLabel->SetText(OrvantisTimespanExtensions::ToReadableString(double(sale->TimeRemaining()), 3));
    if (MultiplierLabel) MultiplierLabel->SetText(factor + "x");
    if (TitleLabel)
        TitleLabel->SetText(factor + Language::Lookup("x-gem-purchase", "x Gems On Your Next Purchase!"));
}

void StoreGemsButtonController::Layout(Describe<StoreGemsButtonController> d) {
    using S = StoreGemsButtonController;
    d.Field("SaleToggle", &S::SaleToggle)
        .Field("SaleCountdownLabel", &S::SaleCountdownLabel)
        .Field("SaleMultiplierLabel", &S::SaleMultiplierLabel);
}

void StoreGemsButtonController::Refresh() {
    auto sale = PurchaseQuery::ActiveGemSale();
    // The name of the look is fixed whatever the multiplier; the real factor is written to the
    // label below.
    SaleToggle->Show(sale ? "2xSaleActive" : "NoSale");
    if (!sale) return;
    if (SaleCountdownLabel)
        SaleCountdownLabel->SetText(
            OrvantisTimespanExtensions::ToDigitalString(double(sale->TimeRemaining())));
    if (SaleMultiplierLabel) SaleMultiplierLabel->SetText(std::to_string(sale->Multiplier) + "x");
}

void StoreHomeFeaturedOfferArea::Layout(Describe<StoreHomeFeaturedOfferArea> d) {
    using S = StoreHomeFeaturedOfferArea;
    d.Field("FeaturedDealUI", &S::FeaturedDealUI)
        .Field("StoreIAPOfferUI", &S::StoreIAPOfferUI)
        .Field("BonusLabel", &S::BonusLabel)
        .Action("RefreshOffer", &S::RefreshOffer)
        .Action("ShowIAPOffer", &S::ShowIAPOffer)
        .Action("ShowFeaturedDeal", &S::ShowFeaturedDeal);
}

// Without a pack for the configured id both offers end up hidden. Otherwise the pack is shown in
// place of the featured deal.
void StoreHomeFeaturedOfferArea::ShowIAPOffer() {
    auto pack = gameSettingsManager()->FindGemOffer(defaultSettings()->FirstPurchaseIAPId);
    if (FeaturedDealUI) FeaturedDealUI->object().SetActive(false);
    StoreIAPOfferUI->object().SetActive(pack != nullptr);
    if (!pack) return;
    StoreIAPOfferUI->Init(pack);
    // Uses GemsFor rather than the pack's plain Gems, which the item itself shows. A result of 500
    // reads "Only the first time: 500 gems!" in the default text.
    BonusLabel->SetText(Replaced(Language::Lookup("first-purchase", "Only the first time: {0} gems!"), "{0}",
                                 std::to_string(PurchaseQuery::GemsFor(*pack))));
}

// Lasts until the next RefreshOffer, which puts the gem pack back.
void StoreHomeFeaturedOfferArea::ShowFeaturedDeal() {
    if (FeaturedDealUI) FeaturedDealUI->object().SetActive(true);
    StoreIAPOfferUI->object().SetActive(false);
}

void StoreGemsController::Refresh() {
    if (auto packs = GetBelow<StoreGemOffersList>(true)) packs->Refresh();
    if (auto first = GetBelow<StoreHomeFeaturedOfferArea>(true)) {
        // A running sale rules out the first purchase banner, so the two bonuses aren't advertised
        // together.
        bool hasBonus = PurchaseQuery::IsFirstGemPurchaseOfferEligible() && !PurchaseQuery::ActiveGemSale();
        first->object().SetActive(hasBonus);
        first->RefreshOffer();
    }
    if (auto wall = GetBelow<StoreGemOfferwallListItem>(true))
        wall->object().SetActive(!wall->revuBaseUrl().empty());
}
