/*
 * Turns the touches of a frame into taps, touches and scrolling of the shop. Update drops those
 * that belong to a popup, the UI or the tutorial, then follows the first finger from BeginPrimary
 * through Scroll to EndPrimary, while TellTouchedObjects passes on each finger. The start
 * position, firstTouched and isHasty are set as the touch begins, and its end is judged by them.
 * With no finger down, Rest clears the state and the wheel may move the view.
 */
#include "game/location/touch_controller.h"

#include "engine/draw/camera.h"
#include "engine/object/world.h"
#include "engine/ui/event_system.h"
#include "engine/ui/looks.h"
#include "game/core/touchable_object.h"
#include "game/location/draggable_camera.h"
#include "game/location/game_scene.h"
#include "game/location/touch_box.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/travel/tutorial/tutorial_touch_block.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_controller.h"

void TouchController::OnEnable() {
    if (TouchIndicatorPreset) TouchIndicatorPreset->SetActive(false);
    state = InputStates::None;
}

void TouchController::Update() {
    if (GetTouchCount() == 0) return Rest();
    lastTouch = GetTouches().back();
    if (!BelongsToWorld()) return;
    const Touch& primary = GetTouches().front();
    bool scrolls = draggableCamera() && draggableCamera()->Enabled();
    if (scrolls && primary.Phase == TouchPhase::Began) draggableCamera()->StopMomentum();
    // Comes before TellTouchedObjects, which needs isHasty and the start position of this touch,
    // not of the last.
    if (primary.Phase == TouchPhase::Began) BeginPrimary(primary);
    TellTouchedObjects();
    if (primary.IsOver()) EndPrimary(primary);
    // EndPrimary has set the state to None by now, so a finger just lifted no longer drags.
    if (scrolls && GetTouchCount() == 1) Scroll(primary);
}

void TouchController::Rest() {
    isTouchEventConsumed = false;
    state = InputStates::None;
    if (auto camera = draggableCamera()) camera->Press(false);
    TurnWheel();
}

// The HUD itself doesn't scroll, so that over it too the wheel means the shop.
void TouchController::TurnWheel() {
    WheelTurn turn = input().Wheel();
    auto view = draggableCamera();
    if (turn.Way.y == 0 || !view || !view->Enabled() || popupController()->IsPopupVisible()) return;
    auto hud = HUDController::Instance();
    if (IsWorldAt(turn.Position, hud ? &hud->object() : nullptr)) view->Glide(turn.Way.y);
}

bool TouchController::BelongsToWorld() const {
    auto popups = popupController();
    if (popups && popups->IsPopupVisible()) return false;
    auto highlight = TutorialHighlightController::Instance();
    if (TutorialHighlightController::IsShowing() && !highlight->IsTouchInsideMask(lastTouch)) return false;
    return !IsTouchOverUI() && !isTouchEventConsumed;
}

void TouchController::BeginPrimary(const Touch& primary) {
    Vec2 place = GetWorldPosition(primary.Position);
    DidScrollLastTouch = false;
    touchStartScreenPosition = primary.Position;
    firstTouched = GetTouchedObject(place);
    // A hasty touch can still scroll, but it reaches no object.
    isHasty = !Looks::AreSteadyAt(primary.Position);
    state = InputStates::TouchStart;
    ShowTouchAtPosition(place);
}

// Each tap on a button for levels counts, however quick it is; that hears of them through Interact.
void TouchController::TellTouchedObjects() {
    if (isHasty) return;
    // A copy, so that the loop holds even if what is touched changes the list.
    for (Touch touch : std::vector(GetTouches())) {
        auto touched = GetTouchedObject(GetWorldPosition(touch.Position));
        if (touched && touch.Phase != TouchPhase::Cancelled) touched->Interact(touch);
        if (touched && touch.Phase == TouchPhase::Began && !IsSecondTapOn(touched))
            touched->TouchStarted(touch);
    }
}

