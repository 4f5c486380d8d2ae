/*
 * Derives a strain's profit figures from its multiplier and the default base profit, and finds a
 * gene's sprite.
 */
#include "game/data/config/rows/strain_settings.h"

#include "game/core/asset_manager.h"
#include "game/core/base_component.h"
#include "game/core/number_format.h"
#include "game/data/config/default_settings.h"

std::string StrainPropertySetting::ProfitMultiplierFormatted() const {
    // Rounds down to a whole percent, so 1.259 is shown as 125 and not 126.
    return NumberFormat::Percent(std::floor(ProfitMultiplier * 100));
}

double StrainPropertySetting::BaseBudValue() const {
    return ProfitMultiplier * BaseComponent::defaultSettings()->StrainBaseProfit;
}

double StrainPropertySetting::BaseBudValuePerSecond() const {
    // A row without a duration yields 0 instead of a division by zero.
    return Duration > 0 ? BaseBudValue() / Duration : 0;
}

Ptr<const ::Sprite> GeneSetting::Sprite() const { return assetManager()->FindSprite(SpriteName); }
