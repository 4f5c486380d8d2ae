/*
 * Copies the sorting of a sprite or a group to something else, shifted by a few steps.
 * RelativeSort does so at the start, in each frame or when Refresh is called, as its switches say;
 * the canvas version does so in each frame.
 */
#include "game/ui/relative_sorting.h"

#include "engine/log.h"

void RelativeSort::Refresh() {
    Sorted* own = Own();
    if (!own) return;
    if (SpriteRelativeTo) own->SortLike(*SpriteRelativeTo, Delta);
    // Comes second, so that it overwrites what the sprite gave.
    if (SortingGroupRelativeTo) own->SortLike(*SortingGroupRelativeTo, Delta);
}

void RelativeSort::Start() {
    if (SetOnStart) Refresh();
}

void RelativeSort::Update() {
    if (SetPerFrame) Refresh();
}

void CanvasSortRelativeToSortingGroup::Layout(Describe<CanvasSortRelativeToSortingGroup> d) {
    using C = CanvasSortRelativeToSortingGroup;
    d.Field("TargetSortingGroup", &C::targetSortingGroup).Field("OrderOffset", &C::orderOffset);
}

void CanvasSortRelativeToSortingGroup::SetSortingLayerAndOrder() {
    if (targetSortingGroup) Get<Canvas>()->SortLike(*targetSortingGroup, orderOffset);
}

void CanvasSortRelativeToSortingGroup::Wake() {
    // Only a warning: Update checks again in each frame, so a group set later is still followed.
    if (!targetSortingGroup) LogWarning(object().Path() + " has no sorting group to follow");
}
