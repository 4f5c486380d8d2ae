#pragma once

#include "game/core/base_component.h"
#include "game/data/config/equipment_type.h"

enum class EquipmentModifierType;

// What the gear in use does for a location: the player's and, while one is hired, the consultant's.
class ActiveEquipmentManager : public BaseComponent {
public:
    // What counts of it; strains are for plots.
    static constexpr EquipmentType Slots[]{EquipmentType::Hat, EquipmentType::Clothing, EquipmentType::Tool,
                                           EquipmentType::Charm};

    // All modifiers of that type in one factor; 0 when nothing has one. A value below 1 counts as a reduction
    // by that share. Where no place is given, it is for the current location.
    static float GlobalModifierValue(EquipmentModifierType type, std::string_view locationId = {});
    // Draws for the chance that the gear gives; never true without one.
    static bool IsLucky(EquipmentModifierType chance);
    // Takes one more value into such a factor.
    static void Combine(float& total, float value);
};
