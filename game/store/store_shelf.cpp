/*
 * Fits a grid's columns to the width of its object, and scrolls a section's row at once or some
 * frames later.
 */
#include "game/store/store_shelf.h"

#include "engine/ui/grid_group.h"
#include "engine/ui/scroll_view.h"

void StoreShelf::ChildrenChanged() {
    Ref<GridGroup> grid = Get<GridGroup>();
    // Three tiles in a width of 620 with gaps of 10 get (620 - 20) / 3 = 200 each. The lower bound
    // of 1 keeps an empty shelf from dividing by zero.
    int columns = std::clamp(object().ChildCount(), 1, MaxColumns);
    float gaps = grid->Spacing().x * float(columns - 1);
    grid->SetColumns(columns);
    grid->SetCellSize({(object().rect().Size().x - gaps) / float(columns), grid->CellSize().y});
}

void StoreSection::ScrollSideways(float position) {
    if (auto row = GetBelow<ScrollView>(true)) row->SetNormalizedX(position);
}

void StoreSection::ScrollSidewaysAfter(int frames, float position) {
    // A newer request replaces one that still waits.
    waiting.Stop();
    waiting = StartRoutine(WaitAndScroll(frames, position));
}

Routine StoreSection::WaitAndScroll(int frames, float position) {
    for (; frames > 0; --frames) co_await NextFrame();
    ScrollSideways(position);
}
