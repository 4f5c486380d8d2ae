/*
 * Answers questions about past purchases and current sales from the game state and the
 * configuration. Purchases are read from PurchaseHistory, while those made in a sale are counted
 * apart under its id. GemsFor brings both together to price a gem pack.
 */
#include "game/store/purchase_query.h"

#include "engine/data/numbers.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"

std::vector<PurchaseState>& PurchaseQuery::PurchaseHistory() { return gameState()->Purchases.Create(); }

int PurchaseQuery::ProductPurchaseCount(std::string_view productId) {
    return static_cast<int>(std::ranges::count(PurchaseHistory(), productId, &PurchaseState::ProductId));
}

bool PurchaseQuery::IsRecorded(std::string_view transactionId) {
    return std::ranges::count(PurchaseHistory(), transactionId, &PurchaseState::Data) > 0;
}

int64_t PurchaseQuery::LastDealPurchaseTimestamp() {
    int64_t last = 0;
    for (const PurchaseState& purchase : PurchaseHistory()) {
        const std::string& id = purchase.ProductId;
        // Gem packs are no store packages and so do not count. As the history runs from oldest to
        // newest, the last match stands; without one the result is 0.
        if (id.find("4x") == id.npos && gameSettingsManager()->FindStorePackage(id))
            last = purchase.Timestamp;
    }
    return last;
}

int64_t PurchaseQuery::LastPurchaseTimestamp() {
    return PurchaseHistory().empty() ? 0 : PurchaseHistory().back().Timestamp;
}

int PurchaseQuery::SalePurchaseCount(std::string_view saleId) {
    auto* count = gameState()->SalePurchases.Find(saleId);
    return count ? *count : 0;
}

void PurchaseQuery::TrackSalePurchase(std::string_view saleId) { ++gameState()->SalePurchases[saleId]; }

Ptr<const SaleSetting> PurchaseQuery::ActiveSale() {
    // The first sale that is live and not used up wins, so one that has reached its limit makes
    // way for the next.
    for (const SaleSetting& sale : gameSettingsManager()->Settings().Sales)
        if (!sale.SaleId.empty() && sale.IsLive() && SalePurchaseCount(sale.SaleId) < sale.PurchaseLimit)
            return &sale;
    return nullptr;
}

Ptr<const SaleSetting> PurchaseQuery::ActiveGemSale() {
    auto sale = ActiveSale();
    // Only the sale found first is looked at; a gem sale listed behind another active one has no
    // effect.
    return sale && sale->SaleType == "GemsMultiplier" ? sale : nullptr;
}

bool PurchaseQuery::IsFirstGemPurchaseOfferEligible() {
    const std::string& id = gameSettingsManager()->Defaults().FirstPurchaseIAPId;
    return !id.empty() && ProductPurchaseCount(id) == 0;
}

int PurchaseQuery::GemsFor(const StoreGemOfferSetting& pack) {
    // A sale takes the place of the first purchase bonus and is not combined with it. 100 gems at
    // 1.5 give 150.
    if (auto sale = ActiveGemSale()) return WholePart(double(pack.Gems) * sale->Multiplier);
    if (!pack.IsFirstPurchaseOffer() || !IsFirstGemPurchaseOfferEligible()) return pack.Gems;
    double bonus = gameSettingsManager()->Defaults().FirstPurchaseBonusGems;
    // The bonus is a factor, rounded up and at least 1: for 100 gems, 1.5 gives 200 and 0 leaves
    // 100.
    return WholePart(pack.Gems * std::ceil(std::max(1.0, bonus)));
}
