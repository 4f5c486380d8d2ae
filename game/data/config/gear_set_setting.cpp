/*
 * Turns a gear set's configured price and icon name into dollar text and a sprite.
 */
#include "game/data/config/gear_set_setting.h"

#include "game/core/asset_manager.h"
#include "game/store/iap_manager.h"

std::string GearSetSetting::IAPPriceFormatted() const { return IAPManager::PriceInDollars(IAPPrice); }

Ptr<const Sprite> GearSetSetting::IconSprite() const { return assetManager()->FindSprite(IconName); }
