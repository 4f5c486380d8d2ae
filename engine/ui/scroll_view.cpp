/*
 * Moves the content inside its window and measures how far it is scrolled, from the left and the
 * top. That distance isn't stored but read back from the content's position by Scrolled, and
 * ScrollTo writes it and raises OnScroll. While a finger drags, OnDrag places the content and
 * Update only measures the speed; once it has lifted, Update adds the wheel's way and lets Roll
 * coast and spring back. OnBeginDrag has to come first, as OnDrag and OnEndDrag ignore a finger
 * that it hasn't recorded.
 */
#include "engine/ui/scroll_view.h"

#include "engine/object/world.h"
#include "engine/ui/arranging.h"

namespace {

// At 60 frames a second, spring leaves exp(-12/60), about 82%, of an overshoot after each frame.
constexpr float friction = 2.5f, brake = 18, spring = 12;  // shares lost in a second, as exponents
constexpr float glide = 14;                                // the same, of the way that the wheel has set
constexpr float slowest = 5;                               // units a second that nobody sees

// How far it moves when it is pulled beyond an end: less and less.
float Give(float pull, float room) { return room * (1 - 1 / (std::abs(pull) * 0.55f / room + 1)); }

// Give returns a size without a sign, and less than the room. With a length of 500 and a room of
// 400, a wanted 700 is 200 too far and gives about 86, so the result is 586.
float Stretched(float wanted, float length, float room) {
    if (wanted < 0) return -Give(wanted, room);
    if (wanted > length) return length + Give(wanted - length, room);
    return wanted;
}

// How much of a way from there lies between the ends.
float Within(float length, float scrolled, float way) {
    // Counted from the nearer end if it is stretched, so the overshoot is left to the spring. With
    // a length of 100, at 80, a way of 50 becomes 20.
    float start = std::clamp(scrolled, 0.f, length);
    return std::clamp(start + way, 0.f, length) - start;
}

// The finger's speed, evened out over a few frames.
Vec2 Followed(Vec2 speed, Vec2 way, float seconds) { return Lerp(speed, way / seconds, 0.4f); }

// What one axis does by itself in a frame.
void Roll(float& scrolled, float& speed, float length, float seconds, const ScrollView& view) {
    float end = std::clamp(scrolled, 0.f, length), over = scrolled - end;
    // Exponentials make the loss depend on time and not on the number of frames. Beyond an end the
    // stronger brake applies.
    speed *= std::exp(-(over ? brake : friction) * seconds);
    if (!view.Inertia || std::abs(speed) < slowest) speed = 0;
    over *= std::exp(-spring * seconds);
    scrolled = end + (std::abs(over) < 0.5f ? 0 : over) + speed * seconds;
    if (!view.Elastic) scrolled = std::clamp(scrolled, 0.f, length);
}

}  // namespace

// Content that is smaller than its window has no way to go: 0, not less. At a size of 1000, a
// scale of 0.5 and a window of 300 it is 200.
Vec2 ScrollView::Length() const {
    Vec2 more = Content->rect().Size() * Content->LocalScale() - Content->Parent()->rect().Size();
    return {std::max(more.x, 0.f), std::max(more.y, 0.f)};
}

// Compares edges in the window's space, so the content's pivot and scale are accounted for. Y
// points up: content that has moved up is scrolled down.
Vec2 ScrollView::Scrolled() const {
    Box window = Content->Parent()->rect().LocalBox(), content = Content->rect().LocalBox();
    Vec2 place = Content->LocalPosition().XY(), scale = Content->LocalScale();
    return {window.Min.x - (place.x + content.Min.x * scale.x),
            place.y + content.Max.y * scale.y - window.Max.y};
}

void ScrollView::ScrollTo(Vec2 scrolled) {
    Vec2 way = scrolled - Scrolled();
    if (way == Vec2{}) return;
    Vec3 place = Content->LocalPosition();
    Content->SetLocalPosition({place.x - way.x, place.y + way.y, place.z});
    Guarded(this, [&] { OnScroll(); });
}

// Setting last as well keeps Update from taking the jump for the speed of a finger that is still
// down.
void ScrollView::Jump(Vec2 scrolled) {
    speed = ahead = {};
    last = scrolled;
    ScrollTo(scrolled);
}

float ScrollView::NormalizedX() const {
    float length = Content ? Length().x : 0;
    return length > 0 ? Scrolled().x / length : 0;
}

// Turned round, as distances count from the top: 100 of 400 is 0.75.
float ScrollView::NormalizedY() const {
    float length = Content ? Length().y : 0;
    return length > 0 ? 1 - Scrolled().y / length : 1;
}

