#include "game/data/config/ad_offer_setting.h"

RarityLevels AdOfferSetting::CardRarity() const { return RarityLevels::Common; }
