#pragma once

#include "game/core/touchable_object.h"

// The ground under everything: a touch there closes the tooltips of the stations as well as that of the
// plots.
class StationUpgradeTooltipCloseArea : public TouchableObject {
public:
    void TouchStarted(const Touch& touch) override;
};
