/*
 * Gives a canvas, a particle system or a sprite group the sorting of its popup's canvas plus an
 * offset; the subclass says which of them follows.
 */
#include "game/ui/popups/popup_sorting.h"

#include "engine/draw/particle_system.h"
#include "engine/draw/sorting_group.h"
#include "game/ui/popups/i_popup.h"

void PopupSorter::UpdateOrder() {
    // A canvas named in the layout wins; otherwise the popup's is looked up until it is found, and
    // then kept.
    if (!ReferenceCanvas)
        if (Ref<IPopup> popup = GetAbove<IPopup>()) ReferenceCanvas = popup->RootCanvas();
    Ref<Sorted> follower = Follower();
    if (ReferenceCanvas && follower) follower->SortLike(*ReferenceCanvas, OrderOffset + ExtraOffset());
}

Ref<Sorted> PopupCanvasOffset::Follower() const { return Get<Canvas>(); }
Ref<Sorted> ParticleSortFromCanvasOffset::Follower() const { return Get<ParticleSystem>(); }
Ref<Sorted> SortingGroupSortFromCanvasOffset::Follower() const { return Get<SortingGroup>(); }
