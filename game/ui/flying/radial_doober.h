#pragma once

#include "game/core/base_component.h"
#include "game/ui/flying/doober_settings.h"

// One icon of a burst: it spins around where it came out, then homes in on its target.
class RadialDoober : public BaseComponent {
public:
    virtual void Setup(const DooberSettings& settings, Vec2 start);
    void Update();

    // In pixels: whoever drags the shop doesn't drag it along.
    Vec2 ScreenPosition() const;
    void SetScreenPosition(Vec2 pixel);
    Vec2 TargetScreenPos() const;

private:
    void Arrive();

    DooberSettings settings;
    Vec2 burstPoint;  // on the screen
    float t = 0, spin = 0;
    bool hasArrived = false;
};

// The icon of an event's strain: it flies with the look of its own layout, whatever the burst is made of.
class EventStrainDoober : public RadialDoober {
public:
    static void Layout(Describe<EventStrainDoober> d) { d.Field("Settings", &EventStrainDoober::own); }
    void Setup(const DooberSettings& settings, Vec2 start) override;

private:
    DooberSettings own;
};
