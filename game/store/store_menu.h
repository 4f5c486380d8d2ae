#pragma once

#include "game/core/base_component.h"

class GridGroup;

// A button at the side of the store, which scrolls to its section of the page.
class StoreMenuButton : public BaseComponent {
public:
    static void Layout(Describe<StoreMenuButton> d);

    Ref<Object> Section;
    Ref<Object> ChosenRoot;

    void Clicked();
};

// The store's menu has a button for each section that shows, and marks the one that the player looks at.
class StoreMenu : public BaseComponent {
public:
    void LateUpdate();

private:
    Ref<StoreMenuButton> Current(const std::vector<StoreMenuButton*>& buttons) const;
};

// For a menu that is a grid: makes two rows of its cells fill it.
class StoreMenuResizer : public Component {
public:
    static void Layout(Describe<StoreMenuResizer> d);

    Ref<GridGroup> Grid;
    int ColumnCount = 3;

    void Refresh();
    void OnEnable() { Refresh(); }
};
