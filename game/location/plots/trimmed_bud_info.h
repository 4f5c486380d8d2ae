#pragma once

#include "engine/data/shared.h"
#include "game/core/base_non_component.h"

class EquipmentState;
struct Sprite;

// One bud on its way from a plot over a shelf into a product.
struct TrimmedBudInfo : BaseNonComponent {
    Shared<EquipmentState> Weed;  // the strain that it has grown on
    bool IsPerfect = false;

    const Sprite* Picture() const;
};
