#include "game/location/effects/bubble_notification.h"

#include "engine/draw/camera.h"
#include "engine/draw/sprite_renderer.h"
#include "game/location/draggable_camera.h"
#include "game/location/game_scene.h"
#include "game/ui/hud/hud_controller.h"

namespace {

constexpr float Small = 0.75f;
constexpr float Close = 1;
constexpr float Degrees = 57.29578f;

}  // namespace

void BubbleNotification::Layout(Describe<BubbleNotification> d) {
    d.Field("Indicator", &BubbleNotification::indicator)
        .Field("Image", &BubbleNotification::image)
        .Field("TopOffset", &BubbleNotification::topOffset)
        .Field("BottomOffset", &BubbleNotification::bottomOffset)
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

bool BubbleNotification::InView() const {
    float y = object().Position().y;
    Box area = HUDController::Instance()->BubbleArea();
    return y >= area.Min.y && y <= area.Max.y;
}

void BubbleNotification::LateUpdate() {
    indicator->SetLocalPosition({});
    indicator->SetLocalAngle(0);
    if (!InView()) WaitAtEdge();
}

void BubbleNotification::WaitAtEdge() {
    Box area = HUDController::Instance()->BubbleArea(), view = MainView().World;
    Vec2 place = object().Position().XY();
    float half = image->WorldBox().Size().y / 2;
    float y = place.y > area.Max.y ? std::min(view.Max.y - topOffset, area.Max.y) - half
                                   : std::max(view.Min.y + bottomOffset, area.Min.y) + half;
    Vec2 edge{std::clamp(place.x, area.Min.x, area.Max.x), y};
    indicator->SetPosition(edge);
    Vec2 away = edge - place;
    indicator->SetLocalAngle(std::atan2(-away.x, away.y) * Degrees);
}

void BubbleNotification::Tapped(const Touch&) {
    if (!InView()) GoToNotification();
}

void BubbleNotification::GoToNotification() {
    DraggableCamera& camera = *gameScene()->camera->Get<DraggableCamera>();
    float y = std::clamp(object().Position().y, camera.CameraMinX(), camera.CameraMaxX());
    if (std::abs(camera.object().Position().y - y) <= Close) return;
    camera.Press(true);
    StartTween(MoveYTo(camera.object(), y), camScrollSpeed, EaseType::InOutQuad)
        .Id(DraggableCamera::ScrollTween);
}
