/*
 * Works out the vertical scroll position that brings an element to the middle of the window, which
 * is the parent of the content.
 */
#include "game/core/scroll_rect_extensions.h"

namespace {

Vec2 Centre(const Object& element, const Object& space) {
    auto corners = element.rect().WorldCorners();
    return space.ToLocal((corners[0] + corners[2]) / 2);
}

}  // namespace

float ScrollRectExtensions::NormalizeScrollDistance(const ScrollView& view, Axis axis, float distance) {
    Vec2 way = view.Content->rect().Size() - view.Content->Parent()->rect().Size();
    float length = axis == Axis::X ? way.x : way.y;
    // With content 1000 long in a window of 400, a distance of 150 is 150 / 600 = 0.25. Content
    // that fits has nothing to scroll and gives 0.
    return length > 0 ? distance / length : 0;
}

float ScrollRectExtensions::NormalizedYForElement(const ScrollView& view, const Object& element) {
    const Object& window = *view.Content->Parent();
    float distance = Centre(window, window).y - Centre(element, window).y;
    // A lower element has a positive distance and lowers the position; near the ends the clamp
    // stops it short of the middle.
    return std::clamp(view.NormalizedY() - NormalizeScrollDistance(view, Axis::Y, distance), 0.f, 1.f);
}

void ScrollRectExtensions::ScrollToCeneter(ScrollView& view, const Object& element) {
    view.SetNormalizedY(NormalizedYForElement(view, element));
}
