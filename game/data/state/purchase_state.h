/*
 * Describes a store purchase as it is kept, under keys that match the member names.
 */
#pragma once

#include <cstdint>
#include <string>

#include "engine/data/or_null.h"

struct IAPPurchaseInfo;

// One completed purchase in the store.
struct PurchaseState {
    // The moment when the record was made, not a time given by the store.
    int64_t Timestamp = 0;
    OrNull<std::string> ProductId;
    double PriceUSD = 0;
    OrNull<std::string> Data;  // the store's transaction id

    static PurchaseState FromPurchaseInfo(const IAPPurchaseInfo& purchase);

    static void Fields(auto& f) {
        using S = PurchaseState;
        f("Timestamp", &S::Timestamp)("ProductId", &S::ProductId)("PriceUSD", &S::PriceUSD)("Data", &S::Data);
    }
};
