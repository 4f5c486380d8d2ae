#pragma once

#include "engine/draw/canvas.h"

// Keeps something inside a popup at an offset from the order of the popup's canvas.
class PopupSorter : public Component {
public:
    static void BaseLayout(auto d) {
        d.Field("ReferenceCanvas", &PopupSorter::ReferenceCanvas)
            .Field("OrderOffset", &PopupSorter::OrderOffset);
    }

    Ref<Canvas> ReferenceCanvas;
    int OrderOffset = 0;

    void UpdateOrder();

protected:
    // What on the sorter's own object follows the popup, if it is there.
    virtual Ref<Sorted> Follower() const = 0;
    virtual int ExtraOffset() const { return 0; }
};

class PopupCanvasOffset : public PopupSorter {
    Ref<Sorted> Follower() const override;
};

class ParticleSortFromCanvasOffset : public PopupSorter {
    Ref<Sorted> Follower() const override;
};

// Sprite groups lie one step above canvases and particles of the same offset.
class SortingGroupSortFromCanvasOffset : public PopupSorter {
    Ref<Sorted> Follower() const override;
    int ExtraOffset() const override { return 1; }
};
