#pragma once

#include "game/location/weed_plot_upgrade_tooltip.h"

// The ground under everything: a touch there closes the tooltips of the stations as well as that of the
// plots.
class StationUpgradeTooltipCloseArea : public WeedPlotUpgradeTooltipCloseArea {
public:
    void TouchStarted(const Touch& touch) override;
};
