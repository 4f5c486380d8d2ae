/*
 * Keeps timed lists of purchases and ad views and derives counts and lifetime revenue from them on
 * each call. No totals are stored beside the lists, so nothing has to be kept in step when an
 * entry is added. In return, an entry that is removed also disappears from the lifetime sums.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/data/or_null.h"

// What the conversion value reported to advertisers is worked out from.
struct ConversionValueStateData {
    struct PurchaseTimingData {
        int64_t Timestamp = 0;
        OrNull<std::string> ProductId;
        double PriceUSD = 0;

        static void Fields(auto& f) {
            using S = PurchaseTimingData;
            // Entries are written under full names, unlike the outer record with its single
            // letters. Values stored under a key are tied to its spelling.
            f("Timestamp", &S::Timestamp)("ProductId", &S::ProductId)("PriceUSD", &S::PriceUSD);
        }
    };

    struct AdViewTimingData {
        int64_t Timestamp = 0;
        double RevenueUSD = 0;

        static void Fields(auto& f) {
            using S = AdViewTimingData;
            f("Timestamp", &S::Timestamp)("RevenueUSD", &S::RevenueUSD);
        }
    };

    int CurrentConversionValue = 0;
    int64_t ConversionValueLastUpdatedStamp = 0;
    OrNull<std::vector<PurchaseTimingData>> PurchaseTiming;
    OrNull<std::vector<AdViewTimingData>> AdViewTiming;
    OrNull<std::string> IronSourceCountry;

    static void Fields(auto& f) {
        using S = ConversionValueStateData;
        f("a", &S::CurrentConversionValue)("b", &S::ConversionValueLastUpdatedStamp)("c", &S::PurchaseTiming);
        f("d", &S::AdViewTiming)("e", &S::IronSourceCountry);
    }

    // Counts entries whatever their price: one at 0 raises the count but not the revenue.
    int TotalPurchaseCount() const { return int(PurchaseTiming.size()); }
    int TotalAdViews() const { return int(AdViewTiming.size()); }

    // Purchases of 4.5 and 1.5 give 6, an empty list gives 0.
    double LifetimeIAPRevenueUSD() const {
        double sum = 0;
        for (const PurchaseTimingData& purchase : PurchaseTiming) sum += purchase.PriceUSD;
        return sum;
    }

    // Kept apart from the purchases; a caller who wants the whole revenue has to add the two sums.
    double LifetimeAdRevenueUSD() const {
        double sum = 0;
        for (const AdViewTimingData& view : AdViewTiming) sum += view.RevenueUSD;
        return sum;
    }
};
