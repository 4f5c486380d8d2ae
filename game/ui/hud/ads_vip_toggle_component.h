#pragma once

#include "game/core/base_component.h"

// Shows what asks for a video as "Ads", or as "VIP" to players who have paid to watch none.
class AdsVIPToggleComponent : public BaseComponent {
public:
    void Wake();
    void OnEnable() { Refresh(); }

private:
    void Refresh();
};
