/*
 * Supplies the price, title and icon of a gear set from the store, the language texts and the
 * assets.
 */
#include "game/data/config/rows/gear_set_setting.h"

#include "engine/data/text.h"
#include "game/core/asset_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/store/iap_manager.h"

std::string GearSetSetting::IAPPriceFormatted() const {
    return IAPManager::LocalizedPriceFor(IAPProductId, IAPPrice);
}

std::string GearSetSetting::Title() const {
    // The name is translated before it goes into the pattern.
    return Replaced(Language::Lookup("gear-set", "{0} Gear Set"), "{0}", Translated(Name));
}

Ptr<const Sprite> GearSetSetting::IconSprite() const { return assetManager()->FindSprite(IconName); }
