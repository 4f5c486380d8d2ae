/*
 * Opens the list of upgrades in place of the station tooltip, and swaps the list for a completed
 * view when it has no rows.
 */
#include "game/location/popup_upgrades.h"

#include "game/location/popup_upgrades_list.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/ui/transform_toggle.h"

void PopupUpgrades::Layout(Describe<PopupUpgrades> d) {
    d.Field("UpgradesList", &PopupUpgrades::_upgradesList)
        .Field("ListToggle", &PopupUpgrades::ListToggle)
        .Field("ScrollArea", &PopupUpgrades::scrollArea);
}

void PopupUpgrades::Show() {
    if (scrollArea) scrollArea->SetNormalizedY(1);
    PopupBase::Show();
    if (auto tooltip = StationUpgradeTooltip::Instance()) tooltip->Hide();
    Refresh();
}

// A call while the tutorial holds the popup is dropped, not made up for later.
void PopupUpgrades::Hide() {
    if (!TutorialIgnoreHide) PopupBase::Hide();
}

void PopupUpgrades::Refresh() {
    _upgradesList->Refresh();
    // The count is only right after the list has been refreshed, so this must come second.
    ListToggle->Show(_upgradesList->ActiveDisplayItemCount() > 0 ? "List" : "Completed");
}
