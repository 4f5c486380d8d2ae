#pragma once

#include "game/core/base_component.h"
#include "game/ui/doober_settings.h"

// One icon of a burst: it spins around where it came out, then homes in on its target.
class RadialDoober : public BaseComponent {
public:
    void Setup(const DooberSettings& settings, Vec2 start);
    void Update();

private:
    void Arrive();
    Ref<Object> Target() const;

    DooberSettings settings;
    Vec2 burstPoint;
    float t = 0, spin = 0;
    bool hasArrived = false;
};
