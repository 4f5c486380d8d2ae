#pragma once

#include "game/core/base_component.h"

struct Touch;

// What a finger can do to things of the world.
class ITouchInteractable {
public:
    virtual ~ITouchInteractable() = default;
    virtual void Swiped(const Touch& touch) = 0;
    virtual void Tapped(const Touch& touch) = 0;
    virtual void Interact(const Touch& touch) = 0;  // in every frame of a touch
    virtual void TouchStarted(const Touch& touch) = 0;
};

// The base of everything in a location that answers a finger: stations, tips, crates.
class TouchableObject : public BaseComponent, public ITouchInteractable {
public:
    void Swiped(const Touch&) override {}
    void Tapped(const Touch&) override {}
    void Interact(const Touch&) override {}
    void TouchStarted(const Touch&) override;

    float TimeSinceTouchStarted() const;

protected:
    double TimeTouchStarted = 0;  // in real seconds since the start
};
