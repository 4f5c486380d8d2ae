/*
 * Works out sizes lazily. Changes to anchors, pivot or size offset mark this rectangle and those
 * below it, and Size computes the value when next asked. The boxes and corners build on that size,
 * the world ones through the owner's matrix.
 */
#include "engine/object/rect.h"

#include "engine/object/object.h"

void Rect::SetAnchors(Vec2 min, Vec2 max) {
    Set(anchorMin, min);
    Set(anchorMax, max);
}

void Rect::SetPivot(Vec2 next) { Set(pivot, next); }
void Rect::SetSizeOffset(Vec2 offset) { Set(sizeOffset, offset); }

void Rect::SetAnchoredPosition(Vec2 next) {
    if (position == next) return;
    position = next;
    // The size doesn't depend on the position, so it stays resolved.
    owner.MarkMoved();
}

void Rect::SetOffsets(Vec2 min, Vec2 max) {
    SetSizeOffset(max - min);
    // Needs the new sizeOffset, so the size is set first: min 10, max 110 and pivot 0.5 give
    // offset 100 and position 60.
    SetAnchoredPosition(min + pivot * sizeOffset);
}

// Keeps the anchors' share of the size: at size 300 with offset 100, a wanted 250 makes the offset
// 50.
void Rect::SetSize(Vec2 wanted) { SetSizeOffset(sizeOffset + wanted - Size()); }

void Rect::SetSizeAlong(Axis axis, float wanted) {
    Vec2 next = Size();
    (axis == Axis::X ? next.x : next.y) = wanted;
    SetSize(next);
}

void Rect::CopyFrom(const Rect& other) {
    SetAnchors(other.anchorMin, other.anchorMax);
    SetPivot(other.pivot);
    SetSizeOffset(other.sizeOffset);
    SetAnchoredPosition(other.position);
}

Vec2 Rect::Size() const {
    Resolve();
    return size;
}

Box Rect::LocalBox() const {
    Vec2 extent = Size();
    return {-(pivot * extent), (Vec2{1, 1} - pivot) * extent};
}

std::array<Vec2, 4> Rect::WorldCorners() const {
    Box box = LocalBox();
    const Matrix& place = owner.World();
    return {place.Apply(box.Min), place.Apply(Vec2{box.Min.x, box.Max.y}), place.Apply(box.Max),
            place.Apply(Vec2{box.Max.x, box.Min.y})};
}

Box Rect::WorldBox() const {
    auto corners = WorldCorners();
    Box box{corners[0], corners[0]};
    for (Vec2 corner : corners) box = box.Including(corner);
    return box;
}

bool Rect::Contains(Vec2 worldPoint) const { return LocalBox().Contains(owner.ToLocal(worldPoint)); }

void Rect::Set(Vec2& value, Vec2 next) {
    if (value == next) return;
    value = next;
    owner.MarkForArranging();
    MarkChanged();
}

// What is marked has only marked rectangles below it, so the walk ends at the first.
void Rect::MarkChanged() {
    owner.MarkMoved();
    owner.needsArranging = true;
    if (std::exchange(changed, true)) return;
    for (Object* child : owner.children)
        if (child->rectangle) child->rectangle->MarkChanged();
}

Box Rect::ParentBox() const {
    return owner.parent && owner.parent->rectangle ? owner.parent->rectangle->LocalBox() : Box{};
}

void Rect::Resolve() const {
    if (!changed) return;
    // Asking for the parent's box resolves the parent first, so a resolved rectangle has no
    // changed one above it, which MarkChanged relies on. Anchors 0 and 1 in a parent 400 wide with
    // offset -20 give 380.
    size = (anchorMax - anchorMin) * ParentBox().Size() + sizeOffset;
    changed = false;
}
