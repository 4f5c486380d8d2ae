#include "game/components.h"
#include "game/popups/popup_idle_income.h"
#include "game/popups/popup_upgrades.h"
#include "game/popups/popup_upgrades_list.h"

void RegisterPopupComponents() {
    RegisterComponents<PopupIdleIncome, PopupUpgrades, PopupUpgradesList, PopupUpgradesListItem>();
}
