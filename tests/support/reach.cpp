/*
 * Tells whether a finger would get at an element, and can scroll to it and click it twice.
 * WhyOutOfReach follows the element's middle pixel through visibility, popup, screen and touch
 * order, and the first obstacle gives the answer. DoubleClick repeats that question, scrolling in
 * between, before it hands the pixel to DoubleClickAt.
 */
#include "tests/support/reach.h"

#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/touch/input.h"
#include "engine/ui/button.h"
#include "engine/ui/event_system.h"
#include "engine/ui/looks.h"
#include "engine/ui/scroll_view.h"
#include "game/ui/popups/popup_base.h"
#include "tests/support/fast_game.h"

namespace {

// Turns the distance between the two centres into a share of the length that can scroll. With 1000
// of content in a window of 400, a distance of 150 moves the position by 150 / 600 = 0.25, and the
// clamp stops it at the ends. An axis without spare length is left out, which also keeps the
// divisor above zero.
void Centre(ScrollView& list, const Box& wanted) {
    Box window = list.Content->Parent()->rect().WorldBox();
    if (window.Contains(wanted.Min) && window.Contains(wanted.Max)) return;
    Vec2 way = wanted.Centre() - window.Centre();
    Vec2 length = list.Content->rect().WorldBox().Size() - window.Size();
    if (list.Horizontal && length.x > 0)
        list.SetNormalizedX(std::clamp(list.NormalizedX() + way.x / length.x, 0.f, 1.f));
    if (list.Vertical && length.y > 0)
        list.SetNormalizedY(std::clamp(list.NormalizedY() + way.y / length.y, 0.f, 1.f));
}

// It is hit itself or in one of its parts, or it is a part of the button that is hit.
bool Reaches(const Object& hit, const Object& element) {
    // A hit on a button's icon thus reaches its label too, as both find the same button above
    // them. The test for null keeps two elements without a button from matching.
    Ref<Button> button = hit.GetAbove<Button>();
    return hit.IsBelow(element) || (button && button == element.GetAbove<Button>());
}

}  // namespace

Vec2 PixelOf(const Object& element) { return MainView().ToPixel(element.rect().WorldBox().Centre()); }

void ScrollIntoView(const Object& element) {
    // Goes from the innermost list outwards and measures the element anew for each, since
    // scrolling one list moves it within the next.
    for (Ref<Object> above = element.Parent(); above; above = above->Parent())
        if (auto list = above->Get<ScrollView>(); list && list->Content && element.IsBelow(*list->Content))
            Centre(*list, element.rect().WorldBox());
}

std::string WhyOutOfReach(const Object& element) {
    if (!element.ActiveInTree()) return "it is hidden";
    if (auto popup = element.GetAbove<PopupBase>(); popup && popup->IsShowAnimationPlaying())
        return "its popup is still coming in";
    Vec2 pixel = PixelOf(element);
    if (!Box{{}, screen().Size()}.Contains(pixel)) return "it is off the screen";
    auto hits = HitAll(pixel);
    if (hits.empty()) return "nothing takes a touch there";
    if (!Reaches(*hits[0], element)) return "the touch goes to " + hits[0]->Path();
    if (!Looks::AreSteadyAt(pixel)) return "its screen has only just come there";
    auto button = element.Get<Button>();
    return button && !button->IsMeantAt(pixel) ? "it has only just come there, or been clicked" : "";
}

void DoubleClick(Object& element) {
    FastGame::WaitUntil(
        [&] {
            if (WhyOutOfReach(element).empty()) return true;
            ScrollIntoView(element);
            return false;
        },
        2);
    // The pixel is worked out after the wait, because the scrolling may have moved the element.
    DoubleClickAt(PixelOf(element));
}

void DoubleClickAt(Vec2 pixel, double pause) {
    // Both clicks go to the same pixel, even if the first has changed what lies there. The game
    // plays on after the second one too.
    for (int click = 0; click < 2; ++click) {
        input().FingerDown(0, pixel);
        input().FingerUp(0, pixel);
        FastGame::Play(pause);
    }
}
