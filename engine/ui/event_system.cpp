/*
 * Follows each finger from landing to lifting and turns its path into events for the interface.
 * RunPointers keeps the fingers in Presses: Begin finds the top element and its handlers, Move
 * decides once whether the finger drags, and End lifts it and perhaps clicks. A drag that finds a
 * taker ends the press, so no click follows it. Looks must see the frame first, because Begin asks
 * it whether a landing counts.
 */
#include "engine/ui/event_system.h"

#include "engine/draw/camera.h"
#include "engine/draw/draw_list.h"
#include "engine/motion/tween.h"
#include "engine/object/world.h"
#include "engine/touch/input.h"
#include "engine/ui/button.h"
#include "engine/ui/looks.h"

namespace {

// At 2 pixels per unit a finger has to stray 40 pixels before it drags.
constexpr float dragDistance = 20;  // in units of the interface

// A finger on its way from landing to lifting.
struct Press {
    int FingerId;
    Vec2 Start, Last;
    Ref<Object> Top, Down, Click, Dragged;
    // Stays set when nothing could be dragged, so the search runs once per press and the click
    // remains possible.
    bool Decided = false;  // whether it is a drag
};

std::vector<Press>& Presses() {
    static std::vector<Press> presses;
    return presses;
}

PointerEvent EventOf(const Touch& touch) {
    return {touch.FingerId, touch.Position, MainView().ToWorld(touch.Position)};
}

template <class Handler>
bool Handles(const Object& object) {
    const auto& all = object.Components();
    return std::any_of(all.begin(), all.end(), [](auto* c) { return c->Running() && As<Handler>(c); });
}

// The object itself or the nearest one above that has such a handler.
template <class Handler>
Ref<Object> NearestHandler(Ref<Object> object) {
    while (object && !Handles<Handler>(*object)) object = object->Parent();
    return object;
}

template <class Handler, class Call>
bool Send(Ref<Object> object, Call call) {
    bool heard = false;
    // Size and component are read anew in each round, since a handler may add or remove
    // components.
    for (size_t i = 0; object && i < object->Components().size(); ++i) {
        Component* component = object->Components()[i];
        Handler* handler = As<Handler>(component);
        if (!handler || !component->Running()) continue;
        heard = true;
        Guarded(component, [&] { call(*handler); });
    }
    return heard;
}

// Whom a drag belongs to: the nearest that can move along with the finger, else simply the nearest.
Ref<Object> FindDragged(Ref<Object> from, Axis axis) {
    Ref<Object> nearest = NearestHandler<IDragHandler>(from);
    // An upward drag on a sideways list inside an upright page goes to the page; if neither can
    // move that way, the list gets it.
    for (Ref<Object> one = nearest; one; one = NearestHandler<IDragHandler>(one->Parent()))
        if (one->Get<IDragHandler>()->CanDrag(axis)) return one;
    return nearest;
}

void Begin(const Touch& touch) {
    Press press{touch.FingerId, touch.Position, touch.Position};
    if (auto hits = HitAll(touch.Position); !hits.empty()) press.Top = hits[0];
    // Comes before AreSteadyAt, which judges by the tap recorded here.
    Looks::Landed(touch.Position);
    // The second click of two, the first of which has opened or closed a screen, presses nothing.
    if (Looks::AreSteadyAt(touch.Position)) {
        press.Down = NearestHandler<IPointerDownHandler>(press.Top);
        press.Click = NearestHandler<IPointerClickHandler>(press.Top);
    }
    Presses().push_back(press);
    // Each drag handler on the way up is told, not just the nearest, since a later drag may belong
    // to one further out.
    for (Ref<Object> view = press.Top; (view = NearestHandler<IDragHandler>(view)); view = view->Parent()) {
        StopTweens(*view);  // such as one that scrolls it
        Send<IDragHandler>(view, [](auto& handler) { handler.OnTouch(); });
    }
    PointerEvent event = EventOf(touch);
    if (press.Down) SendPointerDown(*press.Down, event);
}

void LiftOff(Press& press, PointerEvent& event) {
    if (press.Down) SendPointerUp(*press.Down, event);
    // With both gone, End sends no second lifting and no click.
    press.Down = press.Click = nullptr;
}

void Move(Press& press, PointerEvent event) {
    press.Last = event.Position;
    if (press.Dragged) {
        Send<IDragHandler>(press.Dragged, [&](auto& handler) { handler.OnDrag(event); });
        return;
    }
    Vec2 way = (event.Position - press.Start) / MainView().PixelsPerUnit().x;
    if (press.Decided || way.Length() < dragDistance) return;
    press.Decided = true;
    // A way of 15 by 18 counts as Y, and so does a tie.
    press.Dragged = FindDragged(press.Top, std::abs(way.x) > std::abs(way.y) ? Axis::X : Axis::Y);
    if (!press.Dragged) return;
    // The pressed element is let go before the drag starts; where nothing can be dragged it stays
    // pressed.
    LiftOff(press, event);
    Send<IDragHandler>(press.Dragged, [&](auto& handler) { handler.OnBeginDrag(event); });
}

void End(Press press, PointerEvent event, bool mayClick) {
    if (press.Dragged) Send<IDragHandler>(press.Dragged, [&](auto& handler) { handler.OnEndDrag(event); });
    Ref<Object> pressed = press.Click;
    LiftOff(press, event);
    if (!mayClick || !pressed) return;
    // Looked up after the lifting, whose handler may have changed what lies there.
    auto hits = HitAll(event.Position);
    if (!hits.empty() && NearestHandler<IPointerClickHandler>(hits[0]) == pressed)
        SendPointerClick(*pressed, event);
}

bool SendWheel(Ref<Object> from, Axis axis, float way) {
    Ref<Object> view = way ? FindDragged(from, axis) : nullptr;
    // FindDragged falls back on one that can't move along the axis, so that has to be asked again
    // here.
    if (!view || !view->Get<IDragHandler>()->CanDrag(axis)) return false;
    Vec2 there = axis == Axis::X ? Vec2{way, 0} : Vec2{0, way};
    return Send<IDragHandler>(view, [&](auto& handler) { handler.OnWheel(there); });
}

// It moves what a finger there would drag; also sideways, where nothing goes up and down.
void TurnWheel() {
    WheelTurn turn = input().Wheel();
    if (turn.Way == Vec2{}) return;
    auto hits = HitAll(turn.Position);
    if (hits.empty()) return;
    // A turn of {0, 1} sends -1 up and down, and the same sideways only when that finds no taker.
    bool isTaken = SendWheel(hits[0], Axis::Y, -turn.Way.y) || SendWheel(hits[0], Axis::X, -turn.Way.y);
    // The sideways turn stands first in the condition, so it is sent even when the other was
    // taken.
    if (SendWheel(hits[0], Axis::X, turn.Way.x) || isTaken) input().TakeWheel();
}

}  // namespace

