/*
 * Lays a hole, a glow and a pointer over one thing and keeps them there while it moves. Each Show
 * ends in Open, which stores the thing's place as a function; LateUpdate calls that every frame,
 * and switches the overlay off and frees the view when there is no box or a popup has covered the
 * thing too long. Open sets the pointer's place to the hole's, so PointAt has to come after Show.
 * Hide clears both places, after which LateUpdate does nothing.
 */
#include "game/travel/tutorial/tutorial_highlight_controller.h"

#include "engine/draw/alpha_group.h"
#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/motion/tween.h"
#include "engine/touch/input.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/location/draggable_camera.h"
#include "game/location/spring_position.h"
#include "game/location/touch_controller.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_controller.h"

namespace {

constexpr float ClosingIn = 0.4f, Breath = 2;  // seconds
constexpr float Patience = 1.5f;  // seconds in which a tutorial points into a popup that it has expected
constexpr float PointerGap = 10;
constexpr float ViewSpring = 10;

// The box is worked out on each call, so it follows a moving element. One that is gone or switched
// off gives none.
auto PlaceOf(Object& element) {
    return [element = Ref(&element)] {
        return element && element->ActiveInTree() ? std::optional(element->rect().WorldBox()) : std::nullopt;
    };
}

// True if a canvas in camera mode stands anywhere above the element. Moving the camera would bring
// such an element no nearer, so LateUpdate doesn't try.
bool MovesWithView(const Object& element) {
    for (Ref<Object> above = element.Parent(); above; above = above->Parent())
        if (auto canvas = above->Get<Canvas>(); canvas && canvas->Mode == CanvasMode::Camera) return true;
    return false;
}

}  // namespace

void TutorialHighlightController::Layout(Describe<TutorialHighlightController> d) {
    using T = TutorialHighlightController;
    d.Field("Overlay", &T::overlayUIGroup)
        .Field("Mask", &T::maskImage)
        .Field("Glow", &T::glowImage)
        .Field("Pointer", &T::pointer)
        .Field("FadeDuration", &T::fadeDuration);
}

void TutorialHighlightController::Show(const SpriteRenderer& sprite, Vec2 padding, Vec2 offset) {
    auto place = [sprite = Ref(&sprite)] {
        return sprite && sprite->Running() ? std::optional(sprite->WorldBox()) : std::nullopt;
    };
    Open(place, padding, offset, &sprite.object());
}

void TutorialHighlightController::Show(const Image& image, Vec2 padding, Vec2 offset) {
    Show(image.object(), padding, offset);
}

void TutorialHighlightController::Show(Object& element, Vec2 padding, Vec2 offset) {
    Open(PlaceOf(element), padding, offset, &element);
}

void TutorialHighlightController::Show(const Box& bounds) {
    // There is no owner here, so any popup in front counts as covering the box.
    Open([bounds] { return bounds; }, {}, {}, nullptr);
}

void TutorialHighlightController::MoveMaskTo(const Box& newBounds, float resizeTime) {
    Show(newBounds);
    // Replaces the closing in that Show has just begun with one of the wanted length.
    CloseIn(resizeTime);
}

void TutorialHighlightController::PointAt(Object& element) { tapped = PlaceOf(element); }

void TutorialHighlightController::Open(Place place, Vec2 padding, Vec2 offset, Ref<Object> thing) {
    shown = tapped = std::move(place);
    holePadding = padding;
    holeOffset = offset;
    owner = thing;
    timeCovered = 0;
    SetChildrenActive(true);
    // A fade from an earlier Hide would switch the children off at its end.
    StopTweens(overlayUIGroup->object());
    StartTween(FadeTo(*overlayUIGroup, 1), fadeDuration);
    CloseIn(ClosingIn);
    // Puts the hole in place at once instead of where the last one was.
    LateUpdate();
}

// From three times its size; then it breathes.
void TutorialHighlightController::CloseIn(float seconds) {
    glowImage->SetActive(true);
    pointer->SetActive(true);
    StopTweens(*maskImage);
    maskImage->SetLocalScale(1);
    wideness = 3;
    // The size shrinks through wideness, the breathing goes through the scale. A thing 100 wide
    // with a padding of 10 gets a hole of 360 that closes to 120, then swells to 144 and back.
    StartTween(ValueTo(*maskImage, wideness, 1, [this](float now) { wideness = now; }), seconds)
        .OnEnd([this] {
            StartTween(ScaleTo(*maskImage, 1.2f), Breath, EaseType::InOutSine)
                .Loop(-1, LoopType::BackAndForth);
        });
}

