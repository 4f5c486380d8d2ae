#pragma once

#include "game/core/game_access.h"
#include "game/ui/ui_list_controller.h"

// A list of things in the game, filled anew whenever it comes into sight. A list class only says what its
// items are, in GetDataItems; each row is told its own with `Init(item)`. The layout's sample row is put
// aside before it can be seen.
template <class TRow, class TItem>
class GameList : public UIListController<TRow, TItem>, public GameAccess {
public:
    void RefreshDisplayItem(TRow& row, const TItem& item) override { row.Init(item); }

    void OnEnable() { this->Refresh(); }
};
