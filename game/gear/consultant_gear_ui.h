#pragma once

#include "engine/data/shared.h"
#include "game/core/base_component.h"

class ConsultantState;
class EquipmentInfoComponent;

// The gear that a consultant brings along, side by side and without gaps.
class ConsultantGearUI : public BaseComponent {
public:
    static void Layout(Describe<ConsultantGearUI> d);

    Shared<ConsultantState> Consultant;
    Ref<EquipmentInfoComponent> HatSlot, ClothingSlot, ToolSlot;

    void Refresh();
};
