#include "game/store/store_menu.h"

#include "engine/ui/grid_group.h"
#include "engine/ui/scroll_view.h"
#include "game/store/popup_store.h"

void StoreMenuButton::Layout(Describe<StoreMenuButton> d) {
    d.Field("Section", &StoreMenuButton::Section)
        .Field("ChosenRoot", &StoreMenuButton::ChosenRoot)
        .Action("Clicked", &StoreMenuButton::Clicked);
}

void StoreMenuButton::Clicked() {
    GetAbove<StoreMenu>()->Tapped = this;
    GetAbove<PopupStore>()->ScrollTo(*Section);
}

void StoreMenu::LateUpdate() {
    auto buttons = AllBelow<StoreMenuButton>(true);
    Ref<StoreMenuButton> chosen = Nearest(buttons);
    for (StoreMenuButton* button : buttons) {
        button->object().SetActive(button->Section->Active());
        button->ChosenRoot->SetActive(chosen == button);
    }
}

Ref<StoreMenuButton> StoreMenu::Nearest(const std::vector<StoreMenuButton*>& buttons) const {
    Ref<PopupStore> store = GetAbove<PopupStore>();
    float page = store->Page()->NormalizedY(), least = INFINITY;
    Ref<StoreMenuButton> nearest;
    for (StoreMenuButton* button : buttons) {
        if (!button->Section->Active()) continue;
        float distance = std::abs(store->PagePositionOf(*button->Section) - page);
        if (distance > least || (distance == least && Tapped != button)) continue;
        least = distance;
        nearest = button;
    }
    return nearest;
}

void StoreMenuResizer::Layout(Describe<StoreMenuResizer> d) {
    d.Field("Grid", &StoreMenuResizer::Grid).Field("ColumnCount", &StoreMenuResizer::ColumnCount);
}

void StoreMenuResizer::Refresh() {
    const Padding& edges = Grid->padding();
    Vec2 room = Grid->object().rect().Size() - Vec2{edges.Left + edges.Right, edges.Top + edges.Bottom};
    Grid->SetCellSize(Vec2{room.x / float(ColumnCount), room.y / 2} - Grid->Spacing());
}
