#pragma once

#include "game/travel/popup_stash_list_item.h"
#include "game/ui/game_list.h"

// All improvements, shelf by shelf. Empty places fill up the last shelf.
class PopupStashList : public GameList<PopupStashListItem, const ImprovementSetting*> {
public:
    static void Layout(Describe<PopupStashList> d) { d.Field("EmptyPlaces", &PopupStashList::emptyPlaces); }

    std::vector<const ImprovementSetting*> GetDataItems() override;
    void PostRefresh() override;

private:
    std::vector<Ref<Object>> emptyPlaces;  // one fewer than a shelf holds
};
