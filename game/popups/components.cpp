/*
 * Registers the popup component types in a single call; a new one has to be added to its list.
 */
#include "game/components.h"
#include "game/popups/popup_idle_income.h"
#include "game/popups/popup_strain_refund.h"
#include "game/popups/popup_upgrades.h"
#include "game/popups/popup_upgrades_list.h"

void RegisterPopupComponents() {
    RegisterComponents<PopupIdleIncome, PopupStrainRefund, PopupUpgrades, PopupUpgradesList,
                       PopupUpgradesListItem>();
}
