#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "game/core/game_access.h"

struct PurchaseState;
struct SaleSetting;
struct StoreGemOfferSetting;

// What the player has bought for real money, and the sale that is on.
class PurchaseQuery : public GameAccess {
public:
    // Oldest first.
    static std::vector<PurchaseState>& PurchaseHistory();
    static int ProductPurchaseCount(std::string_view productId);
    static bool IsRecorded(std::string_view transactionId);
    static int64_t LastPurchaseTimestamp();
    // Of a package that is no "4x" deal.
    static int64_t LastDealPurchaseTimestamp();

    // Each sale is good for a number of purchases.
    static int SalePurchaseCount(std::string_view saleId);
    static void TrackSalePurchase(std::string_view saleId);
    static Ptr<const SaleSetting> ActiveSale();
    // The same, if it multiplies gems.
    static Ptr<const SaleSetting> ActiveGemSale();

    static bool IsFirstGemPurchaseOfferEligible();
    // What the pack would bring now: more in a sale, or else as the first purchase.
    static int GemsFor(const StoreGemOfferSetting& pack);
};
