/*
 * Moves the view by finger, by momentum and by spring, and keeps it within the shop. Press and
 * Drag come from outside; Drag leaves a momentum behind, which Update spends once the finger has
 * lifted. Whatever glides to a set place uses a SpringPosition on the same object. Momentum and
 * spring exclude each other, so each way of moving first ends the other.
 */
#include "game/location/draggable_camera.h"

#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/motion/tween.h"
#include "engine/object/world.h"
#include "game/core/box_collider.h"
#include "game/core/game_events.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/location/spring_position.h"
#include "game/location/touch_controller.h"
#include "game/ui/hud/hud_controller.h"

namespace {

// Units a second. Damping takes a share of the speed and so never quite ends it; below this it
// counts as rest.
constexpr float Standstill = 0.01f;

}  // namespace

void DraggableCamera::Wake() { camera = Get<Camera>(); }

void DraggableCamera::Start() {
    GameEvents::OnGameConfigReloaded.Add(this, &DraggableCamera::GameEvents_OnGameConfigReloaded);
    GameEvents_OnGameConfigReloaded();
}

void DraggableCamera::GameEvents_OnGameConfigReloaded() {
    if (!gameSettingsManager()) return;
    momentumDampner = defaultSettings()->ScrollingMomentumDampner;
    springStrength = defaultSettings()->ScrollingSpringStrength;
}

void DraggableCamera::Press(bool pressed) {
    if (pressed) dragStarted = false;
    if (!rootBoundsCollider) return;
    isPressed = pressed;
    if (pressed) {
        StopMomentum();
        StopSpring();
    } else {
        // A view let go outside the shop springs back and loses its momentum; one inside coasts
        // on.
        ConstrainToBounds(false);
    }
}

void DraggableCamera::Drag(Vec2 delta, float deltaTime) {
    if (!std::exchange(dragStarted, true)) return;
    if (TouchController::DidScrollLastTouch) StopTweens(ScrollTween);
    Vec2 way = -(scale * delta);
    object().SetLocalPosition(object().LocalPosition() + way);
    // Update doesn't use this while the finger is down. deltaTime has to be above 0.
    momentum = way / deltaTime;
}

void DraggableCamera::Update() {
    if (!isPressed && momentum.Length() > Standstill) return Coast(world().Frame().SmoothDelta);
    if (isPressed) StopSpring();
    LimitHeight();
}

void DraggableCamera::Coast(float seconds) {
    Vec2 way = momentum * seconds;
    // The loss grows with the speed: at 100 units a second, a damping of 2 and a frame of 0.02
    // seconds, the view moves 2 units and keeps a speed of 96.
    momentum -= way * momentumDampner;
    object().SetLocalPosition(object().LocalPosition() + way);
    // Inside the shop the momentum alone moves the view. Outside, the call has just begun a spring
    // and ended the momentum, so the spring must stay.
    if (!ConstrainToBounds(false)) StopSpring();
}

void DraggableCamera::LimitHeight() {
    if (!rootBoundsCollider) return;
    Box bounds = rootBoundsCollider->WorldBox();
    // With a limit of 50 and a view twice as wide as high, the middle may go 100 units past either
    // end.
    float edge = MaxScrollPastEdge * camera->Aspect();
    Vec3 place = object().Position();
    float y = std::min(std::max(place.y, bounds.Min.y - edge), bounds.Max.y + edge);
    if (y != place.y) object().SetPosition({place.x, y, place.z});
}

bool DraggableCamera::ConstrainToBounds(bool immediate) {
    Vec2 way = rootBoundsCollider ? WayOutOfBounds() : Vec2{};
    if (way.Length() <= SpringPosition::Close) return false;
    Vec2 back = object().Position().XY() - way;
    if (immediate) {
        object().SetPosition(back);
    } else {
        if (Enabled()) SpringPosition::Begin(object(), back, springStrength);
        StopMomentum();
    }
    return true;
}

void DraggableCamera::Reveal(const Box& thing) {
    StopTweens(ScrollTween);
    auto hud = HUDController::Instance();
    if (!hud || !rootBoundsCollider) return;
    Box free = hud->FreeAreaFor(thing);
    // Up is positive. A thing that reaches to 12 where the free area ends at 10 gives 2: the view
    // rises and the thing sinks out from under the HUD.
    float way = std::max(thing.Max.y - free.Max.y, 0.f) - std::max(free.Min.y - thing.Min.y, 0.f);
    if (std::abs(way) < 1) return;
    isPressed = false;  // the finger that has just tapped would hold the view
    GlideTo(object().Position().y + way);
}

void DraggableCamera::Glide(float way) {
    if (!rootBoundsCollider) return;
    StopTweens(ScrollTween);
    auto spring = Get<SpringPosition>();
    // Several calls add up: at 100 and gliding to 150, another 30 leads to 180, not to 130.
    GlideTo((spring && spring->Enabled() ? spring->Target().y : object().Position().y) + way);
}

void DraggableCamera::GlideTo(float y) {
    // Must come before the spring begins, or the next Update would coast and switch the spring
    // off.
    StopMomentum();
    // Where the view is higher than the shop the limits cross, and the outer min lets the upper
    // one win.
    y = std::min(std::max(y, CameraMinX()), CameraMaxX());
    SpringPosition::Begin(object(), {object().Position().x, y}, springStrength);
}

// How far the view has left the shop; where the shop is the smaller one, how far it has left the view.
Vec2 DraggableCamera::WayOutOfBounds() const {
    Box content = rootBoundsCollider->WorldBox();
    Box view{camera->ViewportToWorld({0, 0}), camera->ViewportToWorld({1, 1})};
    Vec2 surplus = content.Size() - view.Size();
    Vec2 room{std::max(surplus.x, 0.f), std::max(surplus.y, 0.f)};
    // A shop from 0 to 100 and a view from -10 to 30 leave room for 60, so above is 100 - 90 = 10
    // and the result -10. Taking that off the position lifts the view by 10.
    Vec2 below = view.Min - room - content.Min, above = content.Max - (view.Max + room);
    return {std::max(below.x, 0.f) - std::max(above.x, 0.f), std::max(below.y, 0.f) - std::max(above.y, 0.f)};
}

float DraggableCamera::CameraMinX() const {
    // Measured along y, as is CameraMaxX. Both need the collider, which callers check first.
    return rootBoundsCollider->WorldBox().Min.y + camera->OrthographicSize();
}

float DraggableCamera::CameraMaxX() const {
    return rootBoundsCollider->WorldBox().Max.y - camera->OrthographicSize();
}

void DraggableCamera::SetNormalizedPosition(Vec2) {
    object().SetPosition(camera->Viewport.Min * screen().Size());
}

void DraggableCamera::StopSpring() {
    if (auto spring = Get<SpringPosition>()) spring->SetEnabled(false);
}
