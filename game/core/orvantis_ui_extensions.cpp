/*
 * Converts places and sizes of interface elements between the world, a canvas and other objects,
 * mostly by way of their world corners.
 */
#include "game/core/orvantis_ui_extensions.h"

#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"

Vec3 OrvantisUIExtensions::GetWorldPositionFromRectTransform(const Object& element) {
    auto corners = element.rect().WorldCorners();
    return (corners[0] + corners[2]) / 2;
}

Vec2 OrvantisUIExtensions::GetAnchorPositionFromWorld(const Object& inWorld, const Object& element) {
    // The element must lie below a Canvas. A viewport position of (0.75, 0.5) on a canvas of 1000
    // by 600 gives (750, 300), less half the canvas (250, 0).
    Vec2 canvas = element.GetAbove<Canvas>()->object().rect().Size();
    return MainCamera()->WorldToViewport(inWorld.Position().XY()) * canvas - canvas / 2;
}

void OrvantisUIExtensions::CenterToItem(ScrollView& view, const Object& item) {
    float row = float(item.Index()) / float(view.Content->ChildCount());
    float below = view.object().rect().AnchorMin().y - item.rect().AnchoredPosition().y + row;
    view.SetNormalizedY(std::clamp(1 - below / 1000, 0.f, 1.f));
}

void OrvantisUIExtensions::SetProgress(const Object& element, float percentage) {
    Rect& rect = element.rect();
    // Only the right anchor moves. The value is a fraction, so a quarter is 0.25.
    rect.SetAnchors(rect.AnchorMin(), {percentage, rect.AnchorMax().y});
}

Box OrvantisUIExtensions::TransformBoundsTo(const Object& element, const Object& target) {
    auto corners = element.rect().WorldCorners();
    // Starts as a point at the first corner, so the target's origin isn't drawn into the box.
    Box box{target.ToLocal(corners[0]), target.ToLocal(corners[0])};
    for (Vec2 corner : corners) box = box.Including(target.ToLocal(corner));
    return box;
}
