#pragma once

#include <array>

#include "engine/math/box.h"

class Object;

enum class Axis { X, Y };

// The rectangle of an interface element. Its edges hang on anchors, fractions of the parent's rectangle; the
// pivot is the element's own point that its position speaks of. The object's local position and the anchored
// position are two views of one thing.
class Rect {
public:
    explicit Rect(Object& owner) : owner(owner) {}

    Vec2 AnchorMin() const { return anchorMin; }
    Vec2 AnchorMax() const { return anchorMax; }
    Vec2 Pivot() const { return pivot; }
    Vec2 AnchoredPosition() const { return position; }
    Vec2 SizeOffset() const { return sizeOffset; }  // what the size has beyond the distance of the anchors
    Vec2 OffsetMin() const { return position - pivot * sizeOffset; }
    Vec2 OffsetMax() const { return position + (Vec2{1, 1} - pivot) * sizeOffset; }

    void SetAnchors(Vec2 min, Vec2 max);
    void SetPivot(Vec2 pivot);
    void SetAnchoredPosition(Vec2 position);
    void SetSizeOffset(Vec2 offset);
    void SetOffsets(Vec2 min, Vec2 max);
    // Wanted size; the anchors stay.
    void SetSize(Vec2 size);
    void SetSizeAlong(Axis axis, float size);
    void CopyFrom(const Rect& other);

    Vec2 Size() const;
    Box LocalBox() const;                      // around the pivot
    std::array<Vec2, 4> WorldCorners() const;  // lower left, upper left, upper right, lower right
    Box WorldBox() const;                      // upright, around the corners
    bool Contains(Vec2 worldPoint) const;

private:
    friend class Object;

    void Set(Vec2& value, Vec2 next);
    void MarkChanged();
    void Resolve() const;
    // The corner of the parent's rectangle and its size, in the parent's own space.
    Box ParentBox() const;

    Object& owner;
    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f}, position, sizeOffset{100, 100};
    mutable Vec2 size;
    mutable bool changed = true;
};
