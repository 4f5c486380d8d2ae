#include "game/ui/placing.h"

#include "engine/draw/camera.h"

void AttachTransformToAnchor::Layout(Describe<AttachTransformToAnchor> d) {
    using A = AttachTransformToAnchor;
    d.Field("Anchor", &A::Anchor).Field("PositionOnUpdate", &A::PositionOnUpdate);
}

void AttachTransformToAnchor::Update() {
    if (PositionOnUpdate) Place();
}

void AttachTransformToAnchor::Place() {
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
    _childCountLastRefresh = object().ChildCount();
    float steps = 0;
    for (Object* child : object().Children()) {
        Vec3 place = child->LocalPosition();
        if (Spacing.x != 0) place.x = Spacing.x * steps;
        if (Spacing.y != 0) place.y = Spacing.y * steps;
        child->SetLocalPosition(place);
        if (IncludeInactive || child->ActiveInTree()) ++steps;
    }
}

void TransformFixedSpacing::Update() {
    bool hasGrown = object().ChildCount() > _childCountLastRefresh;
    if (RefreshPerFrame || (RefreshOnNewChildAdded && hasGrown)) Refresh();
}
