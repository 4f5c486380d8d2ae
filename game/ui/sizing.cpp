/*
 * Holds the rules by which elements, colliders and scales follow the screen, their children, a
 * target or a text. The RectTSize classes each measure their content in Refresh and pass it to
 * FitAround, which adds the padding and writes the chosen axes. They run at the start, and in each
 * frame if refreshPerFrame is set.
 */
#include "game/ui/sizing.h"

#include "engine/draw/screen.h"
#include "engine/log.h"
#include "engine/text/text_renderer.h"
#include "game/core/box_collider.h"

void CanvasSafeAreaSizer::RectChanged() {
    if (!SafeAreaTransform) return;
    Log("Applying sizing to SafeAreaTransform");
    auto share = [whole = screen().Size()](Vec2 pixel) { return Vec2{pixel.x / whole.x, pixel.y / whole.y}; };
    Box safe = screen().SafeArea();
    // Anchors are shares of the parent: on a screen of 1000 by 2000 with a safe area from (0, 100)
    // to (1000, 1900) they become (0, 0.05) and (1, 0.95).
    SafeAreaTransform->rect().SetAnchors(share(safe.Min), share(safe.Max));
}

void RectTSize::Update() {
    if (refreshPerFrame) Refresh();
}

void RectTSize::FitAround(Vec2 content) {
    if (ResizeHorizontal) object().rect().SetSizeAlong(Axis::X, content.x + padding.x);
    if (ResizeVertical) object().rect().SetSizeAlong(Axis::Y, content.y + padding.y);
}

void RectTSizeFromChildren::Refresh() {
    // Both axes are added up: children of 100 by 40 and 60 by 30 give 160 by 70. For a row only
    // the width is of use, for a column only the height.
    Vec2 sum;
    for (Object* child : object().Children())
        if (child->HasRect() && (includeInactive || child->ActiveInTree())) sum += child->rect().Size();
    FitAround(sum);
}

void RectTSizeFromTarget::Refresh() {
    if (!Target) return;
    FitAround(Target->rect().Size());
    if (ResizeScale) object().SetLocalScale(Target->LocalScale());
}

void RectTSizeFromText::Layout(Describe<RectTSizeFromText> d) {
    d.Field("Target", &RectTSizeFromText::Target);
}

void RectTSizeFromText::Refresh() {
    if (Target) FitAround(Target->RenderedSize());
}

void ResizeToTargetRect::Layout(Describe<ResizeToTargetRect> d) {
    using R = ResizeToTargetRect;
    d.Field("TargetRect", &R::targetRect).Field("Padding", &R::padding).Field("Offset", &R::offset);
}

void ResizeToTargetRect::Update() {
    if (!targetRect) return;
    const Rect& target = targetRect->rect();
    Rect& own = object().rect();
    // Size offset and anchored position count from the anchors and the pivot, so the target's
    // numbers mean the same here only once those match.
    own.SetAnchors(target.AnchorMin(), target.AnchorMax());
    own.SetPivot(target.Pivot());
    own.SetSizeOffset(target.SizeOffset() + padding);
    own.SetAnchoredPosition(target.AnchoredPosition() + padding / 2 + offset);
}

void FitColliderToChildren::Layout(Describe<FitColliderToChildren> d) {
    using F = FitColliderToChildren;
    d.Field("RefreshPerFrame", &F::RefreshPerFrame)
        .Field("Offset", &F::Offset)
        .Field("Padding", &F::Padding)
        .Field("FitX", &F::FitX)
        .Field("FitY", &F::FitY);
}

void FitColliderToChildren::Refresh() {
    auto& collider = object().GetOrAdd<BoxCollider>();
    // Read before the first change. Later the collider holds a fitted offset, and on an axis that
    // isn't fitted Offset would be added again with each call.
    if (!firstOffset) firstOffset = collider.Offset;
    std::optional<Box> drawn = DrawnBox();
    if (!drawn) {
        // With nothing drawn the collider shrinks to a point at the object.
        collider.Offset = collider.Size = {};
        return;
    }
    auto fitted = [this](Vec2 fit, Vec2 kept) { return Vec2{FitX ? fit.x : kept.x, FitY ? fit.y : kept.y}; };
    // Drawn from (1, 2) to (5, 4) around an object at (2, 2), the centre (3, 3) gives an offset of
    // (1, 1) and a size of (4, 2), before Offset and Padding.
    collider.Offset = fitted(drawn->Centre() - object().Position().XY(), *firstOffset) + Offset;
    collider.Size = fitted(drawn->Size() + Padding, collider.Size);
}

void FitColliderToChildren::Update() {
    if (RefreshPerFrame) Refresh();
}

std::optional<Box> FitColliderToChildren::DrawnBox() const {
    std::optional<Box> all;
    for (const Drawable* drawable : AllBelow<Drawable>()) {
        if (!drawable->Shows()) continue;
        Box box = drawable->WorldBox();
        // Begins with the first box that shows; an empty box at the origin would stretch the
        // result to there.
        all = all.value_or(box).Including(box.Min).Including(box.Max);
    }
    return all;
}

void TabletScale::Layout(Describe<TabletScale> d) {
    using T = TabletScale;
    d.Field("Threshold", &T::Threshold)
        .Field("ScaleIfTablet", &T::ScaleIfTablet)
        .Field("DefaultScale", &T::DefaultScale);
}

// By default 4:3, about 1.33, counts as a tablet, and 16:10, 1.6, doesn't.
bool TabletScale::IsTablet() const { return screen().Aspect() < Threshold; }
