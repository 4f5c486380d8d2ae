/*
 * Holds one gem pack row: how many gems, at what price, under which product.
 */
#pragma once

#include "game/data/config/rows/iap_info_setting.h"

struct Sprite;

// A pack of gems.
struct StoreGemOfferSetting : IAPInfoSetting {
    std::string Key;  // also the product id
    int Gems = 0;
    float Price = 0;
    std::string IconName;

    // PriceFormatted also goes through this, so the float price is widened in one place.
    double PriceUSD() const override { return Price; }
    std::string PriceFormatted() const;
    bool IsFirstPurchaseOffer() const;
    Ptr<const Sprite> IconSprite() const;

    static void Fields(auto& f) {
        using S = StoreGemOfferSetting;
        f("k", &S::Key)("g", &S::Gems)("p", &S::Price)("ico", &S::IconName);
    }
};
