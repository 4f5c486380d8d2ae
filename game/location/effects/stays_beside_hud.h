#pragma once

#include "game/core/base_component.h"

// Keeps an element of the shop where it can be seen and tapped: while the HUD covers its place, or that is
// out of sight, it waits as near to it as it can.
class StaysBesideHUD : public BaseComponent {
public:
    void Wake();
    void LateUpdate();

private:
    Vec3 home;
};
