/*
 * Sets up the smaller windows of the store: confirming and summing up a purchase, chest contents,
 * rarity odds, and what comes up when gems or cash run short. Most samples call their popup
 * directly with fixed arguments. The test sheet instead comes up by way of the purchase manager,
 * when a product is bought there.
 */
#include "engine/draw/sprite.h"
#include "game/boosts/ad_skip_time.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/state/inventory_manager.h"
#include "game/store/iap_manager.h"
#include "game/store/popup_chest_info.h"
#include "game/store/popup_confirm_purchase.h"
#include "game/store/popup_lazy_purchase.h"
#include "game/store/popup_not_enough_currency.h"
#include "game/store/popup_purchase_summary.h"
#include "game/store/popup_rarity_odds.h"
#include "tests/support/popup_samples.h"

namespace {

void ConfirmPurchase() {
    PopupConfirmPurchase::Instance()->Confirm(
        250, "Double Profit", "All sales pay twice as much for an hour.", FindSprite("Icon-Gem"), [] {});
}

// Builds the purchase from a bare product id and writes in the credited gems by hand, 28000 for
// the gems sample and 0 for the others. The ad skip is extended by 86400 seconds, one day, in
// every case and before the popup opens.
void Summary(const std::string& productId, int gems = 0) {
    auto purchase = IAPPurchaseInfo::FromPurchaseEvent({productId});
    purchase.GemsCredited = gems;
    AdSkipTime::Extend(86400);
    PopupPurchaseSummary::Instance()->ShowForPurchase(purchase);
}

// The number held goes into the inventory before the popup opens. The key must name a store chest
// in the settings, since the result of the search is dereferenced at once.
void ChestInfo(const std::string& key, int held) {
    InventoryManager::AddItem(key, held);
    PopupChestInfo::Instance()->ShowForStoreChest(*GameAccess::gameSettingsManager()->FindStoreChest(key));
}

void RarityOdds() {
    PopupRarityOdds::Instance()->ShowRarityOdds(GameAccess::gameSettingsManager()->FindLootBox("LootBox5"),
                                                "Platinum Crate");
}

const PopupSamples samples = {
    {"PopupConfirmPurchase", ConfirmPurchase},
    {"PopupPurchaseSummary", [] { Summary("plantaro.pack.collector"); }},
    {"PopupPurchaseSummary.gems", [] { Summary("plantaro.gems.6", 28000); }},
    {"PopupPurchaseSummary.videos", [] { Summary("plantaro.adskip"); }},
    {"PopupChestInfo", [] { ChestInfo("crate-3", 0); }},
    {"PopupChestInfo.held", [] { ChestInfo("crate-6", 2); }},
    {"PopupLazyPurchase", [] { PopupLazyPurchase::ShowForGems(500); }},
    {"PopupLazyPurchase.cash",
     [] { PopupLazyPurchase::Instance()->ShowLazyPurchase("Cash", 1e9, nullptr, {}); }},
    {"PopupRarityOdds", RarityOdds},
    {"PopupTestSheet", [] { IAPManager::Instance()->BuyProductID("plantaro.starter", {}, {}); }},
    {"PopupNotEnoughCurrency", [] { PopupNotEnoughCurrency::Instance()->ShowForCurrency("Gems"); }},
};

}  // namespace
