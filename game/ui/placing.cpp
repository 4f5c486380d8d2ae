/*
 * Places objects by rule: at a point of a camera's view, at or beside another object, or in rows
 * and stacks. Frame callbacks apply these rules again and again, in several types only if a switch
 * is on. The row and stack types walk their children in order and carry a running count or height
 * from one to the next. The random row builds on the fixed spacing and then has each sprite draw
 * again from its new place.
 */
#include "game/ui/placing.h"

#include "engine/draw/camera.h"
#include "engine/log.h"
#include "game/ui/motion_parts.h"

void AttachTransformToAnchor::Layout(Describe<AttachTransformToAnchor> d) {
    using A = AttachTransformToAnchor;
    d.Field("Anchor", &A::Anchor).Field("PositionOnUpdate", &A::PositionOnUpdate);
}

// LateUpdate comes here too, so with the switch on the object is placed twice a frame. With it
// off, only OnEnable places it.
void AttachTransformToAnchor::Update() {
    if (PositionOnUpdate) Place();
}

void AttachTransformToAnchor::Place() {
    // The depth becomes 0, whatever it was. Without a main camera the object stays where it is.
    if (Ref<Camera> camera = MainCamera()) object().SetPosition(Vec3{camera->ViewportToWorld(Anchor), 0});
}

void TransformFixedSpacing::Layout(Describe<TransformFixedSpacing> d) {
    using T = TransformFixedSpacing;
    d.Field("RefreshPerFrame", &T::RefreshPerFrame)
        .Field("RefreshOnNewChildAdded", &T::RefreshOnNewChildAdded)
        .Field("IncludeInactive", &T::IncludeInactive)
        .Field("Spacing", &T::Spacing);
}

void TransformFixedSpacing::Refresh() {
    // Update compares against this count, and only a higher one is growth: a child that is removed
    // or swapped for another starts no refresh.
    _childCountLastRefresh = object().ChildCount();
    float steps = 0;
    for (Object* child : object().Children()) {
        Vec3 place = child->LocalPosition();
        if (Spacing.x != 0) place.x = Spacing.x * steps;
        if (Spacing.y != 0) place.y = Spacing.y * steps;
        child->SetLocalPosition(place);
        // A hidden child is still placed but takes no step, so the next one shares its place. With
        // a spacing of 2 and the second of three hidden, they lie at 0, 2 and 2.
        if (IncludeInactive || child->ActiveInTree()) ++steps;
    }
}

void TransformFixedSpacing::Update() {
    bool hasGrown = object().ChildCount() > _childCountLastRefresh;
    if (RefreshPerFrame || (RefreshOnNewChildAdded && hasGrown)) Refresh();
}

void ScreenPointAnchor::Layout(Describe<ScreenPointAnchor> d) {
    using S = ScreenPointAnchor;
    d.Field("ViewportPosition", &S::ViewportPosition).Field("Camera", &S::camera);
}

void ScreenPointAnchor::LateUpdate() {
    // Looked up again in each frame until there is a camera; once found, it is kept.
    if (!camera) camera = MainCamera();
    if (camera) object().SetPosition(camera->ViewportToWorld(ViewportPosition));
}

void UIWorldAnchor::Update() {
    if (Target) object().SetPosition(Target->Position());
}

void TransformFollowTarget::Layout(Describe<TransformFollowTarget> d) {
    using T = TransformFollowTarget;
    d.Field("Target", &T::Target)
        .Field("Offset", &T::Offset)
        .Field("FollowX", &T::FollowX)
        .Field("FollowY", &T::FollowY)
        .Field("FollowZ", &T::FollowZ)
        .Field("RefreshWhenCreated", &T::RefreshWhenCreated)
        .Field("RefreshWhenEnabled", &T::RefreshWhenEnabled)
        .Field("RefreshWhenStarted", &T::RefreshWhenStarted)
        .Field("RefreshEachFrame", &T::RefreshEachFrame)
        .Field("RefreshAfterEachFrame", &T::RefreshAfterEachFrame);
}

void TransformFollowTarget::FollowIf(bool isWanted) {
    if (!isWanted || !Target) return;
    // An axis that is switched off keeps the object's own value, and its part of Offset has no
    // effect. With the target at 4 7 0, an offset of 1 2 0, FollowY off and the object at 0 3 5,
    // it goes to 5 3 0.
    Vec3 own = object().Position(), goal = Target->Position() + Offset;
    object().SetPosition(Vec3{FollowX ? goal.x : own.x, FollowY ? goal.y : own.y, FollowZ ? goal.z : own.z});
}

void VerticalLayoutVariableHeight::Layout(Describe<VerticalLayoutVariableHeight> d) {
    using V = VerticalLayoutVariableHeight;
    d.Field("Direction", &V::direction)
        .Field("Spacing", &V::spacing)
        .Field("Padding", &V::padding)
        .Field("IncludeInactive", &V::includeInactive)
        .Field("RefreshPerFrame", &V::refreshPerFrame)
        .Field("Verbose", &V::Verbose);
}

// Heights of 10, 20 and 30 with a spacing of 5 give y 0, 20 and 45 and a sum of 75, to which the
// padding is added. DOWN negates the positions but not the height. The object itself needs a rect.
void VerticalLayoutVariableHeight::Refresh() {
    if (Verbose) Log("Refreshing, child count: " + std::to_string(object().ChildCount()));
    float sign = direction == Direction::UP ? 1 : -1, sum = 0;
    for (Object* child : object().Children()) {
        // Skipped children keep their place and add nothing to the sum.
        if (!child->HasRect() || !(includeInactive || child->ActiveInTree())) {
            if (Verbose) Log("Not moving: " + child->Name());
            continue;
        }
        Rect& rect = child->rect();
        // The first child is the first in the list, even if it was skipped. In that case the first
        // one that is moved starts at one spacing instead of 0.
        float y = sign * (child == object().Children().front() ? sum : sum + spacing);
        if (Verbose) Log("Moving: " + child->Name() + " to " + NumberText(y));
        rect.SetAnchoredPosition({rect.AnchoredPosition().x, y});
        sum += rect.Size().y + spacing;
    }
    object().rect().SetSizeAlong(Axis::Y, sum + padding);
}

void VerticalLayoutVariableHeight::Update() {
    if (refreshPerFrame) Refresh();
}

void FixedSpaceRandomSprites::Layout(Describe<FixedSpaceRandomSprites> d) {
    using F = FixedSpaceRandomSprites;
    d.Field("RefreshWhenEnabled", &F::RefreshWhenEnabled).Field("RefreshNow", &F::RefreshNow);
}

void FixedSpaceRandomSprites::Refresh() {
    // Needs a TransformFixedSpacing on the same object. It runs first, because the loop keeps the
    // x that it has set.
    Get<TransformFixedSpacing>()->Refresh();
    for (RandomizeSprite* sprite : AllBelow<RandomizeSprite>()) {
        // SetStartPosition reads the place the sprite has now, so height and depth are cleared
        // before it and the new draw comes after it.
        sprite->object().SetLocalPosition({sprite->object().LocalPosition().x, 0, 0});
        sprite->SetStartPosition();
        sprite->Randomize();
    }
}

void FixedSpaceRandomSprites::OnEnable() {
    if (RefreshWhenEnabled) Refresh();
}

void FixedSpaceRandomSprites::Update() {
    // The flag is cleared before the refresh, so one request gives one refresh.
    if (std::exchange(RefreshNow, false)) Refresh();
}