void ScrollView::SetNormalizedX(float position) {
    if (!Content) return;
    // The length comes from sizes that may still be waiting for the layout, so that is brought up
    // to date first.
    if (Content->NeedsArranging()) RebuildNow();
    if (float length = Length().x; length > 0) Jump({position * length, Scrolled().y});
}

void ScrollView::SetNormalizedY(float position) {
    if (!Content) return;
    if (Content->NeedsArranging()) RebuildNow();
    if (float length = Length().y; length > 0) Jump({Scrolled().x, (1 - position) * length});
}

void ScrollView::Update() {
    float seconds = world().Frame().Delta;
    // Followed divides by the seconds, so a frame that takes no time is left out.
    if (!Content || seconds <= 0) return;
    Vec2 scrolled = Scrolled(), length = Length();
    if (finger) {
        // A finger that rests takes 40% off the speed each frame, 1000 to 600 to 360, so letting
        // go after a pause hardly flings.
        speed = Followed(speed, scrolled - last, seconds);
    } else {
        scrolled += Glide(seconds);
        if (Horizontal) Roll(scrolled.x, speed.x, length.x, seconds, *this);
        if (Vertical) Roll(scrolled.y, speed.y, length.y, seconds, *this);
        // Tiny differences aren't written, or OnScroll would be raised while nothing visibly
        // moves.
        if (Distance(scrolled, Scrolled()) > 1e-3f) ScrollTo(scrolled);
    }
    last = scrolled;
}

void ScrollView::OnDisable() {
    finger.reset();
    speed = ahead = {};
}

bool ScrollView::CanDrag(Axis axis) const {
    if (!Content) return false;
    return axis == Axis::X ? Horizontal && Length().x > 0 : Vertical && Length().y > 0;
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
    // The first finger keeps its hold; a second one is ignored until that has lifted.
    if (finger || !Content) return;
    finger = event.FingerId;
    grip = InWindow(event);
    taken = last = Scrolled();
}

void ScrollView::OnDrag(PointerEvent& event) {
    if (finger != event.FingerId || !Content) return;
    Vec2 way = InWindow(event) - grip, length = Length(), room = Content->Parent()->rect().Size();
    // Reckoned from where the drag began, not from the last step, so the stretch isn't applied
    // again to its own result. A finger that goes 30 to the right takes 30 off the distance.
    Vec2 wanted = taken + Vec2{-way.x, way.y}, scrolled = Scrolled();
    if (Horizontal)
        scrolled.x = Elastic ? Stretched(wanted.x, length.x, room.x) : std::clamp(wanted.x, 0.f, length.x);
    if (Vertical)
        scrolled.y = Elastic ? Stretched(wanted.y, length.y, room.y) : std::clamp(wanted.y, 0.f, length.y);
    ScrollTo(scrolled);
}

// Most of a quick flick may lie in the very frame in which it ends.
void ScrollView::OnEndDrag(PointerEvent& event) {
    if (finger != event.FingerId) return;
    finger.reset();
    float seconds = world().Frame().Delta;
    // If nothing has moved since the last Update, the speed already holds the latest way; mixing
    // in a zero would cost 40% of it.
    if (Content && seconds > 0 && Scrolled() != last) speed = Followed(speed, Scrolled() - last, seconds);
}

void ScrollView::OnWheel(Vec2 way) {
    Vec2 scrolled = Scrolled(), length = Length();
    // What can't be travelled is dropped at once, so turning the wheel back at an end works
    // without delay.
    if (way.x) ahead.x = Within(length.x, scrolled.x, ahead.x + way.x);
    if (way.y) ahead.y = Within(length.y, scrolled.y, ahead.y + way.y);
    speed = {};
}

Vec2 ScrollView::Glide(float seconds) {
    // The last bit goes in one step, since an exponential never arrives. At 60 frames a second,
    // 100 ahead moves about 21 first.
    Vec2 way = ahead.Length() < 1 ? ahead : ahead * (1 - std::exp(-glide * seconds));
    ahead -= way;
    return way;
}

Change ScrollXTo(ScrollView& view, float position) {
    static constexpr auto& trait = TraitOf<ScrollView, [](ScrollView& v) { return v.NormalizedX(); },
                                           [](ScrollView& v, float x) { v.SetNormalizedX(x); }>;
    return {view, trait, Change::Way::To, ToNumbers(position)};
}

Change ScrollYTo(ScrollView& view, float position) {
    static constexpr auto& trait = TraitOf<ScrollView, [](ScrollView& v) { return v.NormalizedY(); },
                                           [](ScrollView& v, float y) { v.SetNormalizedY(y); }>;
    return {view, trait, Change::Way::To, ToNumbers(position)};
}
