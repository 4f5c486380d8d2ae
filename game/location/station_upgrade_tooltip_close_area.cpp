#include "game/location/station_upgrade_tooltip_close_area.h"

#include "game/location/station_unlock_tooltip.h"
#include "game/location/station_upgrade_tooltip.h"

void StationUpgradeTooltipCloseArea::TouchStarted(const Touch& touch) {
    WeedPlotUpgradeTooltipCloseArea::TouchStarted(touch);
    if (auto tooltip = StationUpgradeTooltip::Instance()) tooltip->Hide();
    if (auto tooltip = StationUnlockTooltip::Instance()) tooltip->Hide();
}
