#pragma once

#include "game/core/touchable_object.h"

// Something bought has arrived: a crate that the player taps to see it.
class UpgradeDeliveryCrate : public TouchableObject {
public:
    // What it brings. The one who is called destroys the crate.
    std::function<void(UpgradeDeliveryCrate&)> TappedCallback;

    // In front of everything else that stands there.
    static UpgradeDeliveryCrate& Create(Object& parent, Vec3 worldPosition, float scale);

    void Tapped(const Touch& touch) override;
};
