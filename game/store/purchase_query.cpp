#include "game/store/purchase_query.h"

#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"

std::vector<PurchaseState>& PurchaseQuery::PurchaseHistory() { return gameState()->Purchases.Create(); }

int PurchaseQuery::ProductPurchaseCount(std::string_view productId) {
    return static_cast<int>(std::ranges::count(PurchaseHistory(), productId, &PurchaseState::ProductId));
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
    for (const SaleSetting& sale : gameSettingsManager()->Settings().Sales)
        if (!sale.SaleId.empty() && sale.IsLive() && SalePurchaseCount(sale.SaleId) < sale.PurchaseLimit)
            return &sale;
    return nullptr;
}
