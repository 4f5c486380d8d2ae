/*
 * Shows a list of texts as buttons and reports taps. A tap goes from GenericGridButton::Clicked to
 * the grid above it, and from there to ItemClickedCallback with the button's Value.
 */
#include "game/ui/button_option_grid.h"

#include "engine/ui/grid_group.h"

void GenericGridButton::Layout(Describe<GenericGridButton> d) {
    using G = GenericGridButton;
    d.Field("Label", &G::Label).Field("Value", &G::Value).Action("Clicked", &G::Clicked);
}

Ref<ButtonOptionGrid> GenericGridButton::Grid() const { return GetAbove<ButtonOptionGrid>(); }

void GenericGridButton::Clicked() {
    if (Ref<ButtonOptionGrid> grid = Grid()) grid->OnItemClicked(Value);
}

void ButtonOptionGrid::Layout(Describe<ButtonOptionGrid> d) {
    d.Field("Options", &ButtonOptionGrid::Options);
}

void ButtonOptionGrid::SetOptions(std::vector<std::string> options) {
    Options = std::move(options);
    Refresh();
}

void ButtonOptionGrid::SetCellSize(int x, int y) {
    listRootTransform().Get<GridGroup>()->SetCellSize({float(x), float(y)});
}

// Takes its own copy of the text, which stays valid even if the callback sets new options and so
// changes the button's Value.
void ButtonOptionGrid::OnItemClicked(std::string item) {
    if (ItemClickedCallback) ItemClickedCallback(item);
}

void ButtonOptionGrid::RefreshDisplayItem(GenericGridButton& item, const std::string& data) {
    // Value goes first, because the button's Refresh writes it to the label.
    item.Value = data;
    item.Refresh();
}