// A touch that the world hasn't seen begin, since a popup lay over it then, taps nothing.
void TouchController::EndPrimary(const Touch& primary) {
    // With one finger and a camera that scrolls, the state is Scrolling from the first frame on,
    // so that alone doesn't rule out a tap; the distance from start to end does.
    bool isTap = state == InputStates::TouchStart || (state == InputStates::Scrolling && !HasMoved(primary));
    state = InputStates::None;
    if (!isTap || isHasty || primary.Phase == TouchPhase::Cancelled) return;
    auto touched = GetTouchedObject(GetWorldPosition(primary.Position));
    // A tap has to end on what it began on: sliding from one station to another taps neither.
    if (!touched || touched != firstTouched || IsSecondTapOn(touched)) return;
    lastTapped = touched;
    placeLastTapped = touchStartScreenPosition;
    timeLastTapped = Looks::Now();
    touched->Tapped(primary);
}

// Of a double click, which would close again what the first has opened, or take what lay behind.
bool TouchController::IsSecondTapOn(const Ref<ITouchInteractable>& thing) const {
    // The same thing counts again once Looks::Moment has passed; another has to wait for
    // Looks::HaveShown. A touch that begins ScrollMoveDelta or more from the last tap is never a
    // second one.
    bool isSeen = thing == lastTapped ? Looks::Now() - timeLastTapped >= Looks::Moment
                                      : Looks::HaveShown(timeLastTapped);
    return !isSeen && Distance(touchStartScreenPosition, placeLastTapped) < ScrollMoveDelta;
}

void TouchController::Scroll(const Touch& primary) {
    if (state == InputStates::Scrolling) {
        // From 300 to 340 pixels, at 0.5 world units per pixel, drags by 20.
        float way = primary.Position.y - lastScrollScreenPosition.y;
        // Once true it stays so for the rest of the touch, even if the finger comes back.
        if (!DidScrollLastTouch) DidScrollLastTouch = HasMoved(primary);
        draggableCamera()->Drag({0, way * gameScene()->WorldUnitsPerPixel()}, world().Frame().SmoothDelta);
    } else if (state == InputStates::TouchStart) {
        // The first frame only presses and notes the position, from which the next one measures
        // its way.
        draggableCamera()->Press(true);
        state = InputStates::Scrolling;
    }
    lastScrollScreenPosition = primary.Position;
}

bool TouchController::HasMoved(const Touch& primary) const {
    return Distance(primary.Position, touchStartScreenPosition) >= ScrollMoveDelta;
}

bool TouchController::IsWorldAt(Vec2 pixel, Ref<Object> except) {
    // True as well where no element is hit.
    return std::ranges::all_of(HitAll(pixel), [except](const Ref<Object>& element) {
        return element->GetAbove<TouchableObject>() || element->Get<TutorialTouchBlock>() ||
               (except && element->IsBelow(*except));
    });
}

bool TouchController::IsScrolling() const {
    return state == InputStates::Scrolling || (draggableCamera() && draggableCamera()->IsDragging());
}

Vec2 TouchController::GetWorldPosition(Vec2 screenPosition) const {
    return MainCamera()->ScreenToWorld(screenPosition);
}

Ref<ITouchInteractable> TouchController::GetTouchedObject(Vec2 worldPosition) const {
    auto box = TouchBox::At(worldPosition);
    return box ? box->GetAbove<ITouchInteractable>() : nullptr;
}

Ref<DraggableCamera> TouchController::draggableCamera() const {
    auto scene = gameScene();
    return scene && scene->camera ? scene->camera->Get<DraggableCamera>() : nullptr;
}

void TouchController::ShowTouchAtPosition(Vec2 worldPosition) {
    if (!TouchIndicatorPreset) return;
    Object& marker = Copy(*TouchIndicatorPreset, *TouchIndicatorPreset->Parent());
    marker.SetPosition(worldPosition);
    // The preset itself is kept inactive, so its copy has to be turned on.
    marker.SetActive(true);
}
