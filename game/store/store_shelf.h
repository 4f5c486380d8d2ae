#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_component.h"

// Beside a grid of tiles: however few they are, they share its width, and too many go on in the next row.
class StoreShelf : public Component {
public:
    static void Layout(Describe<StoreShelf> d) { d.Field("MaxColumns", &StoreShelf::MaxColumns); }

    int MaxColumns = 6;

    void OnEnable() { ChildrenChanged(); }
    void ChildrenChanged();
};

// A section of the store's page. Its tiles may stand in a row that scrolls sideways.
class StoreSection : public BaseComponent {
protected:
    // To the left end at 0, to the right one at 1.
    void ScrollSideways(float position);
    // The same, once the tiles have found their places.
    void ScrollSidewaysAfter(int frames, float position);

private:
    Routine WaitAndScroll(int frames, float position);

    RoutineHandle waiting;
};

// The section in which cash is sold.
class StoreCashController : public StoreSection {
public:
    void OnEnable() { ScrollSideways(0); }
};
