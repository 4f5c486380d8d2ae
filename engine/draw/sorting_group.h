#pragma once

#include "engine/draw/sorting.h"
#include "engine/object/object.h"

// Draws everything on and below its object as one block, so that a figure's parts never mix with another's.
class SortingGroup : public Component, public Sorted {
public:
    static void Layout(Describe<SortingGroup> d) {
        SortedLayout(d);
        d.Field("StandsAlone", &SortingGroup::StandsAlone);
    }

    // Takes its place among the whole scene, whatever group it lies in.
    bool StandsAlone = false;
};
