/*
 * Shows either the thing itself or its double at the edge of the free area, and decides anew in
 * each LateUpdate which it is. InView makes that choice for the drawing, the touch boxes and the
 * tap alike, so they can't disagree. A tap on the double moves the camera by a tween and then
 * passes the tap on.
 */
#include "game/location/effects/bubble_notification.h"

#include "engine/draw/camera.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/touch/input.h"
#include "game/location/draggable_camera.h"
#include "game/location/game_scene.h"
#include "game/location/touch_box.h"
#include "game/ui/hud/hud_controller.h"

namespace {

constexpr float Small = 0.75f;
constexpr float Close = 1;

}  // namespace

void BubbleNotification::Layout(Describe<BubbleNotification> d) {
    d.Field("Thing", &BubbleNotification::thing)
        .Field("StandIn", &BubbleNotification::standIn)
        .Field("Indicator", &BubbleNotification::indicator)
        .Field("Image", &BubbleNotification::image)
        .Field("CamScrollSpeed", &BubbleNotification::camScrollSpeed)
        .Field("Punch", &BubbleNotification::punch)
        .Field("Duration", &BubbleNotification::duration)
        .Field("Ease", &BubbleNotification::ease);
}

void BubbleNotification::OnEnable() {
    throb = StartTween(ScaleTo(image->object(), punch), duration, ease)
                .Then(ScaleTo(image->object(), Small), duration, ease)
                .Loop(-1, LoopType::BackAndForth);
}

void BubbleNotification::OnDisable() { throb.Rewind(); }

// The thing may hop about there.
Vec2 BubbleNotification::PlaceOfThing() const { return thing->object().Parent()->Position().XY(); }

Box BubbleNotification::StandInAt(Vec2 place) const {
    Box box = standIn->WorldBox();
    // Measured from wherever the double stands now, so it doesn't matter where the last frame left
    // it.
    Vec2 way = place - standIn->object().Position().XY();
    return {box.Min + way, box.Max + way};
}

// It may be covered by a quarter.
bool BubbleNotification::InView() const {
    Box box = StandInAt(PlaceOfThing());
    Box free = HUDController::Instance()->FreeAreaFor(box);
    float quarter = box.Size().y / 4;
    // A box 40 high may reach 10 units past the free area, above or below, and still count as in
    // view.
    return box.Min.y + quarter >= free.Min.y && box.Max.y - quarter <= free.Max.y;
}

void BubbleNotification::LateUpdate() {
    bool inView = InView();
    // Just the renderer goes off, not the object, whose place is still needed.
    thing->SetEnabled(inView);
    thing->GetAbove<TouchBox>()->SetEnabled(inView);
    standIn->object().SetActive(!inView);
    indicator->Get<TouchBox>()->SetEnabled(!inView);  // a station behind it is heard
    // Undoes what WaitAtEdge did in an earlier frame; it sets both again if the thing is still out
    // of view.
    indicator->SetLocalPosition({});
    indicator->SetLocalAngle(0);
    if (!inView) WaitAtEdge();
}

// At the edge behind which the thing lies, with the arrow pointing there.
void BubbleNotification::WaitAtEdge() {
    Vec2 place = PlaceOfThing();
    Box box = StandInAt(place);
    Vec2 way = HUDController::Instance()->WayToFreeArea(box);
    standIn->object().SetPosition(place + way);
    float beside = (box.Size().y + image->WorldBox().Size().y) / 2;
    // A negative way means the double was pushed down from a thing further up: the indicator goes
    // below it, turned round. Otherwise it goes above. Heights of 40 and 20 put their centres 30
    // apart.
    indicator->SetPosition(box.Centre() + way + Vec2{0, way.y < 0 ? -beside : beside});
    indicator->SetLocalAngle(way.y < 0 ? 180 : 0);
}

void BubbleNotification::Tapped(const Touch&) {
    if (!InView()) GoToNotification();
}

void BubbleNotification::GoToNotification() {
    DraggableCamera& camera = *gameScene()->camera->Get<DraggableCamera>();
    float y = std::clamp(object().Position().y, camera.CameraMinX(), camera.CameraMaxX());
    // Already there, so nothing moves and no tap is passed on.
    if (std::abs(camera.object().Position().y - y) <= Close) return;
    // Ends the camera's momentum and spring, which would pull against the tween.
    camera.Press(true);
    StopTweens(DraggableCamera::ScrollTween);
    StartTween(MoveYTo(camera.object(), y), camScrollSpeed, EaseType::InOutQuad)
        .Id(DraggableCamera::ScrollTween)
        .OnEnd([marked = thing->GetAbove<TouchableObject>()] {
            if (marked) marked->Tapped({});
        });
}
