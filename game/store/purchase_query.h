#pragma once

#include "game/core/game_access.h"

struct PurchaseState;
struct SaleSetting;

// What the player has bought for real money, and the sale that is on.
class PurchaseQuery : public GameAccess {
public:
    // Oldest first.
    static std::vector<PurchaseState>& PurchaseHistory();
    static int ProductPurchaseCount(std::string_view productId);
    static int64_t LastPurchaseTimestamp();

    // Each sale is good for a number of purchases.
    static int SalePurchaseCount(std::string_view saleId);
    static void TrackSalePurchase(std::string_view saleId);
    static Ptr<const SaleSetting> ActiveSale();
};
