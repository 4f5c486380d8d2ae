/*
 * Sizes and places what is marked for arranging. RebuildNow takes the axes in turn: Measure
 * gathers the needs from the leaves up, Arrange hands out places from the root down, and Clear
 * removes the marks once both axes are done. NeededSize reads what a group stored in Measure, so
 * the groups below an element have to be measured before it.
 */
#include "engine/ui/arranging.h"

#include "engine/draw/canvas.h"
#include "engine/draw/drawable.h"
#include "engine/object/world.h"
#include "engine/ui/layout_element.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/size_fitter.h"

namespace {

// An inactive child is passed over by Clear too, so it keeps its mark.
bool IsDue(const Object& object) { return object.Active() && object.NeedsArranging(); }

// From the innermost outwards.
void Measure(Object& object, Axis axis) {
    for (Object* child : object.Children())
        if (IsDue(*child)) Measure(*child, axis);
    if (!object.HasRect()) return;
    Ref<LayoutGroup> group = object.Get<LayoutGroup>();
    if (group && group->Running()) group->Measure(axis);
    // Comes after the group's Measure, since NeededSize reads the need that the group has just
    // stored.
    Ref<SizeFitter> fitter = object.Get<SizeFitter>();
    if (fitter && fitter->Fits(axis)) object.rect().SetSizeAlong(axis, NeededSize(object, axis));
}

// From the outermost inwards, as far as something is due.
void Arrange(Object& object, Axis axis) {
    if (Ref<LayoutGroup> group = object.HasRect() ? object.Get<LayoutGroup>() : nullptr;
        group && group->Running())
        group->Arrange(axis);
    for (Object* child : object.Children())
        if (IsDue(*child)) Arrange(*child, axis);
}

void Clear(Object& object) {
    object.ClearArranging();
    for (Object* child : object.Children())
        if (IsDue(*child)) Clear(*child);
}

}  // namespace

float NeededSize(const Object& element, Axis axis) {
    if (Ref<LayoutElement> wish = element.Get<LayoutElement>(); wish && wish->Size())
        return axis == Axis::X ? wish->Size()->x : wish->Size()->y;
    float needed = 0;
    Ref<LayoutGroup> group = element.Get<LayoutGroup>();
    if (group && group->Running()) needed = group->Needed(axis);
    for (Component* component : element.Components()) {
        Drawable* content = As<Drawable>(component);
        if (!content || !content->Running()) continue;
        // The height is asked for at the width that the element has now, so X must be settled
        // before Y.
        Vec2 size = content->PreferredSize(axis == Axis::X ? 0 : element.rect().Size().x);
        needed = std::max(needed, axis == Axis::X ? size.x : size.y);
    }
    return needed;
}

void RebuildNow() {
    Canvas::PlaceAll();
    for (Object* root : {&world().Scene(), &world().Lasting()}) {
        if (!root->NeedsArranging()) continue;
        for (Axis axis : {Axis::X, Axis::Y}) {
            Measure(*root, axis);
            Arrange(*root, axis);
        }
        Clear(*root);
    }
}
