/*
 * Gives the list a pointer to each improvement in the settings, and evens out the last shelf.
 */
#include "game/travel/popup_stash_list.h"

#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/improvement_setting.h"

std::vector<const ImprovementSetting*> PopupStashList::GetDataItems() {
    std::vector<const ImprovementSetting*> improvements;
    // Taken by reference, so the pointers lead to the settings' own rows.
    for (auto& improvement : gameSettingsManager()->Settings().Improvements)
        improvements.push_back(&improvement);
    return improvements;
}

void PopupStashList::PostRefresh() {
    int onAShelf = int(emptyPlaces.size()) + 1, filled = ActiveDisplayItemCount();
    // With 2 empty places a shelf holds 3. After 4 items both show, since 4 % 3 and 5 % 3 aren't
    // 0; after 6 neither does.
    for (Ref<Object> place : emptyPlaces) {
        place->SetIndex(listRootTransform().ChildCount() - 1);
        place->SetActive(filled % onAShelf != 0);
        if (place->Active()) ++filled;
    }
}
