/*
 * Keeps the store's menu in step with its page: on each LateUpdate it finds the current section,
 * marks that button and hides the buttons of inactive sections. It also fits the menu's grid to
 * its space.
 */
#include "game/store/store_menu.h"

#include "engine/ui/grid_group.h"
#include "engine/ui/scroll_view.h"
#include "game/store/popup_store.h"

namespace {

constexpr float nearlyThere = 0.002f;  // of the page's way

}  // namespace

void StoreMenuButton::Layout(Describe<StoreMenuButton> d) {
    d.Field("Section", &StoreMenuButton::Section)
        .Field("ChosenRoot", &StoreMenuButton::ChosenRoot)
        .Action("Clicked", &StoreMenuButton::Clicked);
}

void StoreMenuButton::Clicked() { GetAbove<PopupStore>()->ScrollTo(*Section); }

void StoreMenu::LateUpdate() {
    auto buttons = AllBelow<StoreMenuButton>(true);
    Ref<StoreMenuButton> chosen = Current(buttons);
    for (StoreMenuButton* button : buttons) {
        button->object().SetActive(button->Section->Active());
        button->ChosenRoot->SetActive(chosen == button);
    }
}

// The last section whose top has come to the top of the view, or the first.
Ref<StoreMenuButton> StoreMenu::Current(const std::vector<StoreMenuButton*>& buttons) const {
    Ref<PopupStore> store = GetAbove<PopupStore>();
    // Positions shrink down the page. At 0.5 the limit is 0.498, so of sections at 1, 0.499 and
    // 0.2 the second is chosen. Starting last at infinity keeps the tie test below from reading a
    // null current.
    float page = store->Page()->NormalizedY() - nearlyThere, last = INFINITY;
    Ref<StoreMenuButton> current;
    for (StoreMenuButton* button : buttons) {
        if (!button->Section->Active()) continue;
        float position = store->PagePositionOf(*button->Section);
        // Sections at the same position would go to the later one; this keeps the earlier if the
        // player scrolled to it.
        bool isWantedOneBefore = position == last && current->Section == store->ScrolledTo;
        if ((current && position < page) || isWantedOneBefore) continue;
        current = button;
        last = position;
    }
    return current;
}

void StoreMenuResizer::Layout(Describe<StoreMenuResizer> d) {
    d.Field("Grid", &StoreMenuResizer::Grid).Field("ColumnCount", &StoreMenuResizer::ColumnCount);
}

void StoreMenuResizer::Refresh() {
    const Padding& edges = Grid->padding();
    Vec2 room = Grid->object().rect().Size() - Vec2{edges.Left + edges.Right, edges.Top + edges.Bottom};
    // Two rows: 380 by 200 of room, 4 columns and spacing 5 give cells of 90 by 95. ColumnCount
    // must not be zero.
    Grid->SetCellSize(Vec2{room.x / float(ColumnCount), room.y / 2} - Grid->Spacing());
}
