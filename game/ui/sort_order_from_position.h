#pragma once

#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite_renderer.h"

// Draws what stands lower on the screen in front of what stands higher.
class SortOrderFromPosition : public Component {
public:
    static void Layout(Describe<SortOrderFromPosition> d) {
        d.Field("SortingGroup", &SortOrderFromPosition::Group)
            .Field("Sprite", &SortOrderFromPosition::Renderer)
            .Field("BaseSortOrder", &SortOrderFromPosition::BaseSortOrder)
            .Field("PositionOffsetForSort", &SortOrderFromPosition::PositionOffsetForSort)
            .Field("YMultiplier", &SortOrderFromPosition::YMultiplier);
    }

    // Those of its own object when none are named.
    Ref<SortingGroup> Group;
    Ref<SpriteRenderer> Renderer;
    int BaseSortOrder = 0;
    Vec3 PositionOffsetForSort;
    float YMultiplier = -0.1f;

    void Wake();
    void Update();
};
