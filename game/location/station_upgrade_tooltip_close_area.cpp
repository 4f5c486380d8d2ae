/*
 * Lets TouchableObject handle the touch first, then hides the tooltips.
 */
#include "game/location/station_upgrade_tooltip_close_area.h"

#include "game/location/tooltips.h"

void StationUpgradeTooltipCloseArea::TouchStarted(const Touch& touch) {
    TouchableObject::TouchStarted(touch);
    HideTooltips();
}
