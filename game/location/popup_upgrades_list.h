#pragma once

#include "game/location/popup_upgrades_list_item.h"
#include "game/ui/ui_list_controller.h"

// The next upgrades that aren't bought yet, in the order of the location's balance.
class PopupUpgradesList : public UIListController<PopupUpgradesListItem, Ptr<UpgradeState>> {
public:
    std::vector<Ptr<UpgradeState>> GetDataItems() override;
    void RefreshDisplayItem(PopupUpgradesListItem& row, const Ptr<UpgradeState>& upgrade) override;
};
