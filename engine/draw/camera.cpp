/*
 * Turns the camera enabled last into a View, which pairs a box of world units with a box of
 * pixels. The aspect of the camera's part of the screen settles the height seen, and the
 * conversions between viewport and world go through the finished view. While that camera isn't
 * running, MainView falls back to one around the origin.
 */
#include "engine/draw/camera.h"

#include "engine/draw/screen.h"

namespace {

Ref<Camera> latest;

View ViewFrom(Vec2 centre, float halfHeight, Box viewport) {
    Box pixels{viewport.Min * screen().Size(), viewport.Max * screen().Size()};
    float aspect = pixels.Size().x / pixels.Size().y;
    return {Box::Around(centre, Vec2{aspect, 1} * (2 * halfHeight)), pixels};
}

}  // namespace

Screen& screen() {
    static Screen screen;
    return screen;
}

void Camera::OnEnable() { latest = this; }

float Camera::Aspect() const {
    Vec2 part = Viewport.Size() * screen().Size();
    return part.x / part.y;
}

// On 2000 by 1000 pixels the aspect is 2, so a width of 1780 gives 445.
float Camera::OrthographicSize() const { return width / 2 / Aspect(); }

View Camera::view() const { return ViewFrom(object().Position().XY(), OrthographicSize(), Viewport); }

Vec2 Camera::ViewportToWorld(Vec2 part) const {
    Box seen = view().World;
    return seen.Min + part * seen.Size();
}

Vec2 Camera::WorldToViewport(Vec2 point) const {
    Box seen = view().World;
    Vec2 at = point - seen.Min, size = seen.Size();
    return {at.x / size.x, at.y / size.y};
}

Ref<Camera> MainCamera() { return latest && latest->Running() ? latest : nullptr; }

View MainView() {
    if (Ref<Camera> camera = MainCamera()) return camera->view();
    return ViewFrom({}, Camera::Width / 2 / screen().Aspect(), {{0, 0}, {1, 1}});
}
