/*
 * Lets a touch on the ground close tooltips as soon as it begins.
 */
#include "game/location/stations/station_upgrade_tooltip_close_area.h"

#include "game/location/stations/tooltips.h"

void StationUpgradeTooltipCloseArea::TouchStarted(const Touch& touch) {
    TouchableObject::TouchStarted(touch);
    CloseTooltips();
}
