#include "engine/draw/sprite.h"
#include "game/boosts/ad_skip_time.h"
#include "game/store/iap_manager.h"
#include "game/store/popup_confirm_purchase.h"
#include "game/store/popup_not_enough_currency.h"
#include "game/store/popup_purchase_summary.h"
#include "tests/support/popup_samples.h"

namespace {

void ConfirmPurchase() {
    PopupConfirmPurchase::Instance()->Confirm(
        250, "Double Profit", "All sales pay twice as much for an hour.", FindSprite("Icon-Gem"), [] {});
}

void Summary(const std::string& productId, int gems = 0) {
    auto purchase = IAPPurchaseInfo::FromPurchaseEvent({productId});
    purchase.GemsCredited = gems;
    AdSkipTime::Extend(86400);
    PopupPurchaseSummary::Instance()->ShowForPurchase(purchase);
}

const PopupSamples samples = {
    {"PopupConfirmPurchase", ConfirmPurchase},
    {"PopupPurchaseSummary", [] { Summary("plantaro.pack.collector"); }},
    {"PopupPurchaseSummary.gems", [] { Summary("plantaro.gems.6", 28000); }},
    {"PopupPurchaseSummary.videos", [] { Summary("plantaro.adskip"); }},
    {"PopupTestSheet", [] { IAPManager::Instance()->BuyProductID("plantaro.starter", {}, {}); }},
    {"PopupNotEnoughCurrency", [] { PopupNotEnoughCurrency::Instance()->ShowForCurrency("Gems"); }},
};

}  // namespace