std::vector<HitArea> HitAreas(const Box& part) {
    static DrawList list;
    list.Collect({part, {}});
    std::vector<HitArea> areas;
    // Backwards, because what is drawn last lies on top.
    for (auto item = list.Items().rbegin(); item != list.Items().rend(); ++item) {
        const DrawList::Surroundings& around = list.Around(*item);
        if (item->What->TakesHits() && around.Blocks)
            areas.push_back({&item->What->object(), item->What->WorldBox().Common(around.Clip)});
    }
    return areas;
}

std::vector<Ref<Object>> HitAll(Vec2 pixel) {
    Vec2 point = MainView().ToWorld(pixel);
    std::vector<Ref<Object>> hits;
    // The small box only narrows the search; the element's own rect then decides, or without one
    // the box of its visible part.
    for (const HitArea& area : HitAreas(Box::Around(point, {1, 1})))
        if (area.Element->HasRect() ? area.Element->rect().Contains(point) : area.Place.Contains(point))
            hits.push_back(area.Element);
    return hits;
}

bool SendPointerDown(Object& object, PointerEvent& event) {
    return Send<IPointerDownHandler>(&object, [&](auto& handler) { handler.OnPointerDown(event); });
}
bool SendPointerUp(Object& object, PointerEvent& event) {
    return Send<IPointerUpHandler>(&object, [&](auto& handler) { handler.OnPointerUp(event); });
}
bool SendPointerClick(Object& object, PointerEvent& event) {
    return Send<IPointerClickHandler>(&object, [&](auto& handler) { handler.OnPointerClick(event); });
}

void RunPointers() {
    Looks::LookAround(Button::AnyCostly());
    auto touches = input().Touches();
    auto& presses = Presses();
    // A finger that is no longer reported is dropped without an event to its handlers.
    std::erase_if(presses, [&](const Press& press) {
        return std::none_of(touches.begin(), touches.end(),
                            [&](const Touch& touch) { return touch.FingerId == press.FingerId; });
    });
    for (const Touch& touch : touches) {
        if (touch.Phase == TouchPhase::Began) {
            Begin(touch);
            continue;
        }
        auto press = std::find_if(presses.begin(), presses.end(),
                                  [&](const Press& one) { return one.FingerId == touch.FingerId; });
        if (press == presses.end()) continue;
        if (touch.Position != press->Last) Move(*press, EventOf(touch));
        if (!touch.IsOver()) continue;
        // Copied because erasing invalidates the iterator, and erased first so that the handlers
        // run with the press already gone.
        Press ended = *press;
        presses.erase(press);
        // A touch that is over in another phase is lifted without a click.
        End(ended, EventOf(touch), touch.Phase == TouchPhase::Ended);
    }
    TurnWheel();
}
