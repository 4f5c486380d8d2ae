#pragma once

#include "engine/object/object.h"

// Fades everything on and below its object, and can keep touches off it.
class AlphaGroup : public Component {
public:
    static void Layout(Describe<AlphaGroup> d) {
        d.Field("Alpha", &AlphaGroup::Alpha)
            .Field("Interactable", &AlphaGroup::Interactable)
            .Field("Blocks", &AlphaGroup::Blocks);
    }

    float Alpha = 1;
    bool Interactable = true;  // whether what lies below answers touches
    bool Blocks = true;        // whether touches end here instead of going through
};
