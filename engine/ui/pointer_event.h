#pragma once

#include "engine/object/rect.h"

// A touch as interface elements hear of it.
struct PointerEvent {
    int FingerId = 0;
    Vec2 Position;    // in pixels
    Vec2 WorldPoint;  // the same point in the world
    bool Used = false;
};

// What a component implements to hear of touches on its object and on what lies below it.
struct IPointerDownHandler {
    virtual ~IPointerDownHandler() = default;
    virtual void OnPointerDown(PointerEvent& event) = 0;
};
struct IPointerUpHandler {
    virtual ~IPointerUpHandler() = default;
    virtual void OnPointerUp(PointerEvent& event) = 0;
};
struct IPointerClickHandler {
    virtual ~IPointerClickHandler() = default;
    virtual void OnPointerClick(PointerEvent& event) = 0;
};

// What fingers can drag. A finger that begins to drag lifts off whatever it pressed, without a click.
struct IDragHandler {
    virtual ~IDragHandler() = default;
    // Whether there is anything to drag along the axis.
    virtual bool CanDrag(Axis axis) const = 0;
    virtual void OnTouch() = 0;  // a finger has landed and may drag it soon
    virtual void OnBeginDrag(PointerEvent& event) = 0;
    virtual void OnDrag(PointerEvent& event) = 0;
    virtual void OnEndDrag(PointerEvent& event) = 0;
    // The mouse wheel moves it, so far to the right and down.
    virtual void OnWheel(Vec2 way) = 0;
};
