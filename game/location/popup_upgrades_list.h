#pragma once

#include "game/location/popup_upgrades_list_item.h"
#include "game/ui/game_list.h"

#include <functional>

// The next upgrades that aren't bought yet, in the order of the location's balance.
class PopupUpgradesList : public GameList<PopupUpgradesListItem, Ptr<UpgradeState>> {
public:
    std::vector<Ptr<UpgradeState>> GetDataItems() override;

    // The row shrinks away and those below it move up. Meanwhile none takes a tap, so that the second half of
    // a double tap buys nothing.
    void CloseUp(Object& boughtRow, std::function<void()> then);
};
