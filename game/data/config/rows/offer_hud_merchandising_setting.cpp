/*
 * Resolves an offer's Sku and icon name to the settings and sprite behind them. Both offer lookups
 * use the same Sku, so which of them finds something tells what kind of offer it is.
 */
#include "game/data/config/rows/offer_hud_merchandising_setting.h"

#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/permanent_offer_setting.h"
#include "game/data/config/rows/store_package_setting.h"

Ptr<const StorePackageSetting> OfferHUDMerchandisingSetting::StorePackageSetting() const {
    return gameSettingsManager()->FindStorePackage(Sku);
}

Ptr<const PermanentOfferSetting> OfferHUDMerchandisingSetting::PermanentOfferSetting() const {
    return gameSettingsManager()->FindPermanentOffer(Sku);
}

Ptr<const Sprite> OfferHUDMerchandisingSetting::IconSprite() const {
    return assetManager()->FindSprite(IconName);
}
