#pragma once

#include "game/location/popup_upgrades_list_item.h"
#include "game/ui/game_list.h"

// The next upgrades that aren't bought yet, in the order of the location's balance.
class PopupUpgradesList : public GameList<PopupUpgradesListItem, Ptr<UpgradeState>> {
public:
    std::vector<Ptr<UpgradeState>> GetDataItems() override;
};
