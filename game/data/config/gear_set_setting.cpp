#include "game/data/config/gear_set_setting.h"

#include "game/meta/iap_manager.h"

std::string GearSetSetting::IAPPriceFormatted() const { return IAPManager::PriceInDollars(IAPPrice); }