void TutorialHighlightController::Hide(bool instant) {
    // Cleared first, or LateUpdate would go on switching the children on and holding the view
    // during the fade.
    shown = tapped = nullptr;
    LetViewBeDragged(true);
    StopTweens(overlayUIGroup->object());
    if (instant) {
        overlayUIGroup->Alpha = 0;
        SetChildrenActive(false);
    } else {
        StartTween(FadeTo(*overlayUIGroup, 0), fadeDuration).OnEnd([this] { SetChildrenActive(false); });
    }
    glowImage->SetActive(false);
    pointer->SetActive(false);
    StopTweens(*maskImage);
    maskImage->SetLocalScale(1);
}

void TutorialHighlightController::LateUpdate() {
    if (!shown) return;
    std::optional<Box> box = shown();
    bool isFree = !box || IsCoveredForLong();
    SetChildrenActive(!isFree);
    LetViewBeDragged(isFree);
    if (!box) return;
    maskImage->SetPosition(box->Centre() + holeOffset);
    maskImage->rect().SetSize((box->Size() + holePadding * 2) * wideness);
    // The pointer falls back on the hole's box while the part to be tapped has none.
    PlacePointer(tapped().value_or(*box));
    if (!owner || !MovesWithView(*owner)) BringIntoView(*box);
}

bool TutorialHighlightController::IsCoveredForLong() {
    Ref<IPopup> front = PopupController::Instance()->FrontPopup();
    // A popup that holds the thing itself doesn't cover it. The time starts again from 0 as soon
    // as the thing is uncovered, so short overlaps don't add up.
    bool isCovered = front && !(owner && owner->IsBelow(front->PopupObject()));
    timeCovered = isCovered ? timeCovered + world().Frame().Delta : 0;
    return timeCovered >= Patience;
}

// From above. In a popup from below: over a button stands what it does. Either way round where the screen
// ends.
void TutorialHighlightController::PlacePointer(const Box& box) {
    const Box& view = MainView().World;
    float length = PointerGap + pointer->rect().Size().y;
    bool isInPopup = owner && owner->GetAbove<IPopup>();
    // With a pointer 60 high the length is 70. In a view from 0 to 1000, a box in a popup that
    // begins at 50 has no room below, as 50 - 70 < 0, so the pointer goes above; outside a popup,
    // a box that ends at 950 sends it below, as 950 + 70 > 1000.
    bool isAbove = isInPopup ? box.Min.y - length < view.Min.y : box.Max.y + length <= view.Max.y;
    pointer->SetLocalScale({1, isAbove ? 1.f : -1.f});
    pointer->SetPosition(Vec2{box.Centre().x, isAbove ? box.Max.y + PointerGap : box.Min.y - PointerGap});
}

void TutorialHighlightController::BringIntoView(const Box& box) {
    Box free = HUDController::Instance()->BubbleArea();
    // A box that sticks out by 100 at the top moves the camera up by 100, one that sticks out at
    // the bottom moves it down. If it is too tall for the area, the two parts offset each other
    // and it comes to rest in the middle.
    float way = std::max(box.Max.y - free.Max.y, 0.f) - std::max(free.Min.y - box.Min.y, 0.f);
    Object& camera = MainCamera()->object();
    if (std::abs(way) >= 1) SpringPosition::Begin(camera, camera.Position().XY() + Vec2{0, way}, ViewSpring);
}

std::optional<Vec2> TutorialHighlightController::Goal() const {
    std::optional<Box> box = tapped && IsShowing() ? tapped() : std::nullopt;
    return box ? std::optional(box->Centre()) : std::nullopt;
}

bool TutorialHighlightController::IsTouchInsideMask(const Touch& touch) const {
    return IsPositionInsideMask(MainView().ToWorld(touch.Position));
}

bool TutorialHighlightController::IsPositionInsideMask(Vec2 worldPos) const {
    // This is the hole at its present size, so while it closes in, touches further out count as
    // inside too.
    return maskImage->rect().Contains(worldPos);
}

void TutorialHighlightController::SetChildrenActive(bool on) {
    OrvantisTransformExtensions::SetChildrenActive(object(), on);
}

void TutorialHighlightController::LetViewBeDragged(bool on) {
    auto touches = TouchController::Instance();
    auto camera = touches ? touches->draggableCamera() : nullptr;
    if (!camera) return;
    camera->SetEnabled(on);
    if (!on) camera->StopMomentum();
}
