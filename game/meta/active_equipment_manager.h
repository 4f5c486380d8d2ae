#pragma once

#include "game/core/base_component.h"

enum class EquipmentModifierType;

// What the gear in use does for a location: the player's and, while one is hired, the consultant's.
class ActiveEquipmentManager : public BaseComponent {
public:
    // All modifiers of that type in one factor; 0 when nothing has one. A value below 1 counts as a reduction
    // by that share.
    static float GlobalModifierValue(EquipmentModifierType type);
};
