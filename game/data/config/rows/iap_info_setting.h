#pragma once

#include <string>

#include "game/core/base_non_component.h"

// Whatever can be bought for real money.
struct IAPInfoSetting : BaseNonComponent {
    virtual double PriceUSD() const { return 0; }
};
