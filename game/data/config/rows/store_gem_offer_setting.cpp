/*
 * Gives a gem pack its price text and icon, and tells whether it is the first purchase offer.
 */
#include "game/data/config/rows/store_gem_offer_setting.h"

#include "game/core/asset_manager.h"
#include "game/data/config/default_settings.h"
#include "game/store/iap_manager.h"

std::string StoreGemOfferSetting::PriceFormatted() const {
    return IAPManager::LocalizedPriceFor(Key, PriceUSD());
}
bool StoreGemOfferSetting::IsFirstPurchaseOffer() const {
    // The default settings name that one pack by product id, which Key also is.
    return Key == defaultSettings()->FirstPurchaseIAPId;
}

Ptr<const Sprite> StoreGemOfferSetting::IconSprite() const { return assetManager()->FindSprite(IconName); }
