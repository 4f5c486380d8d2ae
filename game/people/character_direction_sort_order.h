#pragma once

#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite_renderer.h"
#include "game/people/character_direction.h"

// A part of a character that lies in front of him or behind him, depending on where he looks.
class CharacterDirectionSortOrder : public Component {
public:
    static void Layout(Describe<CharacterDirectionSortOrder> d) {
        d.Field("FrontSortOrder", &CharacterDirectionSortOrder::FrontSortOrder)
            .Field("BackSortOrder", &CharacterDirectionSortOrder::BackSortOrder);
    }

    int FrontSortOrder = 0, BackSortOrder = 0;

    void Refresh(CharacterDirection direction) {
        int order = direction == CharacterDirection::Back ? BackSortOrder : FrontSortOrder;
        if (auto group = Get<SortingGroup>()) group->Order = order;
        if (auto sprite = Get<SpriteRenderer>()) sprite->Order = order;
    }
};
