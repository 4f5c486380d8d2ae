#pragma once

#include "engine/draw/canvas.h"
#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite_renderer.h"

// Keeps something a few steps in front of or behind a sprite or a sorting group, on the same layer. With both
// given, the group counts.
class RelativeSort : public Component {
public:
    static void BaseLayout(auto d) {
        d.Field("SpriteRelativeTo", &RelativeSort::SpriteRelativeTo)
            .Field("SortingGroupRelativeTo", &RelativeSort::SortingGroupRelativeTo)
            .Field("Delta", &RelativeSort::Delta)
            .Field("SetOnStart", &RelativeSort::SetOnStart)
            .Field("SetPerFrame", &RelativeSort::SetPerFrame);
    }
    Ref<SpriteRenderer> SpriteRelativeTo;
    Ref<SortingGroup> SortingGroupRelativeTo;
    int Delta = 0;
    bool SetOnStart = true, SetPerFrame = false;

    void Refresh();
    void Start();
    void Update();

private:
    virtual Sorted* Own() const = 0;
};

// Sorts the sprite on its object.
class RelativeSpriteSort : public RelativeSort {
public:
    Ref<SpriteRenderer> sprite() const { return Get<SpriteRenderer>(); }

private:
    Sorted* Own() const override { return sprite(); }
};

// Sorts the group on its object.
class RelativeGroupSort : public RelativeSort {
public:
    Ref<SortingGroup> SortGroup() const { return Get<SortingGroup>(); }

private:
    Sorted* Own() const override { return SortGroup(); }
};

// Keeps the canvas on its object a few steps from a sorting group, wherever that goes.
class CanvasSortRelativeToSortingGroup : public Component {
public:
    static void Layout(Describe<CanvasSortRelativeToSortingGroup> d);
    Ref<SortingGroup> targetSortingGroup;
    int orderOffset = 0;

    void SetSortingLayerAndOrder();
    void Wake();
    void Update() { SetSortingLayerAndOrder(); }
};
