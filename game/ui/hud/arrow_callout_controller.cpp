/*
 * Shows an arrow for places of interest beyond either margin of the view, and scrolls the camera
 * there on a tap. Update checks the arrows every frame against ActivePOIs, which this class only
 * empties: on changes of cash, location or boosts. Arrows and taps both search through FindPOI,
 * with the margins turned into world x anew, so the result follows the camera.
 * ScrollToRightMostGrowRoom goes its own way, by tapping a station or opening a popup.
 */
#include "game/ui/hud/arrow_callout_controller.h"

#include "engine/draw/camera.h"
#include "engine/touch/input.h"
#include "game/core/coroutine_manager.h"
#include "game/data/state/game_state.h"
#include "game/location/draggable_camera.h"
#include "game/location/game_scene.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/tooltips.h"
#include "game/travel/popup_next_level.h"
#include "game/travel/tutorial/tutorial_manager.h"

namespace {

constexpr float untilTooltipsReopen = 0.2f;  // seconds

// Where the next step costs least, preferably among those that are open or those that aren't; nothing when
// all is bought.
Ref<StationController> NextStation(bool isUnlocked) {
    auto& stations = LocationScene::Instance()->AllStations();
    // Compares in this order: bought out or not, open as wanted or not, then price. When open ones
    // are wanted, an open station at 500 is (false, false, 500) and beats a closed one at 100,
    // which is (false, true, 100).
    auto next = std::ranges::min_element(stations, {}, [=](auto& station) {
        auto price = station->NextPrice();
        return std::tuple(!price, station->IsUnlocked() != isUnlocked, price.value_or(0));
    });
    // A station without a price sorts last, so finding one in front means that nothing is left to
    // buy.
    return next != stations.end() && (*next)->NextPrice() ? *next : nullptr;
}

float WorldX(Vec2 viewportPoint) { return GameAccess::gameScene()->camera->ViewportToWorld(viewportPoint).x; }

}  // namespace

void ArrowCalloutController::Layout(Describe<ArrowCalloutController> d) {
    using A = ArrowCalloutController;
    d.Field("LeftArrow", &A::LeftArrow)
        .Field("RightArrow", &A::RightArrow)
        .Field("ViewportLeft", &A::ViewportLeft)
        .Field("ViewportRight", &A::ViewportRight)
        .Action("OnLeftArrowClicked", &A::OnLeftArrowClicked)
        .Action("OnRightArrowClicked", &A::OnRightArrowClicked);
}

void ArrowCalloutController::Start() {
    using A = ArrowCalloutController;
    GameEvents::OnCashChanged.Add(this, &A::RefreshPOIs);
    GameEvents::OnLocationChanged.Add(this, &A::RefreshPOIs);
    GameEvents::OnConsumableBoostStateChanged.Add(this, &A::GameEvents_OnConsumableBoostStateChanged);
    RefreshArrows();
}

void ArrowCalloutController::RefreshArrows() {
    // Without this flag no arrow shows until the tutorial is done, even when there are places of
    // interest.
    bool mayShow = !ActivePOIs.empty() && gameState()->HasCompletedTutorial;
    LeftArrow->SetActive(mayShow && FindPOI([this](float x) { return x < WorldX(ViewportLeft); }));
    RightArrow->SetActive(mayShow && FindPOI([this](float x) { return x > WorldX(ViewportRight); }));
}

void ArrowCalloutController::OnLeftArrowClicked() {
    // Takes in the margin itself, which RefreshArrows leaves out, so a place exactly on it can
    // still be scrolled to.
    ScrollUnlessBusy(FindPOI([this](float x) { return x <= WorldX(ViewportLeft); }));
}

void ArrowCalloutController::OnRightArrowClicked() {
    ScrollUnlessBusy(FindPOI([this](float x) { return x >= WorldX(ViewportRight); }));
}

void ArrowCalloutController::ScrollToTransform(const Object& place) {
    Object& camera = gameScene()->camera->object();
    Ref<DraggableCamera> draggable = camera.Get<DraggableCamera>();
    // Keeps to where the camera may go: with limits of -10 and 40, a place at 55 gives 40. Should
    // the limits ever cross, the upper one wins, where std::clamp would be undefined.
    float x = std::min(std::max(place.Position().x, draggable->CameraMinX()), draggable->CameraMaxX());
    float distance = std::abs(camera.Position().x - x);
    // The distance is to the limited x, so a place beyond the limit causes no scroll once the
    // camera is there.
    if (distance <= 1) return;
    draggable->Press(true);
    // Ends a scroll already running under this id; two at once would pull the camera's x both
    // ways.
    StopTweens(DraggableCamera::ScrollTween);
    float speed = TutorialManager::Instance()->CameraScrollSpeed * 3;
    // The time grows with the distance, for the same average speed: at a tutorial speed of 5, a
    // distance of 30 takes 30 / 15 = 2 seconds.
    scroll = StartTween(MoveXTo(camera, x), distance / speed, EaseType::InOutQuad)
                 .Id(DraggableCamera::ScrollTween);
}

void ArrowCalloutController::ScrollToRightMostGrowRoom(bool isUnlocked) {
    HideTooltips();
    // The station is picked now and kept in the closure, so a purchase during the delay doesn't
    // change which one opens.
    auto open = [station = NextStation(isUnlocked)] {
        if (station)
            station->Tapped({});
        else
            PopupNextLevel::Instance()->Show();
    };
    CoroutineManager::DoLater(open, untilTooltipsReopen);
}

Ref<Object> ArrowCalloutController::FindPOI(const std::function<bool(float)>& isWanted) const {
    // The order of the list decides, not the distance. Places that are gone by now are passed
    // over.
    for (Ref<Object> place : ActivePOIs)
        if (place && isWanted(place->Position().x)) return place;
    return nullptr;
}

void ArrowCalloutController::ScrollUnlessBusy(Ref<Object> place) {
    // While a scroll from an earlier tap is running, further taps do nothing, so they can't start
    // its easing over.
    if (place && !scroll.Running()) ScrollToTransform(*place);
}
